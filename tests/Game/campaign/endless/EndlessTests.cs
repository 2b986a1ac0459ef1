using static Vorax.Entities.PlayerEntity;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Tests;

public sealed class EndlessTests : IDisposable
{
    private static readonly Template Shard = new("Shard", static _ => { });

    private readonly World world = new();
    private readonly EndlessLevelData blocks = new() { shardPrefab = Shard, healthShardPrefab = Shard };

    public EndlessTests()
    {
        foreach (var type in new[] { PlayerEntityType.Elite, PlayerEntityType.Zombie, PlayerEntityType.Mine, PlayerEntityType.Zoid, PlayerEntityType.Stinger })
        {
            blocks.entityTypeDefinitions[type] = new();
            blocks.spawnDefinitions.Add(Group(type, cost: 4));
            blocks.spawnDefinitions.Add(Group(type, cost: 9, least: 5));
        }
        foreach (var place in new[] { LevelData.LevelEnvironments.OilRig, LevelData.LevelEnvironments.City })
            blocks.levelDefinitions.Add(new EndlessLevelDefinition { levelEnvironment = place, levelLayouts = [new()] });
        foreach (var weapon in new[] { PlayerHand.HandObjects.LaserGun, PlayerHand.HandObjects.ChargeUpGun, PlayerHand.HandObjects.LightningGun })
            blocks.weaponTypeDefinitions.Add(new(weapon, new SpawnDefinition()));
        foreach (var style in Enum.GetValues<EndlessLevelData.BonusWaveStyles>())
            blocks.bonusWaveWeights.Add(new(style));
    }

    public void Dispose() => world.Dispose();

    private static EndlessSpawnDefinition Group(PlayerEntityType type, int cost, int least = -1) => new()
    {
        entityTypeOverride = type, difficultyCost = cost, minimumDifficulty = least, spawnDefinition = new SpawnDefinition { spawnCountOverride = cost },
    };

    private static IEnumerable<object> Describe(LevelData level) => level.spawnWaves
        .SelectMany(static wave => wave.spawnDefinitions.Select(static spawn => (object)spawn.spawnCountOverride).Prepend(wave.waveDuration))
        .Prepend(level.levelEnvironment);

    [Fact]
    public void A_seed_means_one_level_and_leaves_the_game_its_own_chance()
    {
        ulong before = world.Random.State;
        var level = blocks.GenerateLevelData(seed: 5);
        Assert.Equal(before, world.Random.State);
        world.Random.Seed(99);
        Assert.Equal(Describe(level), Describe(blocks.GenerateLevelData(seed: 5)));
        Assert.NotEqual(Describe(level), Describe(blocks.GenerateLevelData(seed: 6)));
        Assert.Equal("Endless_Level_5", level.levelName);
    }

    [Fact]
    public void A_record_names_place_and_board_and_another_catalogue_another_board()
    {
        var record = new SerializableEndlessLevelData { seed = 3, leaderboardName = "Week" };
        string before = blocks.GenerateLevelData(record).levelName;
        Assert.Equal(before, blocks.GenerateLevelData(record).levelName);
        blocks.spawnDefinitions.Add(Group(PlayerEntityType.Zoid, 1));
        Assert.NotEqual(before, blocks.GenerateLevelData(record).levelName);
        for (int seed = 0; seed < 10; seed++)
        {
            var level = blocks.GenerateLevelData(new SerializableEndlessLevelData
            {
                seed = seed, levelEnvironment = LevelData.LevelEnvironments.City, leaderboardName = "Week",
            });
            Assert.Equal(LevelData.LevelEnvironments.City, level.levelEnvironment);
            Assert.StartsWith("Week_", level.levelName);
        }
    }

    [Fact]
    public void Waves_grow_and_the_last_leads_back_to_the_top()
    {
        for (int seed = 0; seed < 50; seed++)
        {
            var waves = blocks.GenerateLevelData(seed).spawnWaves;
            var last = waves[^1];
            Assert.True(last.disableHealthDrops && last.goToWaveOnWaveCleared > waves.Count / 2 && last.goToWaveOnWaveCleared < waves.Count - 1);
            Assert.InRange(waves.Count(static wave => wave.waveStyle == WaveStyle.WaitUntilEntitiesClear), 14, 14);
            Assert.True(EnemiesIn(waves.Take(4)) * 2 < EnemiesIn(waves.TakeLast(4)));
            // Ten times as much to spend at the end, and nothing of it wasted that a group could be had for.
            Assert.InRange(waves.Max(static wave => wave.spawnDefinitions.Where(static spawn => spawn.entityPrefab is null).Sum(static spawn => spawn.spawnCountOverride)), 97, 100);
        }
    }

    private static int EnemiesIn(IEnumerable<SpawnWaveData> waves) =>
        waves.Sum(static wave => wave.spawnDefinitions.Where(static spawn => spawn.entityPrefab is null).Sum(static spawn => spawn.spawnCountOverride));

    [Fact]
    public void Bonus_waves_offer_only_what_there_is()
    {
        blocks.weaponTypeDefinitions.Clear();
        (blocks.minWeaponTypes, blocks.maxWeaponTypes) = (0, 0);
        blocks.bonusWaveWeights.RemoveAll(static bonus => bonus.bonusWaveStyle == EndlessLevelData.BonusWaveStyles.HealthShard);
        for (int seed = 0; seed < 20; seed++)
        {
            foreach (var wave in blocks.GenerateLevelData(seed).spawnWaves.Where(static wave => wave.spawnDefinitions.Exists(static spawn => spawn.entityPrefab == Shard)))
                Assert.Equal(WaveStyle.WaitUntilAllClear, wave.waveStyle);
        }
    }

    [Fact]
    public void Without_places_there_is_no_level()
    {
        blocks.levelDefinitions.Clear();
        ulong before = world.Random.State;
        Assert.Throws<InvalidOperationException>(() => blocks.GenerateLevelData(seed: 1));
        Assert.Equal(before, world.Random.State);
    }
}
