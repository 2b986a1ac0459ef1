namespace Vorax.Enemies;

// Out of one portal and into another: it grows on its way out and shrinks on its way in.
public partial class VoraxUnit
{
    private const float PortalColorPriority = 1;

    /// <summary>Seconds of flight before the end portal at which a unit begins to vanish.</summary>
    public const float EnterSeconds = 0.35714287f;

    private enum PortalPhase
    {
        None,
        Leaving,
        Approaching,
        Entering,
    }

    /// <summary>Holds all that is seen of the unit.</summary>
    public GameObject? lodGroupHolder;

    /// <summary>From inside the portal, 0, to out of it, 1.</summary>
    public ColorGradient portalOverlayColor = new((0, Color.Clear));
    public ColorGradient portalOutlineColor = new((0, Color.White));

    /// <summary>Seconds to come out, and as many to go in.</summary>
    public float portalAnimationDuration = 1;

    private PortalPhase portalPhase;
    private float portalProgress;
    private float enterDistance;

    private void LeavePortal()
    {
        portalPhase = PortalPhase.Leaving;
        portalProgress = 0;
        UpdatePortalAnimation(0);
    }

    private void HeadForPortal()
    {
        portalPhase = PortalPhase.Approaching;
        enterDistance = (movementController?.movementSettings.moveSpeed ?? 0) * EnterSeconds;
    }

    private void EndPortalAnimation() => portalPhase = PortalPhase.None;

    private void AnimatePortal()
    {
        if (portalPhase == PortalPhase.None || killed)
            return;
        if (portalPhase == PortalPhase.Leaving)
            Grow();
        else if (portalPhase == PortalPhase.Entering)
            Shrink();
        else if (Vector3.Distance(Position, exitPortalPosition) <= enterDistance)
            (portalPhase, portalProgress) = (PortalPhase.Entering, 1);
    }

    private void Grow()
    {
        portalProgress = Math.Min(1, portalProgress + Clock.DeltaTime / portalAnimationDuration);
        UpdatePortalAnimation(portalProgress);
        if (portalProgress >= 1)
            EndPortalAnimation();
    }

    private void Shrink()
    {
        portalProgress = Math.Max(0, portalProgress - Clock.DeltaTime / portalAnimationDuration);
        UpdatePortalAnimation(portalProgress);
        if (portalProgress > 0)
            return;
        EndPortalAnimation();
        OnPathComplete?.Invoke(this);
        SimplePool.Despawn(Object);
    }

    /// <summary>Shows the unit as it looks on its way through a portal: 0 inside, 1 out of it.</summary>
    public void UpdatePortalAnimation(float animationProgress)
    {
        rendererColorManager?.SetOutlineColor(portalOutlineColor.Evaluate(animationProgress), PortalColorPriority);
        rendererColorManager?.SetOverlayColor(portalOverlayColor.Evaluate(animationProgress), PortalColorPriority);
        foreach (var trail in trailRenderers)
            trail.WidthFactor = animationProgress;
        if (lodGroupHolder is not null)
            lodGroupHolder.LocalScale = new Vector3(animationProgress);
    }
}
