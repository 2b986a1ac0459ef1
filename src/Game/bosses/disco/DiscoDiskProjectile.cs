namespace Vorax.Bosses;

/// <summary>A disk that hunts the player, bounces off him and comes back, until its time is over or somebody shoots it.</summary>
public sealed class DiscoDiskProjectile : GrappleEnemy
{
    private const float FollowRange = 5;
    private const float Overshoot = 60;
    private const float TurnBackRange = 30;
    private const int AfterImagesAtOnce = 3;

    /// <summary>Seconds.</summary>
    public float lifetime = 10;
    public float timeBetweenAfterImages = 0.1f;

    /// <summary>By the share of its lifetime that has passed.</summary>
    public Curve scaleOverLifetime = Curve.Constant(1);

    /// <summary>Carries an <see cref="AfterImageEffect"/>.</summary>
    public Template? afterImagePrefab;

    private readonly IEnumerable<Wait> life;
    private readonly Action followAgain;
    private MovementController? movementController;
    private Routine? lifetimeCoroutine;
    private double startTime;
    private double nextAfterimageSpawnTime;

    public DiscoDiskProjectile() => (life, followAgain) = (DoLive(), FollowTarget);

    private float ScaleNow => scaleOverLifetime.Evaluate(Math.Clamp((float)(Clock.Time - startTime) / lifetime, 0, 1));

    protected override void OnCreate()
    {
        base.OnCreate();
        movementController = Get<MovementController>();
    }

    public override void Initialize()
    {
        base.Initialize();
        startTime = Clock.Time;
        nextAfterimageSpawnTime = startTime + timeBetweenAfterImages;
        FollowTarget();
        World.Sound.Post("Boss_DJ_Shoot_Disk", Object);
        World.Sound.Post("Boss_DJ_Shoot_Disk_Emitter_Loop", Object);
        lifetimeCoroutine = StartRoutine(life);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        World.Sound.Post("Boss_DJ_Stop_Shoot_Disk_Emitter_Loop", Object);
        StopRoutine(lifetimeCoroutine);
        lifetimeCoroutine = null;
    }

    private IEnumerable<Wait> DoLive()
    {
        yield return Wait.Seconds(lifetime);
        Kill(this, DamageTypes.Other, earnPoints: true);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Clock.Time < nextAfterimageSpawnTime)
            return;
        nextAfterimageSpawnTime += timeBetweenAfterImages;
        if (SimplePool.Spawn(afterImagePrefab, Position, Rotation)?.Get<AfterImageEffect>() is { } image)
            image.scaleMultiplier = ScaleNow;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        Object.LocalScale = new Vector3(ScaleNow);
    }

    /// <summary>It has met the player: it bounces off him, and comes back.</summary>
    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        // What strikes him turns it away, not his reach: otherwise it would be gone before it has touched him.
        if (mine.Object.Layer != Layers.EnemyTouch || !isAlive || !IsDecidedHere)
            return;
        if (movementController is not { } movement || other.Body?.Get<PlayerBody>() is not { } struck)
            return;
        var way = Maths.NormalizeSafely(Position - struck.Position);
        Object.Forward = way;
        // Otherwise it would glide on through him.
        movement.Velocity = Vector3.Zero;
        movement.MoveToPosition(struck.Position + way * Overshoot, new PositionInRangeCallback(TurnBackRange, followAgain));
    }

    private void FollowTarget() => movementController?.FollowTarget(target.OrNone()?.Object, FollowRange, leadTime: (target as PlayerBody)?.aimAhead ?? 0);

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, afterImagePrefab, AfterImagesAtOnce);
        return map;
    }
}
