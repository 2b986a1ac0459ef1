namespace Vorax.Enemies;

/// <summary>Moves the head of a snake: it weaves to all sides on its way, and its body follows the path that it took.</summary>
public sealed class SnakeMovementController : MovementController
{
    public enum SnakeMovementStates
    {
        Idle = 0,
        OrbitingPosition = 1,
        FollowingTarget = 2,
        AnticipatingRam = 3,
        AimingRam = 4,
        Ramming = 5,
        DamageKnot = 6,
        SlitheringToPosition = 7,
    }

    private const int MostNeighbors = 64;
    private const float LargestOffset = 100 * MathF.PI;

    /// <summary>Near enough to where it climbs before a ram.</summary>
    private const float ClimbedRange = 10;

    private static readonly Vector3 OrbitCenter = new(0, 125, 0);

    /// <summary>Radians a second by which it weaves.</summary>
    public float slitherSpeed = 2;

    /// <summary>On top of its speed while it rams.</summary>
    public float additionalRamSpeed;

    /// <summary>Room for those who fly nearby, used by one state after the other.</summary>
    internal readonly Collider[] nearbyBoidColliders = new Collider[MostNeighbors];

    public readonly AuthoredEvent onOrbit = new();
    public readonly AuthoredEvent onAnticipateRam = new();
    public readonly AuthoredEvent onRam = new();

    // What it does all the time makes no garbage.
    private StatesInTurn<SlitherToPosition> slithers;
    private StatesInTurn<SnakeFollowTarget> chases;
    private StatesInTurn<SnakeTelegraphKnot> knots;

    /// <summary>Factor on its speed while it slithers.</summary>
    public float speedScale { get; set; } = 1;

    /// <summary>It weaves so many times as fast, and as many times narrower.</summary>
    public float slitherSpeedMultipler { get; set; } = 1;

    /// <summary>The last command.</summary>
    public SnakeMovementStates snakeMovementState { get; set; }

    /// <summary>No two snakes weave in step.</summary>
    public float slitherOffset { get; private set; }

    /// <summary>Seconds that this snake has lived through.</summary>
    public float enemyTime { get; private set; }

    protected override void OnStart() => slitherOffset = World.Random.Range(0, LargestOffset);

    protected override void OnFrame()
    {
        base.OnFrame();
        enemyTime += TimeManager.deltaTime;
    }

    public new void Idle()
    {
        base.Idle();
        snakeMovementState = SnakeMovementStates.Idle;
    }

    public void SlitherToPosition(Vector3 position, PositionInRangeCallback? inRange) => Move(
        slithers.Next(this).To(position, inRange), SnakeMovementStates.SlitheringToPosition, MovementStates.MovingToPosition);

    public void FollowTarget(GameObject? target) => Move(
        chases.Next(this).After(target), SnakeMovementStates.FollowingTarget, MovementStates.FollowingTarget);

    /// <summary>Circles the middle of the arena in wide loops.</summary>
    public void OrbitPosition(bool applySlitherModifier)
    {
        Move(
            new SnakeOrbitPosition(OrbitCenter, applySlitherModifier) { owner = this },
            SnakeMovementStates.OrbitingPosition, MovementStates.Orbiting);
        onOrbit.Raise();
    }

    /// <summary>A boss climbs before it rams.</summary>
    public void TelegraphBossRam(PlayerEntity player)
    {
        var climb = new SnakeTelegraphBossRam { owner = this }.From(Position, new PositionInRangeCallback(ClimbedRange, () => AimRam(player)));
        Move(climb, SnakeMovementStates.AnticipatingRam, MovementStates.MovingToPosition);
        onAnticipateRam.Raise();
    }

    /// <summary>Other snakes tie a small knot before they ram.</summary>
    public void TelegraphEnemyRam()
    {
        Move(knots.Next(this), SnakeMovementStates.AnticipatingRam, MovementStates.Orbiting);
        onAnticipateRam.Raise();
    }

    public void AimRam(PlayerEntity player) =>
        Move(new SnakeAimRam { owner = this, playerTarget = player }, SnakeMovementStates.AimingRam, MovementStates.LookingAtTarget);

    public void Ram(PlayerEntity player)
    {
        Move(new SnakeRam { owner = this }.At(Position, player), SnakeMovementStates.Ramming, MovementStates.MovingToPosition);
        onRam.Raise();
    }

    /// <summary>Writhes on the spot.</summary>
    public void WeakpointDamaged(float radius, float positionDist) =>
        Move(new SnakeDamagedKnot(radius, positionDist) { owner = this }, SnakeMovementStates.DamageKnot, MovementStates.Orbiting);

    private void Move(BaseMovementState state, SnakeMovementStates command, MovementStates recorded)
    {
        // First, for a state that arrives at once gives the next command from inside this one.
        snakeMovementState = command;
        Begin(state, recorded);
    }
}
