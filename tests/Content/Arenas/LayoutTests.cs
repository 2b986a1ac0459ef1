using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Zones;

namespace Vorax.Tests;

/// <summary>Whoever moves a tower must not wall in a hook point or the start.</summary>
public class LayoutTests
{
    private const float LongestLeap = 95;

    /// <summary>Where five places share one sky, lanterns hang farther apart.</summary>
    private const float LongestLeapInHub = 150;

    private static readonly int Solid = Layers.Mask(Layers.Environment);

    public static TheoryData<string> Names => [.. ArenaCatalogue.WithHub.Select(static arena => arena.Name)];

    private static float LeapIn(Arena arena) => arena == FiveWorlds.Arena ? LongestLeapInHub : LongestLeap;

    private static Arena Find(string name) => ArenaCatalogue.WithHub.First(arena => arena.Name == name);

    [Theory]
    [MemberData(nameof(Names))]
    public void There_is_room_around_everything_that_players_use(string name)
    {
        using var world = new World();
        var arena = Find(name);
        var points = Build(world, arena);
        Assert.All(points, point => Assert.False(IsTouched(world, point, 4), $"The hook point at {point} is walled in."));
        Assert.All(arena.Respawns, place => Assert.False(IsTouched(world, place, 8), $"{place} is no place to come back to."));
        Assert.True(world.Physics.Raycast(arena.Start + Vector3.UnitY, -Vector3.UnitY, out var ground, 3, Solid));
        Assert.Equal(arena.Start.Y, ground.Point.Y, 0.05f);
        Assert.False(IsTouched(world, arena.Start + new Vector3(0, 1.5f, 0), 1));
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void From_every_hook_point_a_rope_reaches_the_next(string name)
    {
        using var world = new World();
        var arena = Find(name);
        var points = Build(world, arena);
        Assert.All(points, point => Assert.True(arena.Walls.Contains(point), $"{point} lies outside the arena."));
        Assert.All(points, point => Assert.True(CountReached(world, point, points, LeapIn(arena)) >= 2, $"{point} is a dead end."));
        Assert.True(CountReached(world, arena.Start + new Vector3(0, 1.4f, 0), points, LeapIn(arena)) >= 1, "Nothing to begin with.");
    }

    public static TheoryData<string> Levels => [.. Campaign.Select(static level => level.levelName)];

    private static IEnumerable<LevelData> Campaign =>
        ((ZoneData[])[FirstZone.Zone, SecondZone.Zone, ThirdZone.Zone, FourthZone.Zone, FifthZone.Zone]).SelectMany(static zone => zone.levelList);

    /// <summary>Each begins and fights elsewhere in its place.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void A_level_has_room_where_it_begins_and_where_it_fights(string name)
    {
        using var world = new World();
        var level = Campaign.First(level => level.levelName == name);
        var arena = ArenaCatalogue.All.First(arena => string.Equals(arena.Name.Replace(" ", ""), level.levelEnvironment.ToString(), StringComparison.OrdinalIgnoreCase)).For(level);
        var points = Build(world, arena, level.arenaPrefab);
        var eyes = arena.Start + new Vector3(0, 1.4f, 0);
        Assert.False(IsTouched(world, eyes, 1), "Somebody begins within a wall.");
        Assert.True(
            world.FindAny<StartRunway>() is not null || (world.Physics.Raycast(eyes, -Vector3.UnitY, out var ground, 3, Solid) && MathF.Abs(ground.Point.Y - arena.Start.Y) < 0.3f),
            "Nothing to stand on.");
        Assert.True(CountReached(world, eyes, points, LongestLeap) >= 1, "Nothing to begin with.");
        Assert.All(points, point => Assert.False(IsTouched(world, point, 3), $"The hook point at {point} is walled in."));
        Assert.True(arena.Respawns.Count >= 2);
        Assert.InRange(FreeShare(world, arena, 2), 0.95f, 1);
        foreach (var sent in level.spawnWaves.SelectMany(static wave => wave.spawnDefinitions).Where(static sent => sent.entityPrefab!.Build().Get<Spline>() is not null))
            AssertFree(world, sent, arena.SpawnBounds.Center + sent.positionOffset);
    }

    private static void AssertFree(World world, SpawnWaveData.SpawnDefinition sent, Vector3 middle)
    {
        const int Places = 80;
        var spline = sent.entityPrefab!.Build().Get<Spline>()!;
        spline.Object.SetPose(middle, Maths.Euler(sent.rotationOffset));
        spline.Object.Enter();
        for (int i = 0; i <= Places; i++)
        {
            var place = spline.PositionAt(i / (float)Places);
            Assert.False(IsTouched(world, place, 3), $"{sent.entityPrefab.Name} hits something at {place}.");
        }
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Enemies_seldom_appear_within_walls(string name) => Assert.InRange(FreeShare(Find(name), 2), 0.95f, 1);

    [Theory]
    [MemberData(nameof(Names))]
    public void A_boss_has_the_middle_for_himself(string name)
    {
        var level = new LevelData { levelEnvironmentStyle = LevelData.LevelEnvironmentStyles.Open };
        Assert.InRange(FreeShare(Find(name).For(level), 4), 0.98f, 1);
    }

    /// <summary>Of the places where enemies appear.</summary>
    private static float FreeShare(Arena arena, float radius)
    {
        using var world = new World();
        Build(world, arena);
        return FreeShare(world, arena, radius);
    }

    private static float FreeShare(World world, Arena arena, float radius)
    {
        const int Tries = 2000;
        var chance = new Rng(5);
        var (low, high) = (arena.SpawnBounds.Min, arena.SpawnBounds.Max);
        int free = 0;
        for (int i = 0; i < Tries; i++)
        {
            var place = new Vector3(chance.Range(low.X, high.X), chance.Range(low.Y, high.Y), chance.Range(low.Z, high.Z));
            free += IsTouched(world, place, radius) ? 0 : 1;
        }
        return (float)free / Tries;
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Streams_fly_free_and_lanterns_lead_along_them(string name)
    {
        using var world = new World();
        var arena = Find(name);
        var points = Build(world, arena);
        foreach (var path in (SplinePoint[][])[StreamPaths.Arc, StreamPaths.Round, StreamPaths.Spiral, StreamPaths.Ring])
        {
            for (int turn = 0; turn < 360; turn += 90)
                Follow(world, arena, path, turn, points);
        }
    }

    private static void Follow(World world, Arena arena, SplinePoint[] path, int turn, List<Vector3> points)
    {
        const int Places = 60;
        var spline = world.Create("Stream").Add<Spline>();
        spline.Object.SetPose(arena.SpawnBounds.Center, Maths.Euler(0, turn, 0));
        spline.SetPoints(path);
        int alone = 0;
        for (int i = 0; i <= Places; i++)
        {
            var place = spline.PositionAt(i / (float)Places);
            Assert.False(IsTouched(world, place, 3), $"A stream of {path.Length} points, turned by {turn}, hits something at {place}.");
            bool isLed = points.Exists(point => point.Y > place.Y + 5
                && Vector3.Distance(point, place) < LongestLeap && !world.Physics.Linecast(place, point, out _, Solid));
            alone += isLed ? 0 : 1;
        }
        Assert.True(alone <= Places / 4, $"At {alone} of {Places} places of a stream of {path.Length} points, turned by {turn}, there is nothing to swing from.");
    }

    private static bool IsTouched(World world, Vector3 place, float radius) =>
        world.Physics.OverlapSphere(place, radius, new Collider[1], Solid) > 0;

    private static int CountReached(World world, Vector3 from, List<Vector3> points, float leap)
    {
        int count = 0;
        foreach (var point in points)
        {
            if (point != from && Vector3.Distance(from, point) < leap && !world.Physics.Linecast(from, point, out _, Solid))
                count++;
        }
        return count;
    }

    private static List<Vector3> Build(World world, Arena arena, Template? ofLevel = null)
    {
        world.Scenes.Register(arena.Name, arena.Build);
        world.Scenes.Load(arena.Name);
        world.Frame(0.01f);
        using var turn = world.Enter();
        ofLevel?.Create();
        var found = new List<HookPoint>();
        world.FindAll(found);
        Assert.True(found.Count > 40);
        return found.ConvertAll(static point => point.Position);
    }
}
