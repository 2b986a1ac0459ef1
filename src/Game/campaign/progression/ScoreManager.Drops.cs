namespace Vorax.Campaign;

// What killed enemies leave behind.
public sealed partial class ScoreManager
{
    private const int killsSinceLastHealthDropMax = 50;
    private const float killSinceLastHealthDropBonus = 2;

    /// <summary>Only kills of a player who has no more health than this bring the next health shard nearer.</summary>
    private const float LowHealth = 5;
    private const float LaunchSpeed = 75;

    public float healthShardBaseChance = 0.2f;
    public float easyDifficultyHealthShardChance = 2;
    public float normalDifficultyHealthShardChance = 1;
    public float hardDifficultyHealthShardChance = 0.25f;

    /// <summary>How much a health shard is needed, over the health that the player has or could collect.</summary>
    public Curve healthShardPlayerHealthCurve = Curve.Linear(0, 0, 1, 1);
    public Template? shardPrefab;
    public Template? healthShardPrefab;

    /// <summary>Off in levels without a multiplier.</summary>
    public bool shardsFromEnemies { get; set; } = true;

    /// <summary>Off in lessons that have not come to the multiplier: health falls all the same.</summary>
    public bool multiplierDropsEnabled { get; set; } = true;

    public int killsSinceLastHealthDrop { get; set; }

    /// <summary>A wave may end health drops for the rest of the match.</summary>
    public bool healthDropsEnabled { get; set; } = true;

    /// <summary>Throws out shards where the source is, all or none of them.</summary>
    public void DropShards(GameObject source, int count, float chance)
    {
        if (!shardsFromEnemies || GameManager.Instance is not { isActive: true } match)
            return;
        float luck = World.Random.Value;
        if (count < 1 || chance <= luck)
            return;
        int dropped = 0;
        for (int i = 0; i < count; i++)
            dropped += Drop(source.Position, match) ? 1 : 0;
        if (dropped > 1)
            World.Sound.Post("Player_UI_Multiplier_Drop_Bunch", source);
    }

    private bool Drop(Vector3 place, GameManager match)
    {
        var prefab = shardPrefab;
        if (healthDropsEnabled && match.levelData is { gameMode: not GameManager.GameMode.Survival } && IsHealthDue())
        {
            prefab = healthShardPrefab;
            killsSinceLastHealthDrop = 0;
        }
        // A boss is fought without a multiplier.
        bool isUseless = prefab == shardPrefab && (!multiplierDropsEnabled || match.levelData is { gameMode: GameManager.GameMode.Boss });
        if (prefab is null || isUseless)
            return false;
        var shard = SimplePool.Spawn(prefab, place, Quaternion.Identity);
        shard.Get<ShardPickup>()?.SetInitialVelocity(ShardFlight.DrawDirection(World.Random) * LaunchSpeed);
        return true;
    }

    private bool IsHealthDue()
    {
        float luck = World.Random.Value;
        var registry = EntityManager.Instance;
        float health = registry?.player.OrNone() is { } player ? player.health + registry.healthShardCount : 0;
        float wait = Math.Min(1, killsSinceLastHealthDrop / (float)killsSinceLastHealthDropMax);
        float chance = wait * killSinceLastHealthDropBonus * DifficultyFactor
            * healthShardBaseChance * healthShardPlayerHealthCurve.Evaluate(health);
        return luck <= chance;
    }

    private float DifficultyFactor =>
        LevelSettings.difficulty.Choose(easyDifficultyHealthShardChance, normalDifficultyHealthShardChance, hardDifficultyHealthShardChance);

    private void EntityManager_OnKillReported(
        PlayerEntity? killingEntity, PlayerEntity killedEntity, DamageTypes damageType, float timeScale)
    {
        if (EntityManager.Instance?.player.OrNone() is { health: <= LowHealth })
            killsSinceLastHealthDrop++;
    }
}
