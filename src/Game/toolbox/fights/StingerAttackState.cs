namespace Vorax.Toolbox;

/// <summary>The player hangs in slow time and can only shoot at what comes.</summary>
public sealed class StingerAttackState(MawBoss owner, Action? onComplete) : WaveAttackState(owner, onComplete, TimeScale)
{
    private const float TimeScale = 0.7f;

    // Time goes slower only for one's own player, and he alone is held in it.
    private GrapplePlayer? player => owner.prey as GrapplePlayer;

    public override void Enter()
    {
        if (player is { } held)
        {
            held.DisableAbilities();
            held.shootingAllowed = true;
            held.StopPlayer();
        }
        base.Enter();
    }

    public override void Exit()
    {
        base.Exit();
        player?.ResetAbilities();
        player?.StartPlayerWithVelocity(Vector3.Zero);
    }

    protected override IEnumerator<Wait> Attack()
    {
        yield return Wait.Run(FightOff(owner.stingerSpawnWave));
        onComplete?.Invoke();
    }
}
