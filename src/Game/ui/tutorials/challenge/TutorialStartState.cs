namespace Vorax.UI;

/// <summary>Before the first stage: the start menu.</summary>
public sealed class TutorialStartState : TutorialState
{
    public Animator? startMenuAnimator;
    public List<UIButton> startMenuButtons = [];

    public override void SetActive(bool active, GrapplePlayer player)
    {
        base.SetActive(active, player);
        startMenuAnimator?.SetBool(AnimatorHashes.IsActive, active);
        foreach (var button in startMenuButtons)
            button.SetVisible(active);
        player.SetPlayerState(active ? GrapplePlayer.PlayerState.Menu : GrapplePlayer.PlayerState.Play, releaseGrapples: true);
        player.ResetAbilities();
    }

    public override void ResetState() { }
}
