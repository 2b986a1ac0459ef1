using Vorax.Engine;

namespace Vorax;

/// <summary>Colours and durations of what a hit, a shield or a state shows. Durations in seconds of game time.</summary>
public sealed class RendererColorData
{
    public Material? defaultOutlineMaterial;

    public ColorGradient damageFlashOverlayGradient = new();
    public ColorGradient damageFlashOutlineGradient = new();
    public float damageFlashDuration = 0.1f;

    public ColorGradient electricityFlashOverlayGradient = new();
    public ColorGradient electricityFlashOutlineGradient = new();
    public float electricityFlashDuration = 0.1f;

    public ColorGradient vulnerableStateOverlayGradient = new();
    public ColorGradient vulnerableStateOutlineGradient = new();
    public float vulnerableStateCycleDuration = 0.75f;

    public Color transparentColor;
    public Color defaultColor;
    public Color blackColor;
    public Color redColor;

    public Color zombieActiveTintColor;
    public Color zombieActiveEmissionColor;
    public Color zombieInactiveTintColor;
    public ColorGradient zombieInactiveEmissionGradient = new();
    public float zombieInactiveStateCycleDuration = 3.5f;

    public Color hookTargetedOutlineColor;
    public Color hookZipTargetedOutlineColor;
    public ColorGradient hookZipInRangeOutlineGradient = new();
    public float hookZipInRangeCycleDuration = 0.5f;

    /// <summary>Outline of a shielded enemy by the share of its shield that is lost.</summary>
    public ColorGradient shieldOutlineHealthGradient = new();
    public ColorGradient shieldAddFlashOverlayGradient = new();
    public ColorGradient shieldAddFlashOutlineGradient = new();
    public float shieldAddFlashDuration = 0.1f;
    public ColorGradient shieldDamageFlashOverlayGradient = new();
    public float shieldDamageFlashDuration = 0.1f;
    public ColorGradient shieldDestroyFlashOverlayGradient = new();
    public float shieldDestroyFlashDuration = 0.1f;
}
