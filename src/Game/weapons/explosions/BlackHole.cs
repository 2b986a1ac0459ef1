namespace Vorax.Weapons;

/// <summary>Draws in everything around it, the harder the nearer it is, and ends whoever reaches its middle.</summary>
public sealed class BlackHole : Component, IWeapon
{
    private const int MostInReach = 256;

    /// <summary>Metres a second at the middle for those that fly by themselves: no force moves them.</summary>
    private const float FlyerSpeed = 45;

    public int attractionLayerMask;
    public float attractionRadius = 40;

    /// <summary>At the middle, for each second; it acts for one step of the physics at a time.</summary>
    public float attractionForce = 1000000;

    /// <summary>Share of the force by closeness: 0 at the rim, 1 in the middle.</summary>
    public Curve attractionForceCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>Seconds until it closes.</summary>
    public float lifetime = 30;

    private readonly Collider[] found = new Collider[MostInReach];
    private readonly Action close;
    private PlayerEntity? owner;

    public BlackHole() => close = () => SimplePool.Despawn(Object);

    public void SetOwner(PlayerEntity? entity) => owner = entity;

    protected override void OnEnable() => CallLater(close, lifetime);

    protected override void OnPhysicsStep()
    {
        int count = World.Physics.OverlapSphere(Position, attractionRadius, found, attractionLayerMask);
        for (int i = 0; i < count; i++)
        {
            if (found[i].Body is { } body && !Withstands(body.Get<PlayerEntity>()))
                Attract(body, found[i].Object.Position);
        }
        Array.Clear(found, 0, count);
    }

    private void Attract(Body body, Vector3 place)
    {
        var way = Position - place;
        float distance = way.Length();
        float pull = attractionForceCurve.Evaluate(1 - distance / attractionRadius);
        var direction = Maths.NormalizeSafely(way);
        if (body.Kinematic)
            body.Position += direction * Math.Min(pull * FlyerSpeed * Clock.DeltaTime, distance);
        else
            body.Push(direction * (pull * attractionForce * Clock.DeltaTime), PushKind.Force);
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (attractionLayerMask.Contains(other) && other.Body?.Get<PlayerEntity>() is { } entity && !Withstands(entity))
            entity.Kill(owner, DamageTypes.Other);
    }

    // Bosses must be shot, and their limbs stay on them.
    private static bool Withstands(PlayerEntity? entity) =>
        entity is { immuneToKillSpheres: true } or GrappleEnemy { carrier: not null };
}
