namespace Vorax.Tests;

public sealed class PickupTests : IDisposable
{
    private static readonly Template Shard = new("Shard", static made =>
    {
        made.Layer = Layers.Pickup;
        made.Add<Body>().Kinematic = true;
        made.Add<SphereCollider>().IsTrigger = true;
        made.Add<ShardPickup>().attractionLayerMask = Layers.Mask(Layers.Enemy);
    });

    private readonly MatchWorld match = new();

    public void Dispose()
    {
        Assert.Equal(0, match.World.Faults);
        match.Dispose();
    }

    private static ShardPickup Spawn() => SimplePool.Spawn(Shard, new Vector3(0, 50, 0), Quaternion.Identity)!.Get<ShardPickup>()!;

    [Fact]
    public void It_is_gone_after_its_time_and_can_be_used_again()
    {
        var shard = Spawn();
        int gone = 0;
        shard.OnCleanup += _ => gone++;
        match.Run(14.9f);
        Assert.Equal((1, 0), (match.Registry.shards.Count, gone));
        match.Run(0.2f);
        Assert.Equal((0, 1, false), (match.Registry.shards.Count, gone, shard.collected));
        Assert.Same(shard, Spawn());
        match.Run(14.9f);
        Assert.True(shard.isInitialized);
    }

    [Fact]
    public void Whoever_comes_near_gets_it_once()
    {
        var shard = Spawn();
        int deaths = 0;
        shard.onDeath.Add(() => deaths++);
        var collector = new GameObject("Collector") { Layer = Layers.Enemy, LocalPosition = new Vector3(0, 50, 60) };
        collector.Add<Body>().Kinematic = true;
        collector.Add<SphereCollider>();
        collector.Enter();
        match.Run(0.5f);
        Assert.False(shard.isGettingCollected);
        collector.Position = new Vector3(0, 50, 30);
        match.Run(1.2f);
        Assert.Equal((true, 1, 2), (shard.collected, deaths, match.Score.shards));
    }

    [Fact]
    public void Every_award_counts_with_the_multiplier_of_its_moment()
    {
        match.Score.EarnEnemyPoints(100);
        match.Score.shards = 4;
        match.Score.EarnEnemyPoints(100);
        match.Score.pointsFromEnemies = false;
        match.Score.EarnEnemyPoints(100);
        match.Score.EarnLevelPoints(10);
        Assert.Equal((500L, 540L), (match.Score.enemyPoints, match.Score.points));
        match.Score.SetBossPoints(5);
        Assert.Equal(560, match.Score.points);
        match.Score.EarnLevelPoints(10);
        match.Score.SetBossPoints(2);
        Assert.Equal(588, match.Score.points);
    }
}
