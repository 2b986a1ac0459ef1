/*
 * Reaches its goal by a jump instead of a flight: Execute counts the cooldown down, sets the
 * position to the goal and starts the count again. A moveSpeedMultiplier of 2 halves the wait.
 */
namespace Vorax.Toolbox;

/// <summary>Stands where it is and, after each cooldown, at its goal.</summary>
public sealed class TeleportToPosition : GoToPosition
{
    private float teleportCooldown;
    private float wait;

    public TeleportToPosition To(Vector3 position, float cooldown, PositionInRangeCallback? inRange)
    {
        SetGoal(position, inRange);
        wait = teleportCooldown = cooldown;
        return this;
    }

    public override void Execute()
    {
        base.Execute();
        wait -= TimeManager.deltaTime * moveSpeedMultiplier;
        if (wait > 0)
            return;
        Object.Position = positionTarget;
        wait = teleportCooldown;
    }
}
