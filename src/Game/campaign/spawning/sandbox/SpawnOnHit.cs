namespace Vorax.Campaign;

/// <summary>A target that calls something whenever it is hit.</summary>
public sealed class SpawnOnHit : HitTarget
{
    public SpawnWaveData.SpawnDefinition spawnDefinition = new();
    public float spawnCooldown = 1;

    /// <summary>Tells each change of <see cref="cooldownReady"/>.</summary>
    public readonly AuthoredEvent<bool> onCooldownReady = new();

    public bool cooldownReady
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            onCooldownReady.Raise(value);
        }
    } = true;

    public override void Damage(PlayerEntity? damagingEntity, DamageTypes damageType, float damage, bool silent = false)
    {
        base.Damage(damagingEntity, damageType, damage, silent);
        if (!cooldownReady)
            return;
        SpawnManager.Instance?.SpawnEntities(spawnDefinition);
        StartRoutine(CoolDown());
    }

    private IEnumerator<Wait> CoolDown()
    {
        cooldownReady = false;
        yield return Wait.Seconds(spawnCooldown);
        cooldownReady = true;
    }
}
