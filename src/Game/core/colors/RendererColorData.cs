using Vorax.Engine;

namespace Vorax;

/// <summary>Colours and durations of what a hit, a shield or a state shows. Durations in seconds of game time.</summary>
public sealed class RendererColorData
{
    private static readonly ColorGradient Nothing = new(Color.Clear, Color.Clear);

    public Material? defaultOutlineMaterial;

    public ColorGradient damageFlashOverlayGradient = Nothing;
    public ColorGradient damageFlashOutlineGradient = Nothing;
    public float damageFlashDuration = 0.1f;

    public ColorGradient electricityFlashOverlayGradient = Nothing;
    public ColorGradient electricityFlashOutlineGradient = Nothing;
    public float electricityFlashDuration = 0.1f;

    public ColorGradient vulnerableStateOverlayGradient = Nothing;
    public ColorGradient vulnerableStateOutlineGradient = Nothing;
    public float vulnerableStateCycleDuration = 0.75f;

    public Color transparentColor;
    public Color defaultColor;
    public Color blackColor;
    public Color redColor;

    public Color zombieActiveTintColor;
    public Color zombieActiveEmissionColor;
    public Color zombieInactiveTintColor;
    public ColorGradient zombieInactiveEmissionGradient = Nothing;
    public float zombieInactiveStateCycleDuration = 3.5f;

    public Color hookTargetedOutlineColor;
    public Color hookZipTargetedOutlineColor;
    public ColorGradient hookZipInRangeOutlineGradient = Nothing;
    public float hookZipInRangeCycleDuration = 0.5f;

    /// <summary>Outline of a shielded enemy by the share of its shield that is lost.</summary>
    public ColorGradient shieldOutlineHealthGradient = Nothing;
    public ColorGradient shieldAddFlashOverlayGradient = Nothing;
    public ColorGradient shieldAddFlashOutlineGradient = Nothing;
    public float shieldAddFlashDuration = 0.1f;
    public ColorGradient shieldDamageFlashOverlayGradient = Nothing;
    public float shieldDamageFlashDuration = 0.1f;
    public ColorGradient shieldDestroyFlashOverlayGradient = Nothing;
    public float shieldDestroyFlashDuration = 0.1f;
}
