namespace Vorax.Tests;

public class SimplePoolTests : IDisposable
{
    private readonly World world = new();
    private readonly Template drone = new("Drone", static o => new GameObject("Wing", o).Add<Part>());

    public void Dispose() => world.Dispose();

    private sealed class Part : Component, IPoolable
    {
        public string Calls = "";
        public int LateCalls;

        public void Initialize()
        {
            Assert.True(Object.Active);
            Calls += "i";
            CallLater(() => LateCalls++, 0.1f);
        }

        public void Cleanup() => Calls += "c";

        protected override void OnDisable() => CallLater(() => LateCalls++, 0.1f);

        public void Unload() => Calls += "u";
    }

    private static Part PartOf(GameObject spawned) => spawned.GetInChildren<Part>(includeInactive: true)!;

    [Fact]
    public void The_one_that_waited_longest_is_used_again()
    {
        var first = SimplePool.Spawn(drone);
        var second = SimplePool.Spawn(drone);
        Assert.Equal(("Drone (1)", "Drone (2)"), (first.Name, second.Name));
        SimplePool.Despawn(second);
        SimplePool.Despawn(first);
        SimplePool.Despawn(first);
        Assert.False(first.Active);
        var again = SimplePool.Spawn(drone, new Vector3(1, 2, 3), Quaternion.Identity, out bool isNew);
        Assert.Same(second, again);
        Assert.False(isNew);
        Assert.Equal(new Vector3(1, 2, 3), again.Position);
        Assert.Same(first, SimplePool.Spawn(drone));
        Assert.Equal("Drone (3)", SimplePool.Spawn(drone).Name);
        Assert.Equal("icci", PartOf(first).Calls);
    }

    [Fact]
    public void Calls_for_later_end_with_the_way_back()
    {
        var spawned = SimplePool.Spawn(drone);
        SimplePool.Despawn(spawned);
        for (int i = 0; i < 20; i++)
            world.Frame(0.02f);
        Assert.Equal(0, PartOf(spawned).LateCalls);
    }

    [Fact]
    public void Filling_a_pool_makes_only_what_is_missing_and_touches_no_part()
    {
        SimplePool.Preload(drone, 2);
        SimplePool.Preload(drone, out int made, 5);
        Assert.Equal(3, made);
        for (int i = 0; i < 5; i++)
        {
            var spawned = SimplePool.Spawn(drone, Vector3.Zero, Quaternion.Identity, out bool isNew);
            Assert.False(isNew);
            Assert.Equal("i", PartOf(spawned).Calls);
        }
    }

    [Fact]
    public void An_object_destroyed_from_outside_is_passed_over()
    {
        var lost = SimplePool.Spawn(drone);
        var next = SimplePool.Spawn(drone);
        SimplePool.Despawn(lost);
        SimplePool.Despawn(next);
        lost.Destroy();
        Assert.Same(next, SimplePool.Spawn(drone));
    }

    [Fact]
    public void What_no_pool_made_is_destroyed()
    {
        var placed = world.Create("Placed");
        SimplePool.Despawn(placed);
        Assert.False(placed.Exists());
    }

    [Fact]
    public void An_unloaded_pool_begins_anew()
    {
        var waiting = SimplePool.Spawn(drone);
        var flying = SimplePool.Spawn(drone);
        SimplePool.Despawn(waiting);
        SimplePool.UnloadAll();
        Assert.Equal(("icu", "icu"), (PartOf(waiting).Calls, PartOf(flying).Calls));
        Assert.False(waiting.Exists() || flying.Exists());
        Assert.Equal("Drone (1)", SimplePool.Spawn(drone).Name);
    }

    [Fact]
    public void Objects_that_survive_a_change_of_scenes_return_to_their_pool()
    {
        world.Scenes.Register("Next", () => world.Create("Level"));
        var spawned = SimplePool.Spawn(drone);
        spawned.KeepAcrossScenes();
        world.Frame(0.01f);
        world.Scenes.Load("Next");
        world.Frame(0.01f);
        Assert.False(spawned.Active);
        Assert.Same(spawned, SimplePool.Spawn(drone));
        Assert.Equal("ici", PartOf(spawned).Calls);
    }
}
