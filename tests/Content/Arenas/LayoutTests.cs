using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Engine;
using Xunit;

namespace Vorax.Tests.Arenas;

/// <summary>Whoever moves a tower must not wall in a hook point or the start.</summary>
public class LayoutTests
{
    private const float LongestLeap = 95;

    private static readonly int Solid = Layers.Mask(Layers.Environment);

    public static TheoryData<string> Names => [.. ArenaCatalogue.All.Select(static arena => arena.Name)];

    private static Arena Find(string name) => ArenaCatalogue.All.First(arena => arena.Name == name);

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
        Assert.All(points, point => Assert.True(CountReached(world, point, points) >= 2, $"{point} is a dead end."));
        Assert.True(CountReached(world, arena.Start + new Vector3(0, 1.4f, 0), points) >= 1, "Nothing to begin with.");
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
        const int Tries = 2000;
        using var world = new World();
        Build(world, arena);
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

    private static bool IsTouched(World world, Vector3 place, float radius) =>
        world.Physics.OverlapSphere(place, radius, new Collider[1], Solid) > 0;

    private static int CountReached(World world, Vector3 from, List<Vector3> points)
    {
        int count = 0;
        foreach (var point in points)
        {
            if (point != from && Vector3.Distance(from, point) < LongestLeap && !world.Physics.Linecast(from, point, out _, Solid))
                count++;
        }
        return count;
    }

    private static List<Vector3> Build(World world, Arena arena)
    {
        world.Scenes.Register(arena.Name, arena.Build);
        world.Scenes.Load(arena.Name);
        world.Frame(0.01f);
        var found = new List<HookPoint>();
        world.FindAll(found);
        Assert.True(found.Count > 40);
        return found.ConvertAll(static point => point.Position);
    }
}
