namespace Vorax.Enemies;

/// <summary>
/// The round gate through which enemies come and go. One value drives its look: 0 before it opens, 0.5 wide open, 1 closed
/// again.
/// </summary>
public class VoraxPortal : Component, IPoolable
{
    private const float OpenProgress = 0.5f;

    private static readonly ValueName Progress = "_Progress";

    /// <summary>Plays while it opens.</summary>
    public ParticleSystem? portalParticleSystem;

    /// <summary>Plays while it stands open.</summary>
    public ParticleSystem? lightningParticleSystem;
    public MeshRenderer? portalMeshRenderer;
    public MeshRenderer? portalFringeMeshRenderer;

    /// <summary>Seconds to open, and as many to close.</summary>
    public float portalAnimationDuration = 1;
    public bool openOnInitialize = true;

    /// <summary>Closed, it returns to the pool instead of waiting to be opened again.</summary>
    public bool despawnOnClose = true;

    private readonly ValueBlock values = new();

    // Made once: portals open and close all the time.
    private readonly IEnumerable<Wait> opening;
    private readonly IEnumerable<Wait> closing;
    private Routine? voraxPortalAnimationCoroutine;

    public VoraxPortal() => (opening, closing) = (Open(), Close());

    public virtual void Initialize()
    {
        if (openOnInitialize)
            OpenPortal();
    }

    public virtual void Cleanup() => StopPortalAnimation();

    public virtual void Unload() { }

    public void StopPortalAnimation() => StopRoutine(voraxPortalAnimationCoroutine);

    public virtual void OpenPortal()
    {
        StopPortalAnimation();
        Object.SetActive(true);
        voraxPortalAnimationCoroutine = StartRoutine(opening);
    }

    public virtual void ClosePortal()
    {
        StopPortalAnimation();
        voraxPortalAnimationCoroutine = StartRoutine(closing);
    }

    public void SetPortalProgress(float progress)
    {
        values.Set(Progress, progress);
        portalMeshRenderer?.Push(values, slot: 0);
        portalFringeMeshRenderer?.Push(values, slot: 0);
    }

    private IEnumerable<Wait> Open()
    {
        World.Sound.Post("Enemy_Portal_Initialize", Object);
        portalParticleSystem?.Play();
        for (float progress = 0; progress < OpenProgress;)
        {
            SetPortalProgress(progress += Step);
            yield return Wait.EndOfFrame;
        }
        lightningParticleSystem?.Play();
        SetPortalProgress(OpenProgress);
    }

    private IEnumerable<Wait> Close()
    {
        World.Sound.Post("Enemy_Portal_Close", Object);
        portalParticleSystem?.Stop();
        lightningParticleSystem?.Stop();
        for (float progress = OpenProgress; progress < 1;)
        {
            SetPortalProgress(Math.Min(1, progress += Step));
            yield return Wait.EndOfFrame;
        }
        if (despawnOnClose)
            SimplePool.Despawn(Object);
        else
            Object.SetActive(false);
    }

    private float Step => Clock.DeltaTime / (2 * portalAnimationDuration);
}
