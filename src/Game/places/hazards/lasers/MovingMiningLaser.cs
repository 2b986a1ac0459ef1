/*
 * Spawn lays out the beams evenly on a circle and gives each a carrier that moves it, by turning
 * or by chasing a target. Beams are kept in one list, carriers and targets in children, because
 * the two are returned in different ways. Despawn gives all of them back and runs at the end of a
 * match, and also before a new Spawn if beams are still out. The speed setters change the fields
 * for later beams and the carriers already out.
 */
namespace Vorax.Places;

/// <summary>Beams that sweep the arena while waves want them to: turning in rosettes, or roaming in straight runs.</summary>
public sealed class MovingMiningLaser : Singleton<MovingMiningLaser>
{
    public enum MovingMiningLaserMode
    {
        Spirograph = 0,
        Straight = 1,
    }

    private const string spawnSound = "UI_Mining_Laser_Active";
    /// <summary>
    /// Distance from its target at which a roaming beam is given a new goal.
    /// </summary>
    private const float TargetReached = 10;

    /// <summary>Turns the forward axis of a beam downwards.</summary>
    private static readonly Quaternion Downwards = Maths.Euler(90, 0, 0);

    public int laserCount = 3;
    public float laserSpawnRadius = 50;
    public MovingMiningLaserMode movementMode = MovingMiningLaserMode.Spirograph;

    /// <summary>From the middle of its carrier to the beam that circles there.</summary>
    public float subRadius = 10;
    /// <summary>
    /// Degrees a second that a carrier turns: at 18, a full circle takes 20 seconds.
    /// </summary>
    public float subRotationSpeed = 18;
    public float subAngleOffset;
    public float movementSpeed = 20;

    public Template? laserPrefab;

    /// <summary>Turns a beam about itself; carries a <see cref="RotationalMovement"/>.</summary>
    public Template? prefabRotationalContainer;

    /// <summary>Flies a beam about; carries a <see cref="MovementController"/>.</summary>
    public Template? prefabMovementControllerContainer;

    /// <summary>What a roaming beam chases.</summary>
    public Template? prefabMovingLaserTarget;

    // Each carries a beam or is followed by one. Only beams that are no enemies are lent from a pool of their own.
    private readonly List<GameObject> beams = [];

    public bool lasersActive { get; private set; }

    /// <summary>Carriers and targets that are out.</summary>
    public List<GameObject> children { get; set; } = [];

    protected override void Initialize() { }

    protected override void OnStart()
    {
        if (IMatch.Now is { } match)
            match.OnGameComplete += GameManager_OnGameComplete;
    }

    protected override void OnDestroy()
    {
        if (IMatch.Now is { } match)
            match.OnGameComplete -= GameManager_OnGameComplete;
    }

    private void GameManager_OnGameComplete(LevelData? levelData, GameManager.GameCompleteCondition gameCompleteState) => Despawn();

    public void Spawn()
    {
        if (laserPrefab is null)
            return;
        if (lasersActive)
            Despawn();
        lasersActive = true;
        World.Sound.Post(spawnSound, Object);
        for (int i = 0; i < laserCount; i++)
        {
            // Shares the full circle out: 3 beams stand at 0, 120 and 240 degrees.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / laserCount);
            var direction = new Vector3(cos, 0, sin);
            // Only circling beams use the offset: with 15, the carriers start turned by 0, 15 and
            // 30 degrees.
            if (movementMode == MovingMiningLaserMode.Spirograph)
                SpawnCircling(direction, subAngleOffset * i);
            else
                SpawnRoaming(direction);
        }
    }

    private void SpawnCircling(Vector3 direction, float turn)
    {
        if (SimplePool.Spawn(prefabRotationalContainer) is not { } carrier)
            return;
        carrier.SetParent(Object);
        // Carrier and beam are both set off along the same direction. With no turn, radii of 50
        // and 10 put the beam 60 from the middle, and 40 after half a turn of the carrier.
        carrier.SetLocalPose(direction * laserSpawnRadius, Maths.Euler(0, turn, 0));
        SetTurning(carrier, subRotationSpeed);
        children.Add(carrier);
        AddBeam(carrier, direction * subRadius);
    }

