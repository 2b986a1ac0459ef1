namespace Vorax.Bosses;

/// <summary>A flame that hurts the player at a steady pace, with however many of its particles it strikes him.</summary>
public sealed class Flamethrower : ParticleSystemCollisionUtility
{
    private const float Damage = 1;

    public float playerDamageCooldown = 0.5f;

    /// <summary>Named as the one who hurt.</summary>
    public MawBossTentacle? mawBossTentacle;

    private double lastDamageTime;

    protected override void OnStart()
    {
        lastDamageTime = Clock.Time;
        OnCollision += Burn;
    }

    protected override void OnDestroy() => OnCollision -= Burn;

    private void Burn(int collisionCount, IReadOnlyList<ParticleHit> collisionEvents)
    {
        for (int i = 0; i < collisionCount; i++)
        {
            if (Clock.Time - lastDamageTime <= playerDamageCooldown)
                return;
            if (collisionEvents[i].Collider.Object.GetInParents<PlayerBody>() is not { } player)
                continue;
            lastDamageTime = Clock.Time;
            player.Damage(mawBossTentacle, DamageTypes.Other, Damage);
        }
    }
}
