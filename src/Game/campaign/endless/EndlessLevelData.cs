using static Vorax.Entities.PlayerEntity;

namespace Vorax.Campaign;

/// <summary>The blocks that endless levels are built from. The same seed builds the same level everywhere.</summary>
public sealed class EndlessLevelData
{
    /// <summary>Levels of difficulty, from 0 on.</summary>
    public const int maxDifficultyLevel = 10;

    /// <summary>Kinds that go for the player. Without one of them nobody would have to fear a wave.</summary>
    public static readonly IReadOnlyList<PlayerEntityType> attackEntityTypes =
    [
        PlayerEntityType.Zoid, PlayerEntityType.Elite, PlayerEntityType.Warhead,
        PlayerEntityType.Twister, PlayerEntityType.Stinger, PlayerEntityType.Scorcher,
    ];

    public enum BonusWaveStyles
    {
        Weapon = 0,
        Shard = 1,
        HealthShard = 2,
        Tracer = 3,
        GoldenTracer = 4,
    }

    public List<EndlessLevelDefinition> levelDefinitions = [];
    public List<EndlessSpawnDefinition> spawnDefinitions = [];

    /// <summary>Kinds that may come. Their order is a part of what a seed means.</summary>
    public OrderedDictionary<PlayerEntityType, EntityTypeDefinition> entityTypeDefinitions = [];

    // An archetype is a set of kinds that come together. Where there is a least and a most, both may be drawn.
    public int minArchtypeCount = 2;
    public int maxArchtypeCount = 4;
    public int minEntityTypesPerArchtype = 2;
    public int maxEntityTypesPerArchtype = 4;
    public int minSpawnWavesPerDifficultyProgression = 3;
    public int startingBudget = 10;
    public int budgetIncreasePerDifficultyLevel = 10;

    /// <summary>After the first pass the level goes on from here, at the top.</summary>
    public int additionalFinalDifficultyLoops = 4;

    public List<WeaponTypeDefinition> weaponTypeDefinitions = [];
    public int minWeaponTypes = 1;
    public int maxWeaponTypes = 3;
    public int minWeaponCountPerBonusWave = 1;
    public int maxWeaponCountPerBonusWave = 3;
    public List<BonusWaveWeight> bonusWaveWeights = [];
    public float midCombatBonusWaveChance = 0.3f;
    public float multiShardSphereChance = 0.5f;
    public int minShardSpheres = 3;
    public int maxShardSpheres = 7;
    public int minHealthShards = 3;
    public int maxHealthShards = 5;
    public Template? shardPrefab;
    public Template? healthShardPrefab;
    public float minTimedWaveDuration = 10;
    public float maxTimedWaveDuration = 20;
    public float midCombatTracerWaveChance = 0.25f;

    /// <summary>Draws from the game's own chance.</summary>
    public LevelData GenerateLevelData(LevelData.LevelEnvironments? levelEnvironmentOverride = null) =>
        new EndlessGeneration(this).Build(levelEnvironmentOverride);

    /// <summary>Leaves the game's own chance as it was.</summary>
    public LevelData GenerateLevelData(int seed, LevelData.LevelEnvironments? levelEnvironmentOverride = null)
    {
        var chance = World.Current.Random;
        ulong before = chance.State;
        chance.Seed(seed);
        try
        {
            var level = GenerateLevelData(levelEnvironmentOverride);
            level.levelName += $"_{seed}";
            return level;
        }
        finally
        {
            chance.State = before;
        }
    }

    /// <summary>Its name, and so that of its board, holds a number for what this version makes of the seed.</summary>
    public LevelData GenerateLevelData(SerializableEndlessLevelData serializableEndlessLevelData)
    {
        var record = serializableEndlessLevelData;
        var level = GenerateLevelData(record.seed, record.randomLevelEnvironment ? null : record.levelEnvironment);
        level.levelName = $"{record.leaderboardName}_{LevelNumber.Of(level)}";
        return level;
    }

    /// <param name="weight">How often the kind is drawn.</param>
    /// <param name="minArchtypeWeight">Its least share among the kinds that it comes with.</param>
    public sealed record EntityTypeDefinition(float weight = 0.5f, float minArchtypeWeight = 0, float maxArchtypeWeight = 1);

    public sealed record WeaponTypeDefinition(PlayerHand.HandObjects weaponType, SpawnWaveData.SpawnDefinition weaponSpawnDefinition);

    public sealed record BonusWaveWeight(BonusWaveStyles bonusWaveStyle, float weight = 0.5f);
}