    private void SpawnRoaming(Vector3 direction)
    {
        // Counted from the middle of the world; only the height is taken from this object. The
        // carrier isn't made its child either, so it moves on its own.
        var start = direction * laserSpawnRadius + Vector3.UnitY * Position.Y;
        if (SimplePool.Spawn(prefabMovementControllerContainer, start, Quaternion.Identity) is not { } carrier)
            return;
        // Listed before anything else can fail, so that Despawn finds the carrier even if no
        // target can be had.
        children.Add(carrier);
        AddBeam(carrier, Vector3.Zero);
        if (SimplePool.Spawn(prefabMovingLaserTarget, AnyPlaceOnBounds(), Quaternion.Identity) is not { } target)
            return;
        children.Add(target);
        if (carrier.Get<MovementController>() is not { } movement)
            return;
        movement.movementSettings.moveSpeed = movementSpeed;
        // On arrival the same target is moved elsewhere, so the beam turns to the new place
        // without a new order to follow. That makes the straight runs.
        movement.FollowTarget(target, 0, new PositionInRangeCallback(TargetReached, () => target.Position = AnyPlaceOnBounds()));
    }

    private Vector3 AnyPlaceOnBounds()
    {
        var bounds = Ground.home?.box ?? default;
        // Replaces the height of the random point by this object's own, so that the runs stay
        // level.
        return Ground.GetRandomPointOnBounds(bounds) with { Y = Position.Y };
    }

    private void AddBeam(GameObject carrier, Vector3 place)
    {
        var beam = SimplePool.Spawn(laserPrefab!);
        // The parent comes first, because the pose is meant relative to the carrier. Spawn has
        // already turned back if there is no laserPrefab.
        beam.SetParent(carrier);
        beam.SetLocalPose(place, Downwards);
        beams.Add(beam);
    }

    public void Despawn()
    {
        lasersActive = false;
        // Beams go before their carriers, as each is still a child of one and has to be taken off
        // before the carrier returns to its pool.
        foreach (var beam in beams)
            Return(beam);
        beams.Clear();
        foreach (var child in children)
        {
            if (child.Exists())
                SimplePool.Despawn(child);
        }
        children.Clear();
    }

    private static void Return(GameObject beam)
    {
        // A beam may be gone before its carrier is, so each is checked first.
        if (!beam.Exists())
            return;
        beam.SetParent(null);
        // A beam that is an enemy has to leave by its own Despawn and not straight through the
        // pool.
        if (beam.Get<GrappleEnemy>() is { } enemy)
            enemy.Despawn(silent: false);
        else
            SimplePool.Despawn(beam);
    }

    /// <summary>Also of the beams that are out.</summary>
    public void SetSubRotationSpeed(float degreesPerSecond)
    {
        subRotationSpeed = degreesPerSecond;
        // The list also holds targets and perhaps roaming carriers; SetTurning passes over
        // whatever has no RotationalMovement.
        foreach (var child in children)
            SetTurning(child, degreesPerSecond);
    }

    /// <inheritdoc cref="SetSubRotationSpeed"/>
    public void SetMovementSpeed(float metresPerSecond)
    {
        movementSpeed = metresPerSecond;
        foreach (var child in children)
        {
            if (child.Get<MovementController>() is { } movement)
                movement.movementSettings.moveSpeed = metresPerSecond;
        }
    }

    internal static void SetTurning(GameObject turning, float degreesPerSecond)
    {
        if (turning.Get<RotationalMovement>() is { } movement)
            movement.rotationRate = movement.rotationRate with { Y = degreesPerSecond };
    }
}
