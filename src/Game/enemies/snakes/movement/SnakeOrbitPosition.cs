namespace Vorax.Enemies;

/// <summary>Winds along a large knot around a place.</summary>
/// <param name="applySlitherModifier">Weaves faster meanwhile.</param>
public sealed class SnakeOrbitPosition(Vector3 center, bool applySlitherModifier) : SlitherToPosition
{
    private const int positions = 500;
    private const float radius = 30;
    private const float Range = 25;
    private const float slitherSpeedModifier = 6;

    private KnotWalk knot = new(center, radius, positions, Range);

    public override void Enter()
    {
        positionTarget = knot.Point;
        if (applySlitherModifier)
            snakeController.slitherSpeed += slitherSpeedModifier;
        base.Enter();
    }

    public override void Execute()
    {
        knot.Follow(Object.Position, owner.Clock.DeltaTime);
        positionTarget = knot.Point;
        base.Execute();
    }

    public override void Exit()
    {
        if (applySlitherModifier)
            snakeController.slitherSpeed -= slitherSpeedModifier;
    }
}
