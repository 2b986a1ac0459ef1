/*
 * Chooses a target on every physics step and leaves the turning to LookAtTarget: the player
 * himself, or a helper object moved to his predicted position.
 */
using Vorax.Engine;

namespace Vorax.Campaign.Movers;

/// <summary>Turns to the player, or to where he will be.</summary>
public sealed class LookAtPlayer : LookAtTarget
{
    public bool extrapolate;

    /// <summary>Seconds by which it looks ahead.</summary>
    public float extrapolationTime = 1;

    private GameObject? extrapolatedTarget;

    protected override void OnStart()
    {
        if (extrapolate)
            extrapolatedTarget = World.Create("Target");
    }

    protected override void OnDestroy() => extrapolatedTarget?.Destroy();

    protected override void OnPhysicsStep()
    {
        var player = EntityManager.Instance?.player.OrNone();
        if (player is not null && extrapolatedTarget is not null)
            extrapolatedTarget.Position = player.GetPredictedPosition(extrapolationTime);
        // Without a player this is null even if the helper exists, so the base keeps the rotation
        // as it is.
        target = player is null ? null : extrapolatedTarget ?? player.Object;
        base.OnPhysicsStep();
    }
}
