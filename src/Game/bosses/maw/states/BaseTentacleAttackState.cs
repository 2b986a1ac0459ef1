namespace Vorax.Bosses;

/// <summary>The maw lets its tentacles do something for a while. Those that are down take no part.</summary>
public abstract class BaseTentacleAttackState(MawBoss owner, Action? onComplete) : BaseBossState(owner, onComplete)
{
    protected abstract float Duration { get; }

    protected abstract void Command(MawBossTentacle tentacle, int number);

    protected sealed override IEnumerator<Wait> Attack()
    {
        for (int i = 0; i < owner.tentacles.Count; i++)
            Command(owner.tentacles[i], i);
        yield return Wait.Seconds(Duration);
        onComplete?.Invoke();
    }

    public override void Exit()
    {
        base.Exit();
        foreach (var tentacle in owner.tentacles)
            tentacle.Idle();
    }
}
