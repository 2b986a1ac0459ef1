/*
 * Flies the boss back to the room's centre at 2.5 times its speed, invulnerable on the way, and
 * calls back once within 15 of it. However the state is left, Exit sets the multiplier to 1,
 * resets the weak points and restores the earlier invulnerability.
 */
using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Toolbox;

/// <summary>Comes back from its circles, whole again.</summary>
public sealed class ReturnToArena(Boss owner, Action callback) : BaseMissileLauncherBossState(owner)
{
    private const float SpeedMultiplier = 2.5f;
    private const float Range = 15;

    private bool wasInvulnerable;

    public override void Enter()
    {
        movement.moveSpeedMultiplier = SpeedMultiplier;
        movement.MoveToPosition(owner.room.Center, new PositionInRangeCallback(Range, callback));
        wasInvulnerable = owner.invulnerable;
        owner.invulnerable = true;
    }

    public override void Exit()
    {
        movement.moveSpeedMultiplier = 1;
        owner.weakpointMonitor?.ResetWeakPoints();
        owner.invulnerable = wasInvulnerable;
    }
}
