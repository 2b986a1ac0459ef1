using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Bosses;

/// <summary>Spits out one large missile, unless the last one still flies.</summary>
public sealed class BigMissileState(Boss owner) : BaseMissileLauncherBossState(owner)
{
    private const float Warning = 1.5f;
    private const float Rest = 2;

    public override void Enter()
    {
        if (owner.nukeActive)
            owner.NextAttack();
        else
            Begin(Fire());
    }

    public override void Exit()
    {
        base.Exit();
        movement.Idle();
    }

    private IEnumerator<Wait> Fire()
    {
        movement.LookAtTarget(prey);
        owner.Next(Boss.Warns);
        yield return Wait.Seconds(Warning);
        owner.FireNuke();
        yield return Wait.Seconds(Rest);
        owner.NextAttack();
    }
}
