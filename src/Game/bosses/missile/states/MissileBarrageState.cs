using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Bosses;

/// <summary>Volleys of missiles that hunt the player.</summary>
public sealed class MissileBarrageState(Boss owner, int missileCount) : BaseMissileLauncherBossState(owner)
{
    private const float Warning = 2.5f;

    public override void Enter() => Begin(Fire());

    public override void Exit()
    {
        base.Exit();
        movement.Idle();
        movement.movementSettings.lookAtEnemyDirection = true;
    }

    private IEnumerator<Wait> Fire()
    {
        movement.LookAtTarget(prey);
        owner.Next(Boss.Warns);
        yield return Wait.Seconds(Warning);
        for (int i = 0; i < missileCount && owner.missileBarrageGun is { } gun; i++)
        {
            owner.Next((byte)(Boss.Warns + 1 + i));
            gun.FireProjectiles();
            do
                yield return Wait.Frame;
            while (!gun.projectilesCooledDown);
        }
        owner.NextAttack();
    }
}
