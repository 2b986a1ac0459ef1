namespace Vorax.Enemies;

/// <summary>Shoots at the player, without any time of flight, whenever he is before its muzzle and near enough.</summary>
public sealed class GrappleHitscanEnemy : GrappleEnemy
{
    private const float ShotRadius = 0.8f;
    private const float AimCheckSeconds = 0.1f;
    private const byte Shoots = 0;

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
        if (IsDecidedHere)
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
            bool isAimed;
            do
            {
                isAimed = IsAimed();
                yield return Wait.Seconds(AimCheckSeconds);
            }
            while (!isAimed);
            Fire();
        }
    }

    private bool IsAimed()
    {
        if (prey is not { } hunted)
            return false;
        var way = hunted.Position - hitscanTransform.Position;
        return Maths.Angle(hitscanTransform.Forward, way) <= maxDegreesToShoot && way.Length() <= maxDistanceToShoot;
    }

    private void Fire()
    {
        var from = hitscanTransform.Position;
        var forward = hitscanTransform.Forward;
        var end = from + forward * hitscanDistance;
        if (World.Physics.SphereCast(from, ShotRadius, forward, out var hit, hitscanDistance, hitscanLayerMask))
        {
            end = hit.Point;
            if (hit.Body is { } body)
            {
                body.Get<PlayerBody>()?.Damage(this, DamageTypes.Projectile, hitscanDamage);
                onHitscanHit.Raise();
            }
        }
        else if (prey is { } missed && Vector3.Cross(forward, missed.Position - from).Length() < nearMissDistance)
        {
            onHitscanNearMiss.Raise();
        }
        ShowShot(from, end);
        DoWithoutDice(Shoots, prey);
    }

    private void ShowShot(Vector3 from, Vector3 end)
    {
        onHitscanFire.Raise();
        SimplePool.Spawn(bulletTrailPrefab)?.Get<BulletTrail>()?.SetStartEnd(from, end);
    }

    // Where others decide it hurts nobody.
    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (IsDecidedHere || activity.What != Shoots || !IsNews(age))
            return;
        var (from, forward) = (hitscanTransform.Position, hitscanTransform.Forward);
        bool isStopped = World.Physics.SphereCast(from, ShotRadius, forward, out var hit, hitscanDistance, hitscanLayerMask);
        ShowShot(from, isStopped ? hit.Point : from + forward * hitscanDistance);
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, bulletTrailPrefab, 1);
        return map;
    }
}
