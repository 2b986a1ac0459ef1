using Vorax.Content.Enemies;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Tests;

public sealed class WaveTests : IDisposable
{
    private readonly MatchWorld match = new();
    private readonly List<string> told = [];

    public WaveTests()
    {
        match.Spawner.OnWaveStart += (wave, index) => told.Add($"{wave} {index}");
        match.Spawner.OnSpawnWaveLoopComplete += () => told.Add("again");
    }

    public void Dispose()
    {
        Assert.Equal(0, match.World.Faults);
        match.Dispose();
    }

    private static SpawnDefinition One(Template prefab, float delay = 0, bool leaves = false) =>
        new() { entityPrefab = prefab, delayBeforeEntity = delay, destroyAtEndOfWave = leaves };

    private static SpawnWaveData Wave(WaveStyle style, params SpawnDefinition[] entries) =>
        new() { delayBeforeWave = 0, waveStyle = style, spawnDefinitions = [.. entries] };

    [Fact]
    public void Waves_repeat_and_then_the_list_begins_anew()
    {
        var twice = new SpawnWaveData { delayBeforeWave = 0, waveLoops = 1, waveDuration = 1, spawnDefinitions = [One(MatchWorld.Enemy)] };
        var once = new SpawnWaveData { delayBeforeWave = 0, waveDuration = 1, spawnDefinitions = [One(MatchWorld.Enemy)] };
        match.Spawner.BeginSpawning([twice, once, twice], 0);
        match.Run(5.5f);
        Assert.Equal(["1 0", "2 0", "3 1", "4 0", "5 0", "again"], told[..6]);
    }

    [Fact]
    public void A_timed_wave_waits_for_what_is_left_of_its_time_but_not_for_nobody()
    {
        var wave = new SpawnWaveData { delayBeforeWave = 0, waveDuration = 10, spawnDefinitions = [One(MatchWorld.Enemy, 2), One(MatchWorld.Enemy, 3)] };
        match.Spawner.BeginSpawning([wave], 0);
        match.Run(9.5f);
        Assert.Equal(["1 0"], told);
        match.Run(1);
        Assert.Equal(["1 0", "again", "2 0"], told);
        match.Run(5.2f);
        match.KillAll();
        match.Run(0.2f);
        Assert.Equal("3 0", told[^1]);
    }

    [Fact]
    public void A_wave_to_be_cleared_waits_for_the_last_enemy_and_takes_its_things_along()
    {
        match.Spawner.BeginSpawning([Wave(WaveStyle.WaitUntilEntitiesClear, One(MatchWorld.Enemy), One(MatchWorld.Crate))], 0);
        match.Run(60);
        Assert.Equal(["1 0"], told);
        var crate = match.World.Roots.First(static root => root.Name.StartsWith("Crate"));
        match.KillAll();
        match.Run(0.02f);
        Assert.Equal("2 0", told[^1]);
        match.Spawner.StopSpawning();
        Assert.Single(match.World.Roots, static root => root.Name.StartsWith("Crate") && root.Active);
        Assert.True(crate.Exists());
    }

    [Fact]
    public void What_cannot_be_shot_or_collected_holds_up_no_match_for_ever()
    {
        match.Spawner.BeginSpawning([Wave(WaveStyle.WaitUntilAllClear, One(MatchWorld.Enemy), One(MatchWorld.Crate))], 0);
        match.Run(40);
        match.KillAll();
        match.Run(25);
        Assert.Equal(["1 0"], told);
        match.Run(10);
        Assert.Equal("2 0", told[^1]);
    }

    [Fact]
    public void Tokens_may_take_as_long_as_they_like()
    {
        var token = new Template("Token", static made => made.Add<CollectionTokenPickup>().lifeTime = 0);
        var group = new Template("Tokens", made =>
            made.Add<CollectionLevelSpawner>().collectionWaves.Add(Wave(WaveStyle.Timed, One(token), One(token))));
        match.Spawner.BeginSpawning([Wave(WaveStyle.WaitUntilAllClear, One(group))], 0);
        match.Run(1);
        match.Registry.collectionTokens[0].Collect(match.Spawner.Object);
        match.Run(60);
        Assert.Equal(["1 0"], told);
        match.Registry.collectionTokens[0].Collect(match.Spawner.Object);
        match.Run(0.1f);
        Assert.Equal("2 0", told[^1]);
    }

