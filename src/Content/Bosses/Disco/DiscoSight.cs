using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.AI.Movement;
using Vorax.Engine;
using Vorax.Flight;

namespace Vorax.Content.Bosses;

/// <summary>The dancer stands upright; this aims up and down for him. As soon as he stops looking at the player it holds still, too.</summary>
internal sealed class DiscoSight : Component
{
    /// <summary>Seconds between the last look and the shot, and a little less than that: who changes his course is not hit.</summary>
    private const float LeadTime = 0.29f;
    private const float DegreesASecond = 150;

    public MovementController Dancer = null!;

    protected override void OnLateFrame()
    {
        if (Dancer.movementState != MovementStates.LookingAtTarget || EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        var way = player.GetPredictedPosition(LeadTime) - Position;
        Object.Rotation = Maths.RotateTowards(Object.Rotation, Maths.LookRotation(way), DegreesASecond * Clock.DeltaTime);
    }
}
