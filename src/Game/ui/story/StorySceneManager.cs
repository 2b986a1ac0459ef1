namespace Vorax.UI;

/// <summary>Lets the player sit still while the story is told.</summary>
public sealed class StorySceneManager : Singleton<StorySceneManager>
{
    protected override void Initialize() =>
        EntityManager.Instance?.player.OrNone()?.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: true);
}
