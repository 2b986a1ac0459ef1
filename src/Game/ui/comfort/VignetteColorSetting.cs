namespace Vorax.UI;

/// <summary>The colour that a place gives to the vignette against dizziness.</summary>
public sealed class VignetteColorSetting : Component
{
    public Color vignetteColor;

    protected override void OnStart() => GameSettingsManager.motionVignetteColor = vignetteColor;
}
