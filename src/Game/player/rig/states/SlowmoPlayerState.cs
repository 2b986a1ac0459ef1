namespace Vorax.Player;

/// <summary>Slow motion, paid in real time.</summary>
public sealed class SlowmoPlayerState(GrapplePlayer player) : BasePlayerState(player)
{
    private const float slowmoTimeScale = 0.5f;

    public override void Enter()
    {
        TimeManager.UndoAlterTimeScale(silent: true, immediate: false);
        TimeManager.AlterTimeScale(slowmoTimeScale, stopActiveSlowTime: true, transitionDurationMultiplier: 1, silent: false);
        player.TellSlowmoStarted();
    }

    public override void Execute()
    {
        player.remainingSlowmoTime -= player.Clock.UnscaledDeltaTime;
        if (player.remainingSlowmoTime <= 0)
            player.SetSlowmoActive(false, force: false, silent: false);
    }

    public override void Exit()
    {
        TimeManager.UndoAlterTimeScale(silent: false, immediate: false);
        player.TellSlowmoEnded();
    }
}
