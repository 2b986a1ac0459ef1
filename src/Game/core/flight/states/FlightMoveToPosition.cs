namespace Vorax;

/// <summary>
/// Flies towards a goal: with the flock, around what is in the way, at an uneven speed. The enemy is placed, not pushed.
/// </summary>
public class FlightMoveToPosition : GoToPosition
{
    /// <summary>Share of a change of course that is left after a second.</summary>
    private const float CourseLeft = 0.0067f;

    private readonly Flocking flocking = new();
    private readonly ObstacleAvoidance avoidance = new();
    private float noiseOffset;
    private float moveSpeed;
    private float lastVelocityOutsidePositionRadius;
    private Vector3? course;
    private Vector3 glide;

    protected IFlyer? self { get; private set; }

    /// <summary>False: hovers, and only looks whether it has arrived.</summary>
    protected bool movementActive { get; set; } = true;

    /// <summary>Metres to an edge that it does not cross.</summary>
    protected virtual float wayLeft => float.PositiveInfinity;

    public FlightMoveToPosition To(Vector3 position, PositionInRangeCallback? inRange)
    {
        SetGoal(position, inRange);
        return this;
    }

    public override void Enter()
    {
        var chance = owner.World.Random;
        movementActive = true;
        noiseOffset = chance.Value;
        self = owner.Get<IFlyer>();
        moveSpeed = 0;
        lastVelocityOutsidePositionRadius = 0;
        course = null;
        // Whoever gathers speed from nothing does not stop dead for it.
        glide = movementSettings.acceleration > 0 ? owner.Velocity : Vector3.Zero;
        // Each begins at a moment of its own, so that a crowd never looks around in one and the same frame.
        flocking.Begin(chance.Range(0, movementSettings.calculationFrequency));
        avoidance.Begin(chance.Range(0, movementSettings.avoidanceCalculationFrequency));
        base.Enter();
    }

    public override void Execute()
    {
        base.Execute();
        if (!owner.Runs(this))
            return;
        if (movementActive)
            Fly(TimeManager.deltaTime);
        else
            owner.Velocity = glide = Vector3.Zero;
    }

    private void Fly(float deltaTime)
    {
        var position = Object.Position;
        var rotation = Object.Rotation;
        var direction = Steer(position, rotation, deltaTime);
        rotation = Turn(position, rotation, direction);
        course = movementSettings.moveTowardsForward ? Vector3.Transform(Vector3.UnitZ, rotation) : EaseCourse(direction, deltaTime);
        glide = Maths.Ease(glide, Vector3.Zero, FlightController.SpeedLeft, deltaTime);
        owner.Velocity = Maths.ClampLength(course.Value * Speed(deltaTime) + glide, wayLeft / deltaTime);
        Object.SetPose(position + owner.Velocity * deltaTime, rotation);
    }

    // Neighbours and walls can ask for the opposite from one look to the next: the enemy slows down and turns back instead
    // of trembling.
    private Vector3 EaseCourse(Vector3 direction, float deltaTime) =>
        course is { } present ? Maths.Ease(present, direction, CourseLeft, deltaTime) : direction;

    private Vector3 Steer(Vector3 position, Quaternion rotation, float deltaTime)
    {
        var direction = Maths.NormalizeSafely(positionTarget - position);
        if (movementSettings.flockWithNeighbors && self is not null)
            direction = Maths.NormalizeSafely(direction + flocking.Pull(self, owner, position, deltaTime));
        if (!movementSettings.avoidObstacles)
            return direction;
        var ahead = movementSettings.moveTowardsForward ? Vector3.Transform(Vector3.UnitZ, rotation) : direction;
        var push = avoidance.Push(owner.World.Physics, movementSettings, position, ahead, deltaTime);
        return push == Vector3.Zero ? direction : Maths.NormalizeSafely(direction + push * movementSettings.avoidanceWeight);
    }

    private Quaternion Turn(Vector3 position, Quaternion rotation, Vector3 direction)
    {
        var prey = movementSettings.lookAtEnemyDirection ? self?.Prey : null;
        if (!movementSettings.lookAtTargetDirection && prey is null)
            return rotation;
        var goal = Maths.LookRotation(prey is null || direction == Vector3.Zero ? direction : prey.Position - position);
        if (movementSettings.randomRotationAmplitude > 0)
        {
            float wobble = -movementSettings.randomRotationAmplitude
                * Turning.Wander(noiseOffset, owner.Clock.Time, movementSettings.randomRotationFrequency);
            goal = Maths.LookRotation(Vector3.Transform(new Vector3(wobble, wobble, 1), goal));
        }
        return Turning.Towards(rotation, goal, owner, noiseOffset);
    }

    private float Speed(float deltaTime)
    {
        if (movementSettings.decelerationRange > 0 && positionDistance <= movementSettings.decelerationRange)
        {
            float slowed = positionDistance / movementSettings.decelerationRange * lastVelocityOutsidePositionRadius;
            moveSpeed = Math.Max(slowed, movementSettings.minimumMoveSpeed);
        }
        else if (movementSettings.acceleration > 0)
        {
            moveSpeed = Math.Min(moveSpeed + deltaTime * movementSettings.acceleration, movementSettings.moveSpeed);
            lastVelocityOutsidePositionRadius = moveSpeed;
        }
        else
        {
            moveSpeed = movementSettings.moveSpeed;
        }
        float speed = moveSpeed * moveSpeedMultiplier;
        if (movementSettings.moveSpeedVariationAmplitude != 0)
            speed += movementSettings.moveSpeedVariationAmplitude * Turning.Wander(noiseOffset, owner.Clock.Time, movementSettings.moveSpeedVariationFrequency);
        return speed;
    }
}
