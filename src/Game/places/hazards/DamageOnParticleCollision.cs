/*
 * Listens to the collisions of its base class from start to destruction and hurts the struck
 * entity once for each hit.
 */
namespace Vorax.Places;

/// <summary>Each particle that strikes somebody hurts.</summary>
public class DamageOnParticleCollision : ParticleSystemCollisionUtility
{
    public float damage = 20;

    protected override void OnStart() => OnCollision += Hurt;

    protected override void OnDestroy() => OnCollision -= Hurt;

    private void Hurt(int collisionCount, IReadOnlyList<ParticleHit> collisionEvents)
    {
        // Two hits on one entity ask for damage twice.
        for (int i = 0; i < collisionCount; i++)
            collisionEvents[i].Collider.Body?.Get<PlayerEntity>()?.Damage(null, DamageTypes.Projectile, damage);
    }
}
