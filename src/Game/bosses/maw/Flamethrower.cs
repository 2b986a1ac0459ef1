namespace Vorax.Bosses;

/// <summary>A flame that hurts each player at a steady pace, with however many of its particles it strikes him.</summary>
public sealed class Flamethrower : ParticleSystemCollisionUtility
{
    private const float Damage = 1;

    public float playerDamageCooldown = 0.5f;

    /// <summary>Named as the one who hurt.</summary>
    public MawBossTentacle? mawBossTentacle;

    private readonly Spared spared = new();
    private double began;

    protected override void OnStart()
    {
        began = Clock.Time;
        OnCollision += Burn;
    }

    protected override void OnDestroy() => OnCollision -= Burn;

    private void Burn(int collisionCount, IReadOnlyList<ParticleHit> collisionEvents)
    {
        if (Clock.Time - began <= playerDamageCooldown)
            return;
        for (int i = 0; i < collisionCount; i++)
        {
            if (collisionEvents[i].Collider.Object.GetInParents<PlayerBody>() is { } player && spared.MayHurt(player, Clock.Time, playerDamageCooldown))
                player.Damage(mawBossTentacle, DamageTypes.Other, Damage);
        }
    }
}
