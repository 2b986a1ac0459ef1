namespace Vorax.Weapons;

/// <summary>
/// A plain shot that flies by itself: the gun pushes it once and names its owner. It draws a line back towards the muzzle,
/// hurts what it meets and returns to the pool.
/// </summary>
public class Projectile : Component, IWeapon
{
    /// <summary>Seconds until it returns to the pool by itself.</summary>
    public float lifetime = 2;

    /// <summary>Metres of the full trail, and how many points it has.</summary>
    public float trailLength = 35;
    public int trailSegments = 14;

    /// <summary>Gone after the first contact that counts.</summary>
    public bool killOnCollision = true;

    /// <summary>0 or less: contacts do no harm and leave no mark.</summary>
    public float damage = 1;
    public int damageLayerMask;

    /// <summary>Meshes and trail grow or shrink over the lifetime.</summary>
    public bool scaleRenderersOverLifetime;
    public Curve rendererScaleOverLifetime = Curve.Linear(0, 1, 1, 1);

    /// <summary>Carries the <see cref="BulletProjectile"/> that clients see where their server makes a bullet of it. None: the usual one.</summary>
    public Template? seenAs;

    private readonly List<MeshRenderer> meshRenderers = [];
    private readonly Action kill;
    private LineRenderer? lineRenderer;
    private DelayedCall end;
    private Vector3 spawnPosition;
    private double startTime;
    private bool trailSegmentsBuilt;

    public Projectile() => kill = Kill;

    /// <summary>Credited with the damage.</summary>
    public PlayerEntity? owner { get; set; }

    public virtual void SetOwner(PlayerEntity? entity) => owner = entity;

    /// <summary>Each time it leaves the pool.</summary>
    protected override void OnEnable()
    {
        startTime = Clock.Time;
        meshRenderers.Clear();
        Object.GetAllInChildren(meshRenderers, includeInactive: true);
        lineRenderer = Object.GetInChildren<LineRenderer>();
        trailSegmentsBuilt = false;
        spawnPosition = Position;
        if (Get<Body>() is { } body)
        {
            body.Velocity = Vector3.Zero;
            body.AngularVelocity = Vector3.Zero;
        }
        // An older life's end must not cut this one short.
        end.Cancel();
        end = CallLater(kill, lifetime);
        Show();
    }

    protected override void OnFrame() => Show();

    public virtual void Kill() => SimplePool.Despawn(Object);

    private void Show()
    {
        if (scaleRenderersOverLifetime)
            Scale(rendererScaleOverLifetime.Evaluate((float)Math.Clamp((Clock.Time - startTime) / lifetime, 0, 1)));
        if (lineRenderer is not null && !trailSegmentsBuilt)
            BuildTrail(lineRenderer);
    }

    private void Scale(float scale)
    {
        foreach (var renderer in meshRenderers)
            renderer.Object.LocalScale = new Vector3(scale);
        if (lineRenderer is not null)
            lineRenderer.WidthFactor = scale;
    }

    // Grows until it has its full length, then travels along as it is. A young trail ends exactly at the muzzle.
    private void BuildTrail(LineRenderer line)
    {
        float segment = trailLength / trailSegments;
        float flown = Vector3.Distance(spawnPosition, Position);
        int last = (int)MathF.Ceiling(Math.Min(flown / segment, trailSegments - 1));
        Span<Vector3> points = stackalloc Vector3[last + 1];
        for (int i = 0; i <= last; i++)
            points[i] = Object.InverseTransformPoint(Position - Object.Forward * (segment * i));
        if (last + 1 < trailSegments)
            points[last] = Object.InverseTransformPoint(spawnPosition);
        else
            trailSegmentsBuilt = true;
        line.SetPoints(points);
    }

    protected override void OnContactEnter(in Contact contact)
    {
        if (!Layers.Has(damageLayerMask, contact.Other.Object.Layer))
            return;
        if (damage > 0)
            Strike(contact.Other, contact.Point, contact.Normal);
        if (killOnCollision)
            Kill();
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (!Layers.Has(damageLayerMask, other.Object.Layer))
            return;
        if (damage > 0)
            Strike(other, Position, -Object.Forward);
        if (killOnCollision)
            Kill();
    }

    /// <summary>Hurts whoever was met and leaves its mark on what answers shots.</summary>
    protected void Strike(Collider met, Vector3 point, Vector3 normal)
    {
        DamageOther(met.Body, point);
        (met.Body?.Object ?? met.Object).Get<ImpactableSurface>()?.Impact(point, normal);
    }

    private void DamageOther(Body? otherRigidbody, Vector3 hitPoint)
    {
        if (otherRigidbody?.Object is not { } struck)
            return;
        var entity = struck.Get<PlayerEntity>();
        entity?.Damage(owner, DamageTypes.Projectile, damage);
        if (struck.Layer == Layers.Shield)
            struck.GetInParents<EnemyShield>()?.Impact(hitPoint);
        (entity as GrappleEnemy)?.Impact(hitPoint);
    }
}
