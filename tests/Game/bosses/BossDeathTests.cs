namespace Vorax.Tests;

public sealed class BossDeathTests : IDisposable
{
    private static readonly Template Blast = new("Blast", static _ => { });

    private static readonly Template Death = new("Death", static root =>
    {
        var death = root.Add<LaserBossDeathExplosion>();
        (death.explosionPrefab, death.explosionCount, death.explosionDelay) = (Blast, 5, 0.1f);
        root.Add<Animator>().Base.State("Death", new Clip(1).Call(0.1f, death.SpawnExplosions).CallAtEnd(death.CompleteSequence));
    });

    private readonly TestArena arena = new();

    public void Dispose()
    {
        Assert.Equal(0, arena.World.Faults);
        arena.Dispose();
    }

    [Fact]
    public void A_scene_that_is_played_again_tells_only_the_boss_that_dies_now()
    {
        int first = 0;
        int second = 0;
        TestArena.Spawn<BossDeathExplosion>(Death).OnSequenceComplete += () => first++;
        arena.Run(1.2f);
        TestArena.Spawn<BossDeathExplosion>(Death).OnSequenceComplete += () => second++;
        arena.Run(1.2f);
        Assert.Equal((1, 1), (first, second));
        Assert.Equal(10, arena.World.Roots.Count(static root => root.Name.StartsWith("Blast", StringComparison.Ordinal)));
    }
}
