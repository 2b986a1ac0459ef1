/*
 * Runs one attack of the laser boss: it flies to the centre, turns to a fixed direction, pauses,
 * then charges its limbs while it spins. Enter and Attack switch off looking at the enemy and the
 * limbs' vulnerability, and Exit switches both on again. The boss's difficulty sets how long and
 * how fast it spins.
 */
namespace Vorax.Toolbox;

/// <summary>Turns on the spot like a lighthouse gone mad, behind shields, until its time is over.</summary>
public sealed class WallOfDeath(LaserBoss owner) : BaseLaserBossState(owner)
{
    private const float FacingDegrees = 5;
    private const float LongestAim = 5;
    private const float Pause = 1;
    private const float BetweenLimbs = 0.7f;

    private static readonly Vector3 Ahead = new(0, 0, 10);

    /// <summary>
    /// Down the list the spin gets shorter but covers more: 45 s at 10 degrees make 450 degrees, 30
    /// s at 45 make 1350.
    /// </summary>
    private (float Seconds, float DegreesPerSecond) Turn => owner.laserBossDifficulty switch
    {
        LaserBossDifficulty.NoDamage => (45, 10),
        LaserBossDifficulty.Damaged => (40, 25),
        LaserBossDifficulty.HalfHealth => (35, 35),
        _ => (30, 45),
    };

    public override void Enter()
    {
        settings.lookAtEnemyDirection = false;
        base.Enter();
    }

    protected override IEnumerator<Wait> Attack()
    {
        var arrival = FlyTo(ArenaCenter);
        owner.SpawnEnemies();
        owner.ResetLimbs();
        owner.SetLimbsVulnerable(false);
        yield return arrival;
        movementController.LookAtPosition(owner.Position + Ahead);
        // Ends within 5 degrees of the goal or after 5 seconds, so a turn that never gets there
        // cannot hold up the attack.
        for (double until = owner.Clock.Time + LongestAim; owner.Clock.Time < until && Maths.Angle(owner.Object.Forward, Ahead) > FacingDegrees;)
            yield return Wait.Frame;
        movementController.Idle();
        // Read once, so a change of difficulty during the spin does not alter it.
        var (seconds, degreesPerSecond) = Turn;
        yield return Wait.Seconds(Pause);
        owner.ChargeLimbs(BetweenLimbs, endless: true, LaserBossLimbAttack.Frenzy, LaserBossLimb.FrenzySwing);
        for (float elapsed = 0; elapsed <= seconds; elapsed += TimeManager.deltaTime)
        {
            owner.Object.LocalRotation *= Maths.Euler(0, degreesPerSecond * owner.Clock.DeltaTime, 0);
            yield return Wait.Frame;
        }
        owner.MoveThenShoot();
    }

    public override void Exit()
    {
        settings.lookAtEnemyDirection = true;
        // The limbs were charged as endless, so leaving the state has to stop them.
        owner.StopLimbs();
        owner.SetLimbsVulnerable(true);
        base.Exit();
    }
}
