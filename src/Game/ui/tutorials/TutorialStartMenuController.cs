namespace Vorax.UI;

/// <summary>Lets a new player choose whether the edges of the view shall darken in fast flight.</summary>
public sealed class TutorialStartMenuController : Component
{
    private const float ComfortableIntensity = 0.5f;

    public void SetComfortMode(bool active)
    {
        if (!active)
            return;
        GameSettingsManager.isMotionVignetteEnabled = true;
        GameSettingsManager.motionVignetteIntensity = ComfortableIntensity;
    }

    public void SetImmersiveMode(bool active)
    {
        if (active)
            GameSettingsManager.isMotionVignetteEnabled = false;
    }
}
