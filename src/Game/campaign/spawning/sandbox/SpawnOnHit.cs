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

    /// <summary>Whatever it was in the middle of when it left, it can be hit again.</summary>
    public override void Initialize()
    {
        base.Initialize();
        cooldownReady = true;
    }

    protected override void Suffer(in Blow blow)
    {
        base.Suffer(blow);
        if (!cooldownReady)
            return;
        Ground.home?.SpawnEntities(spawnDefinition);
        StartRoutine(CoolDown());
    }

    private IEnumerator<Wait> CoolDown()
    {
        cooldownReady = false;
        yield return Wait.Seconds(spawnCooldown);
        cooldownReady = true;
    }
}
