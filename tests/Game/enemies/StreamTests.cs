using Vorax.Content.Enemies;

namespace Vorax.Tests;

public sealed class StreamTests : IDisposable
{
    private static readonly SplinePoint[] Line = [new Vector3(0, 0, 0), new Vector3(0, 0, 200)];

    private static readonly Template Short = StreamTemplates.Make(
        "Test stream", Line, TracerTemplates.Tracer, TracerTemplates.Explosive, count: 12);

    private readonly TestArena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void Whoever_is_not_shot_comes_out_at_the_other_end()
    {
        var stream = TestArena.Spawn<VoraxEnemy>(Short);
        int through = 0;
        bool isComplete = false;
        stream.OnVoraxComplete += () => isComplete = true;
        arena.Run(1);
        foreach (var unit in stream.activeVoraxUnits)
        {
            unit.OnPathComplete += gone =>
            {
                through++;
                Assert.True(Vector3.Distance(gone.Position, new Vector3(0, 0, 200)) < 15);
            };
        }
        int seen = stream.voraxUnitsActive;
        arena.Run(9);
        Assert.True(seen > 2);
        Assert.Equal(seen, through);
        Assert.True(isComplete);
        Assert.Empty(arena.Registry.enemies);
        Assert.Equal(0, arena.Score.completeKills);
        Assert.Equal(0, arena.World.Faults);
    }

    [Fact]
    public void All_of_them_shot_is_a_complete_kill_and_pays_once()
    {
        var stream = TestArena.Spawn<VoraxEnemy>(Short);
        arena.Run(2.5f);
        Assert.Equal(12, stream.voraxUnitsActive);
        long units = stream.activeVoraxUnits.Sum(static unit => unit.points);
        foreach (var unit in stream.activeVoraxUnits.ToList())
            unit.Kill(null, DamageTypes.Projectile);
        Assert.Equal(units + stream.points, arena.Score.enemyPoints);
        Assert.Equal(1, arena.Score.completeKills);
        Assert.False(stream.Kill(null, DamageTypes.Other, earnPoints: true));
    }

    /// <summary>As in the hub, where each counts his own.</summary>
    [Fact]
    public void Where_nobody_keeps_the_score_a_stream_shows_its_own_points()
    {
        arena.Score.Object.Destroy();
        arena.Run(0.1f);
        var stream = TestArena.Spawn<VoraxEnemy>(Short);
        arena.Run(2.5f);
        foreach (var unit in stream.activeVoraxUnits.ToList())
            unit.Kill(null, DamageTypes.Projectile);
        Assert.Contains(FindShown(), effect => effect.points == stream.points);

        List<EnemyDeath> FindShown()
        {
            var shown = new List<EnemyDeath>();
            arena.World.FindAll(shown);
            return shown;
        }
    }

    [Fact]
    public void Who_ends_a_stream_takes_its_units_along_and_earns_nothing()
    {
        var stream = TestArena.Spawn<VoraxEnemy>(Short);
        arena.Run(1);
        stream.activeVoraxUnits.First().Kill(null, DamageTypes.Projectile);
        long before = arena.Score.enemyPoints;
        Assert.True(stream.Kill(null, DamageTypes.Other, earnPoints: true));
        arena.Run(3);
        Assert.Empty(arena.Registry.enemies);
        Assert.Equal(before, arena.Score.enemyPoints);
        Assert.Equal(0, arena.Score.completeKills);
    }

    [Fact]
    public void On_a_closed_path_they_fly_until_their_time_is_over()
    {
        var loop = StreamTemplates.Make("Test ring", StreamPaths.Ring, TracerTemplates.Tracer, explosive: null, count: 4, isClosed: true);
        var stream = TestArena.Spawn<VoraxEnemy>(loop);
        arena.Run(25);
        Assert.Equal(4, stream.voraxUnitsActive);
        Assert.All(stream.activeVoraxUnits, static unit => Assert.True(unit.pathRider!.pathPosition > 1));
        arena.Run(20);
        Assert.Empty(arena.Registry.enemies);
    }

    [Fact]
    public void Placed_all_at_once_they_are_spread_along_the_path()
    {
        var stream = TestArena.Spawn<VoraxEnemy>(Short);
        stream.SpawnUnits(force: true, prewarm: true);
        arena.Run(0.6f);
        var places = stream.activeVoraxUnits.Select(static unit => unit.Position.Z).Order().ToList();
        Assert.InRange(places.Count, 11, 12);
        Assert.InRange(places[0], 0, 40);
        Assert.InRange(places[^1], 160, 220);
    }

    [Fact]
    public void A_carrier_leaves_as_soon_as_somebody_draws_its_token_in()
    {
        var carrier = TestArena.Spawn<VoraxCollectionToken>(TracerTemplates.Carrier, new Vector3(0, 0, 50));
        var token = carrier.collectionToken!;
        Assert.Equal(carrier.Position, token.Position);
        token.AttractCollect(arena.World.Create("Collector"));
        Assert.False(carrier.Object.Active);
        Assert.True(token.Object.Active);
        Assert.Null(token.Object.Parent);

        carrier = TestArena.Spawn<VoraxCollectionToken>(TracerTemplates.Carrier);
        token = carrier.collectionToken!;
        carrier.Despawn(silent: true);
        Assert.False(token.Object.Active);
        Assert.Equal(0, arena.World.Faults);
    }
}
