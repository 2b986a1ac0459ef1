namespace Vorax.UI;

/// <summary>The manager of the scene between two others. The player waits there.</summary>
public sealed class LoadingSceneManager : Singleton<LoadingSceneManager>
{
    public GrapplePlayer? player;

    protected override void Initialize() { }
}
