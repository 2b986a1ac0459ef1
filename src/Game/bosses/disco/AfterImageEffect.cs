namespace Vorax.Bosses;

/// <summary>What stays for a moment where something fast has been.</summary>
public sealed class AfterImageEffect : Component
{
    private const float Priority = 1;

    public RendererColorManager? rendererColorManager;

    /// <summary>Seconds.</summary>
    public float afterimageDuration = 0.5f;

    // By the share of its time that has passed.
    public Curve afterimageScaleCurve = Curve.Constant(1);
    public ColorGradient afterimageOverlayGradient = new(Color.White, Color.Clear);
    public ColorGradient afterimageOutlineGradient = new(Color.White, Color.Clear);

    /// <summary>Size of what it is the image of.</summary>
    public float scaleMultiplier = 1;

    private double spawnTime;

    protected override void OnEnable() => spawnTime = Clock.Time;

    protected override void OnLateFrame()
    {
        float share = (float)(Clock.Time - spawnTime) / afterimageDuration;
        if (share > 1)
        {
            SimplePool.Despawn(Object);
            return;
        }
        Object.LocalScale = new Vector3(scaleMultiplier * afterimageScaleCurve.Evaluate(share));
        rendererColorManager?.SetOutlineColor(afterimageOutlineGradient.Evaluate(share), Priority);
        rendererColorManager?.SetOverlayColor(afterimageOverlayGradient.Evaluate(share), Priority);
    }
}
