namespace Vorax.Enemies;

/// <summary>Throws particles in volleys; each that strikes the player hurts him.</summary>
public sealed class GrappleProjectileEnemy : GrappleEnemy
{
    private const byte Shoots = 0;

    public float projectileDamage = 10;

    /// <summary>Seconds between two shots of a volley.</summary>
    public float fireRate = 0.35f;

    /// <summary>Seconds that a volley lasts.</summary>
    public float fireDuration = 0.5f;

    /// <summary>Least and most seconds before each volley.</summary>
    public Vector2 fireCooldownRange = new(1, 2);

    /// <summary>A hit takes the player's sight as well.</summary>
    public bool blindOnHit;

    /// <summary>Throws one for each shot. Its object has a <see cref="ParticleSystemCollisionUtility"/>.</summary>
    public ParticleSystem? projectileParticles;

    public readonly AuthoredEvent onProjectileFire = new();

    private readonly IEnumerable<Wait> attack;
    private readonly IEnumerable<Wait> volley;
    private ParticleSystemCollisionUtility? particleCollisionUtility;
    private Routine? shooting;

    public GrappleProjectileEnemy() => (attack, volley) = (Attack(), Volley());

    protected override void OnCreate()
    {
        base.OnCreate();
        particleCollisionUtility = projectileParticles?.Object.Get<ParticleSystemCollisionUtility>();
    }

    public override void Initialize()
    {
        base.Initialize();
        if (!IsDecidedHere)
            return;
        if (particleCollisionUtility is { } hits)
            hits.OnCollision += Hurt;
        StartRoutine(attack);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        if (particleCollisionUtility is { } hits)
            hits.OnCollision -= Hurt;
        StopAllRoutines();
    }

    private IEnumerable<Wait> Attack()
    {
        while (true)
        {
            yield return Wait.Seconds(World.Random.Range(fireCooldownRange.X, fireCooldownRange.Y));
            DoWithoutDice(Shoots, null);
            yield return Wait.For(shooting);
        }
    }

    private IEnumerable<Wait> Volley()
    {
        for (float remaining = fireDuration; remaining > 0; remaining -= fireRate)
        {
            projectileParticles?.Emit(1);
            onProjectileFire.Raise();
            yield return Wait.Seconds(fireRate);
        }
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (activity.What != Shoots || !IsNews(age))
            return;
        // All see the same particles.
        if (projectileParticles is { } thrown)
        {
            thrown.Seed = activity.Start.GetHashCode();
            thrown.Play();
        }
        shooting = StartRoutine(volley);
    }

    private void Hurt(int collisionCount, IReadOnlyList<ParticleHit> collisionEvents)
    {
        for (int i = 0; i < collisionCount; i++)
        {
            if (collisionEvents[i].Collider.Body?.Get<PlayerBody>() is not { } struck)
                continue;
            struck.Damage(this, DamageTypes.Projectile, projectileDamage);
            if (blindOnHit)
                struck.Blind();
        }
    }
}
