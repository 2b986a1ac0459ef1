namespace Vorax.Places;

/// <summary>Turns to its prey, or to where that will be.</summary>
public sealed class LookAtPlayer : LookAtTarget
{
    public bool extrapolate;

    /// <summary>Seconds by which it looks ahead.</summary>
    public float extrapolationTime = 1;

    protected override Vector3? AimPoint => Prey.Of(this) is not { } player ? null
        : extrapolate ? player.GetPredictedPosition(extrapolationTime)
        : player.Position;
}
