namespace Vorax;

/// <summary>Only those who build the game see its object.</summary>
public sealed class DeveloperOnly : Component
{
    protected override void OnStart()
    {
        if (PlatformManager.Instance is not { } platform)
            return;
        platform.OnIsLoggedInUserADeveloperChanged += Object.SetActive;
        Object.SetActive(platform.isLoggedInUserADeveloper);
    }

    protected override void OnDestroy()
    {
        if (PlatformManager.Instance is { } platform)
            platform.OnIsLoggedInUserADeveloperChanged -= Object.SetActive;
    }
}
