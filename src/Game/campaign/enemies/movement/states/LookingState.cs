/*
 * Turns an enemy step by step towards the point that a derived class names, and leaves its
 * rotation alone without one. Enter comes before Execute, as it draws the noise offset that
 * Turning uses.
 */
using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.AI.Movement;

/// <summary>Turns in place.</summary>
public abstract class LookingState : BaseMovementState
{
    private float noiseOffset;

    /// <summary>None: it keeps looking where it looks.</summary>
    protected abstract Vector3? AimPoint { get; }

    public override void Enter() => noiseOffset = owner.World.Random.Value;

    public override void Execute()
    {
        if (AimPoint is not { } point)
            return;
        var goal = Maths.LookRotation(point - Object.Position);
        Object.Rotation = Turning.Towards(Object.Rotation, goal, owner, noiseOffset);
    }
}
