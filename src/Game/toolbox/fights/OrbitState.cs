/*
 * Sends the boss circling around the room's centre, 300 out and 75 up, at 2.5 times its speed, and
 * keeps it invulnerable meanwhile. Nothing in here ends the state; it lasts until another takes
 * over.
 */
using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Toolbox;

/// <summary>Circles far outside, out of reach, until it is called back.</summary>
public sealed class OrbitState(Boss owner) : BaseMissileLauncherBossState(owner)
{
    private const float orbitDistance = 300;
    private const float Height = 75;
    private const float SpeedMultiplier = 2.5f;

    private bool wasInvulnerable;

    public override void Enter()
    {
        movement.moveSpeedMultiplier = SpeedMultiplier;
        movement.Begin(
            new OrbitPosition { owner = movement }.Around(owner.room.Center + Vector3.UnitY * Height, orbitDistance), MovementStates.Orbiting);
        // Remembered so that Exit does not make a boss vulnerable that was invulnerable before.
        wasInvulnerable = owner.invulnerable;
        owner.invulnerable = true;
    }

    public override void Exit()
    {
        movement.moveSpeedMultiplier = 1;
        owner.invulnerable = wasInvulnerable;
    }
}
