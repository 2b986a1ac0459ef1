namespace Vorax.Weapons;

/// <summary>
/// Grows where an enemy died and kills every entity that it reaches in the name of the dead one: deaths run on through a
/// dense pack.
/// </summary>
public sealed class KillSphere : Component, IPoolable, IWeapon
{
    public int layerMask;

    /// <summary>Scale gained in a second.</summary>
    public float growthRate = 35;
    public float growthDuration = 1;
    public ParticleSystem? explosionRadiusParticle;

    private float age;

    /// <summary>Without one it kills nothing.</summary>
    public PlayerEntity? owner { get; private set; }

    public void SetOwner(PlayerEntity? entity) => owner = entity;

    public void Initialize()
    {
        age = 0;
        Object.LocalScale = Vector3.Zero;
        if (explosionRadiusParticle is null)
            return;
        explosionRadiusParticle.Life = growthDuration;
        explosionRadiusParticle.Play();
    }

    public void Cleanup()
    {
        Object.LocalScale = Vector3.Zero;
        owner = null;
    }

    public void Unload() { }

    protected override void OnFrame()
    {
        age += Clock.DeltaTime;
        if (age < growthDuration)
            Object.LocalScale = new Vector3(growthRate * age);
        else
            SimplePool.Despawn(Object);
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (!owner.Exists() || other.Body is not { } body || !Layers.Has(layerMask, other.Object.Layer))
            return;
        if (body.Get<PlayerEntity>() is { immuneToKillSpheres: false } entity)
            entity.Kill(owner, DamageTypes.KillSphere);
    }
}
