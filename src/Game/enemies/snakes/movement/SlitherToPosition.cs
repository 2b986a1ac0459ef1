namespace Vorax.Enemies;

/// <summary>Slithers towards a point.</summary>
public class SlitherToPosition : GoToPosition
{
    private Vector3 cachedBoidDirection;
    private float boidCalcTimer;

    protected SnakeMovementController snakeController => (SnakeMovementController)owner;

    public SlitherToPosition To(Vector3 position, PositionInRangeCallback? inRange)
    {
        SetGoal(position, inRange);
        return this;
    }

    public override void Enter()
    {
        boidCalcTimer = 0;
        base.Enter();
    }

    public override void Execute()
    {
        base.Execute();
        if (owner.Runs(this))
            Slither(TimeManager.deltaTime);
    }

    private void Slither(float seconds)
    {
        var way = positionTarget - Object.Position;
        if (movementSettings.flockWithNeighbors)
            way += Flock(seconds);
        var wanted = Weave() * HeadingOf(Maths.NormalizeSafely(way));
        var rotation = Maths.Slerp(Object.Rotation, wanted, seconds * movementSettings.rotationSpeed);
        float speed = Maths.Angle(rotation, wanted) < movementSettings.moveDegreeThreshold
            ? movementSettings.moveSpeed * moveSpeedMultiplier * snakeController.speedScale
            : 0;
        owner.Velocity = Vector3.Transform(Vector3.UnitZ, rotation) * speed;
        Object.SetPose(Object.Position + owner.Velocity * seconds, rotation);
    }

    // Straight up there is no heading: the head only weaves.
    private static Quaternion HeadingOf(Vector3 way) =>
        way.X == 0 && way.Z == 0 ? Quaternion.Identity : Maths.LookRotation(way);

    private Quaternion Weave()
    {
        float times = snakeController.slitherSpeedMultipler;
        var (sin, cos) = MathF.SinCos(snakeController.slitherOffset + snakeController.enemyTime * snakeController.slitherSpeed * times);
        return Maths.LookRotation(new Vector3(-sin / times, cos / times, 1));
    }

    private Vector3 Flock(float seconds)
    {
        boidCalcTimer -= seconds;
        if (boidCalcTimer > 0)
            return cachedBoidDirection;
        boidCalcTimer = movementSettings.calculationFrequency;
        return cachedBoidDirection = FindFlock();
    }

    private Vector3 FindFlock()
    {
        var own = Object.Position;
        var (places, headings, separation, count) = (own, Object.Forward, Vector3.Zero, 0);
        var nearby = snakeController.nearbyBoidColliders;
        int found = owner.World.Physics.OverlapSphere(own, movementSettings.neighborDistance, nearby, movementSettings.neighborLayerMask);
        for (int i = 0; i < found; i++)
        {
            var collider = nearby[i];
            if (collider.Body is not { } body || body.Object == Object)
                continue;
            if (body.Object.Get<GrappleEnemy>() is not { } enemy)
            {
                separation += GetSeparationVector(own, collider.ClosestPoint(own), movementSettings.neighborDistance);
                continue;
            }
            // Its own segments are no neighbours either.
            if (enemy.Object.IsBelow(Object))
                continue;
            separation += GetSeparationVector(own, enemy.Position, movementSettings.neighborDistance);
            places += enemy.Position;
            headings += enemy.Object.Forward;
            count++;
        }
        var pull = separation * movementSettings.separationWeight;
        if (count > 0)
            pull += headings / count * movementSettings.alignmentWeight
                + Maths.NormalizeSafely(places / count - own) * movementSettings.cohesionWeight;
        return pull * movementSettings.totalWeight;
    }
}
