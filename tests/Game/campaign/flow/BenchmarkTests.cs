namespace Vorax.Tests;

public class BenchmarkTests
{
    [Fact]
    public void Without_levels_the_program_ends_with_a_failure()
    {
        using var world = new World();
        world.Create("Benchmark").Add<BenchmarkManager>().RunBenchmark();
        Assert.True(world.IsQuitting);
        Assert.NotNull(world.Failure);
    }

    [Fact]
    public void Enemies_without_points_are_spared()
    {
        using var match = new MatchWorld();
        var benchmark = match.World.Create("Benchmark").Add<BenchmarkManager>();
        var worthless = SimplePool.Spawn(MatchWorld.Enemy)!.Get<GrappleEnemy>()!;
        match.Run(1);
        Assert.Same(worthless, benchmark.GetEnemyTarget());
        worthless.points = -1;
        Assert.Null(benchmark.GetEnemyTarget());
    }
}
