namespace Vorax.UI;

/// <summary>Shows the credits in a scene of their own, after the story, and leads back to the menu.</summary>
public sealed class CreditsManager : Singleton<CreditsManager>
{
    public CreditsMenuController? creditsMenuController;

    protected override void Initialize() =>
        EntityManager.Instance?.player.OrNone()?.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: true);

    protected override void OnStart() => StartRoutine(DoStart());

    protected override void OnDestroy()
    {
        if (creditsMenuController is not null)
            creditsMenuController.OnScrollComplete -= LoadMainMenu;
    }

    /// <summary>Also for whoever has seen enough.</summary>
    public void LoadMainMenu() => LevelManager.Instance.LoadMainMenu();

    private IEnumerator<Wait> DoStart()
    {
        yield return Wait.Frame;
        if (creditsMenuController is null)
            yield break;
        creditsMenuController.OnScrollComplete += LoadMainMenu;
        yield return Wait.Run(creditsMenuController.DoShowAnimation());
    }
}
