namespace Vorax.Tests;

public sealed class AchievementTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> told = [];

    public void Dispose() => world.Dispose();

    private AchievementManager Begin(params AchievementBase[] achievements)
    {
        foreach (string scene in new[] { "First", "Second" })
            world.Scenes.Register(scene, static () => World.Current.Create("Match").Add<EntityManager>().Object.Add<ScoreManager>());
        world.Scenes.Load("First");
        world.Frame(0.02f);
        var systems = world.Create("Systems");
        systems.KeepAcrossScenes();
        systems.Add<PlatformManager>();
        var manager = systems.Add<AchievementManager>();
        manager.Add(achievements);
        manager.OnAchievementUnlocked += achievement => told.Add(achievement.apiName);
        world.Frame(0.02f);
        return manager;
    }

    private void GoOn(string scene)
    {
        world.Scenes.Load(scene);
        for (int i = 0; i < 5; i++)
            world.Frame(0.02f);
    }

    private static void Kill<T>(int count) where T : PlayerEntity, new()
    {
        for (int i = 0; i < count; i++)
            EntityManager.Instance!.ReportKill(null, World.Current.Create("Enemy").Add<T>(), DamageTypes.Projectile);
    }

    [Fact]
    public void Kills_and_shards_count_on_in_the_next_scene_and_are_told_once()
    {
        Begin(new EnemiesKilled(typeof(GrappleEnemy), "Beast", 5), new ShardsCollection(4));
        Kill<GrappleEnemy>(3);
        ScoreManager.Instance!.AddShard();
        GoOn("Second");
        Kill<Subclass>(4);
        Assert.Empty(told);
        Kill<GrappleEnemy>(4);
        for (int i = 0; i < 5; i++)
            ScoreManager.Instance!.AddShard();
        Assert.Equal(["Beast_Destroy_5", "Shards_Collection_4"], told);
    }

    [Fact]
    public void The_benchmark_earns_nothing()
    {
        Begin(new EnemiesKilled(typeof(GrappleEnemy), "Beast", 2));
        world.Create("Benchmark").Add<BenchmarkManager>().RunBenchmark();
        Kill<GrappleEnemy>(3);
        GoOn("Second");
        Assert.Empty(told);
    }

    private sealed class Subclass : GrappleEnemy;
}
