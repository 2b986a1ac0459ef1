namespace Vorax.Places.Movers;

/// <summary>Turns to the player, or to where he will be.</summary>
public sealed class LookAtPlayer : LookAtTarget
{
    public bool extrapolate;

    /// <summary>Seconds by which it looks ahead.</summary>
    public float extrapolationTime = 1;

    protected override Vector3? AimPoint => EntityManager.Instance?.player.OrNone() is not { } player ? null
        : extrapolate ? player.GetPredictedPosition(extrapolationTime)
        : player.Position;
}
