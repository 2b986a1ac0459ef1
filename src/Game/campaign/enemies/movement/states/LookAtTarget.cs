using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.AI.Movement;

/// <summary>Hovers and turns towards somebody, or to where he will be.</summary>
public sealed class LookAtTarget : LookingState
{
    private PlayerEntity? target;
    private float leadTime;

    public LookAtTarget At(PlayerEntity? entity, float lead)
    {
        target = entity;
        leadTime = lead;
        return this;
    }

    protected override Vector3? AimPoint =>
        !target.Exists() ? null
        : leadTime > 0 ? target.GetPredictedPosition(leadTime)
        : target.Position;
}
