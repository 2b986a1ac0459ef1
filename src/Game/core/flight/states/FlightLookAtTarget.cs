namespace Vorax;

/// <summary>Hovers and turns towards somebody, or to where he will be.</summary>
public sealed class FlightLookAtTarget : LookingState
{
    private IFlightTarget? target;
    private float leadTime;

    public FlightLookAtTarget At(IFlightTarget? entity, float lead)
    {
        target = entity;
        leadTime = lead;
        return this;
    }

    public void TurnTo(IFlightTarget? entity) => target = entity;

    protected override Vector3? AimPoint =>
        target is null || !target.Object.Exists() ? null
        : leadTime > 0 ? target.GetPredictedPosition(leadTime)
        : target.Object.Position;
}
