namespace Vorax.Enemies;

/// <summary>Shoots at the player, without any time of flight, whenever he is before its muzzle and near enough.</summary>
public sealed class GrappleHitscanEnemy : GrappleEnemy
{
    private const float ShotRadius = 0.8f;
    private const float AimCheckSeconds = 0.1f;

    // What it does: whom it is about, its gun follows on all screens.
    private const byte Aims = 0;
    private const byte Shoots = 1;

    /// <summary>Least and most seconds before each shot.</summary>
    public Vector2 fireCooldownRange = new(1, 2);

    /// <summary>The muzzle. A shot goes where it looks.</summary>
    public GameObject hitscanTransform = null!;
    public int hitscanLayerMask;
    public float hitscanDamage = 1;
    public float hitscanDistance = 800;

    /// <summary>Carries a <see cref="BulletTrail"/>.</summary>
    public Template? bulletTrailPrefab;
    public float maxDegreesToShoot = 30;
    public float maxDistanceToShoot = 100;

    /// <summary>A shot that hits nothing and passes the player nearer than this is a near miss.</summary>
    public float nearMissDistance = 25;

    public readonly AuthoredEvent onHitscanFire = new();
    public readonly AuthoredEvent onHitscanHit = new();
    public readonly AuthoredEvent onHitscanNearMiss = new();

    private readonly IEnumerable<Wait> attack;

    public GrappleHitscanEnemy() => attack = Attack();

    public override void Initialize()
    {
        base.Initialize();
        if (!IsDecidedHere)
            return;
        DoWithoutDice(Aims, prey);
        StartRoutine(attack);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        StopAllRoutines();
    }

    private IEnumerable<Wait> Attack()
    {
        while (true)
        {
            yield return Wait.Seconds(World.Random.Range(fireCooldownRange.X, fireCooldownRange.Y));
            ChooseAnew();
            bool isAimed;
            do
            {
                isAimed = IsAimed();
                yield return Wait.Seconds(AimCheckSeconds);
            }
            while (!isAimed && MayGoOnAiming());
            if (isAimed)
                Fire();
        }
    }

    // Where there are many it hunts none of them for life. Its last shot has been told of by now.
    private void ChooseAnew()
    {
        if (ground is not { isShared: true })
            return;
        UpdateTarget();
        if (prey != activityTarget)
            DoWithoutDice(Aims, prey);
    }

    private bool MayGoOnAiming() => ground is not { isShared: true } home || (prey is { } hunted && home.MayBeHunted(hunted));

    private bool IsAimed()
    {
        if (prey is not { } hunted)
            return false;
        var way = hunted.Position - hitscanTransform.Position;
        return Maths.Angle(hitscanTransform.Forward, way) <= maxDegreesToShoot && way.Length() <= maxDistanceToShoot;
    }

    private void Fire()
    {
        if (Strike(out var end) is { } body)
        {
            body.Get<PlayerBody>()?.Damage(this, DamageTypes.Projectile, hitscanDamage);
            onHitscanHit.Raise();
        }
        ShowShot(end);
        DoWithoutDice(Shoots, prey);
    }

    /// <returns>What is in the way of a shot.</returns>
    private Body? Strike(out Vector3 end)
    {
        var (from, forward) = (hitscanTransform.Position, hitscanTransform.Forward);
        if (World.Physics.SphereCast(from, ShotRadius, forward, out var hit, hitscanDistance, hitscanLayerMask))
        {
            end = hit.Point;
            return hit.Body;
        }
        end = from + forward * hitscanDistance;
        if (prey is GrapplePlayer missed && Vector3.Cross(forward, missed.Position - from).Length() < nearMissDistance)
            onHitscanNearMiss.Raise();
        return null;
    }

    private void ShowShot(Vector3 end)
    {
        onHitscanFire.Raise();
        SimplePool.Spawn(bulletTrailPrefab)?.Get<BulletTrail>()?.SetStartEnd(hitscanTransform.Position, end);
    }

    // Where others decide, a shot is seen and heard, and hurts nobody.
    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (IsDecidedHere)
            return;
        target = activityTarget;
        if (activity.What != Shoots || !IsNews(age))
            return;
        Strike(out var end);
        ShowShot(end);
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, bulletTrailPrefab, 1);
        return map;
    }
}
