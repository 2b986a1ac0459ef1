namespace Vorax.Bosses;

/// <summary>Colours of a weapon that was shot off, as its animation moves them. What is see-through changes nothing.</summary>
public sealed class MissileLauncherBossDestroyedWeaponVFX : Component
{
    private const float Priority = 1;

    private static readonly Color Neutral = Color.White.WithAlpha(0);

    public RendererColorManager? rendererColorManager;
    public Color overlayColor;
    public Color emissionColor;

    protected override void OnFrame()
    {
        rendererColorManager?.SetTintColor(overlayColor.A > 0 ? overlayColor : Neutral, Priority);
        rendererColorManager?.SetEmissionColor(emissionColor.A > 0 ? emissionColor : Neutral, Priority);
    }
}
