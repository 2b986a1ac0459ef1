using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Tests;

public sealed class PreloadTests : IDisposable
{
    private static readonly Template Bolt = new("Bolt", static _ => { });

    private static readonly Template Gunner = new("Gunner", static made => made.Add<GrappleEnemy>().dependentPrefabsToPreload.AddRange([Bolt, Bolt]));

    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private static SpawnWaveData Wave(WaveStyle style, int count, int loops = 0) => new()
    {
        waveStyle = style,
        waveLoops = loops,
        spawnDefinitions = [new SpawnDefinition { entityPrefab = Gunner, spawnCountOverride = count }],
    };

    [Fact]
    public void Who_may_stay_is_counted_until_the_arena_is_cleared()
    {
        var level = new LevelData { spawnWaves = [Wave(WaveStyle.Timed, 3, loops: 2), Wave(WaveStyle.WaitUntilAllClear, 5), Wave(WaveStyle.WaitUntilAllClear, 0)] };
        var counts = LevelPreload.EstimateWavePrefabsToPreload(level);
        Assert.Equal(14, counts[Gunner]);
        Assert.Equal(28, counts[Bolt]);
    }

    [Theory]
    [InlineData(false, false, 600)]
    [InlineData(false, true, 50)]
    [InlineData(true, false, 1)]
    public void Pools_are_filled_up_to_their_limit(bool onlyOne, bool capped, int expected)
    {
        var pools = new PoolingManager { cappedPrefabCounts = { [Gunner] = 50 } };
        var level = new LevelData { spawnWaves = [Wave(WaveStyle.WaitUntilAllClear, 1000)] };
        var steps = LevelPreload.PreloadEnemies(pools, level, onlyOne, capped, performGC: false);
        int frames = 0;
        while (steps.MoveNext())
            frames++;
        Assert.Equal(expected, world.Roots.Count(static root => root.Name.StartsWith("Gunner")));
        Assert.Equal(expected > 50, frames > 1);
    }
}
