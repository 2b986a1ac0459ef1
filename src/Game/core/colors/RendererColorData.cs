namespace Vorax;

/// <summary>Colours and durations of what a hit, a shield or a state shows. Durations in seconds of game time.</summary>
public sealed class RendererColorData
{
    private static readonly ColorGradient None = new(Color.Clear, Color.Clear);

    public Material? defaultOutlineMaterial;

    public ColorGradient damageFlashOverlayGradient = None;
    public ColorGradient damageFlashOutlineGradient = None;
    public float damageFlashDuration = 0.1f;

    public ColorGradient electricityFlashOverlayGradient = None;
    public ColorGradient electricityFlashOutlineGradient = None;
    public float electricityFlashDuration = 0.1f;

    public ColorGradient vulnerableStateOverlayGradient = None;
    public ColorGradient vulnerableStateOutlineGradient = None;
    public float vulnerableStateCycleDuration = 0.75f;

    public Color transparentColor;
    public Color defaultColor;
    public Color blackColor;
    public Color redColor;

    public Color zombieActiveTintColor;
    public Color zombieActiveEmissionColor;
    public Color zombieInactiveTintColor;
    public ColorGradient zombieInactiveEmissionGradient = None;
    public float zombieInactiveStateCycleDuration = 3.5f;

    public Color hookTargetedOutlineColor;
    public Color hookZipTargetedOutlineColor;
    public ColorGradient hookZipInRangeOutlineGradient = None;
    public float hookZipInRangeCycleDuration = 0.5f;

    /// <summary>Outline of a shielded enemy by the share of its shield that is lost.</summary>
    public ColorGradient shieldOutlineHealthGradient = None;
    public ColorGradient shieldAddFlashOverlayGradient = None;
    public ColorGradient shieldAddFlashOutlineGradient = None;
    public float shieldAddFlashDuration = 0.1f;
    public ColorGradient shieldDamageFlashOverlayGradient = None;
    public float shieldDamageFlashDuration = 0.1f;
    public ColorGradient shieldDestroyFlashOverlayGradient = None;
    public float shieldDestroyFlashDuration = 0.1f;
}