    [Theory]
    [InlineData(LevelSettings.Difficulty.Easy, 1)]
    [InlineData(LevelSettings.Difficulty.Normal, 2)]
    [InlineData(LevelSettings.Difficulty.Hard, 3)]
    public void A_harder_wave_has_more_in_it_and_an_easier_one_waits_for_none_of_that(LevelSettings.Difficulty difficulty, int enemies)
    {
        LevelSettings.difficulty = difficulty;
        var wave = Wave(
            WaveStyle.WaitUntilEntitiesClear,
            From(LevelSettings.Difficulty.Hard),
            From(LevelSettings.Difficulty.Normal),
            One(MatchWorld.Enemy));
        match.Spawner.BeginSpawning([wave], 0);
        match.Run(0.5f + (enemies - 1) * 2);
        Assert.Equal(enemies, match.Registry.enemies.Count);

        static SpawnDefinition From(LevelSettings.Difficulty least) =>
            new() { entityPrefab = MatchWorld.Enemy, delayBeforeEntity = 2, leastDifficulty = least };
    }

    [Fact]
    public void What_leaves_with_its_wave_neither_holds_it_nor_earns_points()
    {
        match.Spawner.BeginSpawning([Wave(WaveStyle.Timed, One(MatchWorld.Enemy, leaves: true)), Wave(WaveStyle.WaitUntilEntitiesClear, One(MatchWorld.Enemy))], 0);
        match.Run(0.2f);
        Assert.Equal(["1 0", "2 1"], told);
        Assert.Single(match.Registry.enemies);
        Assert.Equal(0, match.Score.points);
    }

    [Fact]
    public void Who_leaves_with_its_wave_is_not_brought_back()
    {
        var friend = SimplePool.Spawn(ZombieGruntTemplate.Template, new Vector3(20, 0, 0), Quaternion.Identity).Get<ZombieGrunt>()!;
        var wave = Wave(WaveStyle.WaitUntilEntitiesClear, One(MatchWorld.Enemy), One(ZombieGruntTemplate.Template, leaves: true));
        match.Spawner.BeginSpawning([wave, Wave(WaveStyle.WaitUntilEntitiesClear, One(MatchWorld.Enemy))], 0);
        match.Run(2);
        match.Registry.enemies.Single(static enemy => enemy is not ZombieGrunt).Kill(null, DamageTypes.Projectile);
        match.Run(8);
        Assert.Equal([friend], match.Registry.enemies.OfType<ZombieGrunt>());
    }

    [Fact]
    public void An_enemy_dearer_than_the_whole_budget_comes_when_it_is_alone()
    {
        match.Registry.cappedEnemies.Add(new CappedEnemy { enemy = MatchWorld.Enemy, cost = 150 });
        match.Registry.capEnemies = EnemyCapStyle.HaltSpawnWave;
        match.Spawner.BeginSpawning([Wave(WaveStyle.WaitUntilEntitiesClear, One(MatchWorld.Enemy), One(MatchWorld.Enemy))], 0);
        match.Run(1);
        Assert.Single(match.Registry.enemies);
        match.KillAll();
        match.Run(1);
        Assert.Single(match.Registry.enemies);
    }

    [Fact]
    public void A_list_that_spawns_nothing_is_given_up_with_one_line()
    {
        var errors = new List<string>();
        void Note(LogLevel level, string text)
        {
            if (level == LogLevel.Error)
                errors.Add(text);
        }
        Log.Written += Note;
        match.Spawner.BeginSpawning([new SpawnWaveData { waveLoops = -1 }], 0);
        match.Run(1);
        Log.Written -= Note;
        Assert.Single(errors);
        Assert.Contains("Going back to the menu", errors[0]);
    }
}
