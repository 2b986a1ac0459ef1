namespace Vorax.Places;

/// <summary>Hurts whoever comes into its trigger, and the same one again only after a moment.</summary>
public sealed class DamageTrigger : Component
{
    private const float Cooldown = 1;

    /// <summary>Layers of the bodies that it hurts.</summary>
    public int damageMask;
    public int damage = 1;

    /// <summary>Named as the one who hurt.</summary>
    public PlayerEntity? owner;

    private readonly List<(PlayerEntity Entity, double Until)> recentlyDamagedEntities = [];

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (other.Body?.Object is not { } struck || !damageMask.Contains(struck) || struck.Get<PlayerEntity>() is not { } entity)
            return;
        for (int i = recentlyDamagedEntities.Count - 1; i >= 0; i--)
        {
            if (recentlyDamagedEntities[i].Until <= Clock.Time)
                recentlyDamagedEntities.RemoveAt(i);
            else if (recentlyDamagedEntities[i].Entity == entity)
                return;
        }
        recentlyDamagedEntities.Add((entity, Clock.Time + Cooldown));
        entity.Damage(owner, DamageTypes.Melee, damage);
    }
}
