namespace Vorax.Campaign;

/// <summary>Part of the first scene of all: hands over to the one that boots the game.</summary>
public sealed class SplashManager : Component
{
    public const string BootScene = "Bootstrap";

    protected override void OnStart() => World.Scenes.LoadAsync(BootScene);
}
