namespace Vorax.Tests;

public class SceneTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private sealed class Door : Component
    {
        public static string Target = "";

        protected override void OnCreate() => World.Scenes.LoadAsync(Target);
    }

    [Fact]
    public void A_scene_may_ask_for_the_next_one_while_it_comes_up()
    {
        Door.Target = "Menu";
        world.Scenes.Register("Boot", () => world.Create("Door").Add<Door>());
        world.Scenes.Register("Menu", () => world.Create("Menu"));
        var boot = world.Scenes.LoadAsync("Boot");
        RunFrames(10);
        Assert.Equal("Menu", world.Scenes.ActiveName);
        Assert.Equal(["Menu"], world.Roots.Select(r => r.Name));
        Assert.True(boot.IsDone);
        Assert.Null(boot.Error);
    }

    [Fact]
    public void Marked_objects_live_on_and_hear_of_the_change()
    {
        List<string> news = [];
        world.Scenes.ActiveChanged += (from, to) => news.Add($"{from}>{to}");
        world.Scenes.Loaded += name => news.Add($"{name} with {world.Roots.Count}");
        world.Scenes.Register("One", () => world.Create("Level"));
        world.Scenes.Register("Two", () => world.Create("Level"));
        var rig = new GameObject("Rig", world.Create("Shelf"));
        rig.KeepAcrossScenes();
        world.Scenes.Load("One");
        world.Frame(0.01f);
        world.Scenes.Load("Two");
        world.Frame(0.01f);
        Assert.Equal([">One", "One with 2", "One>Two", "Two with 2"], news);
        Assert.True(rig.Exists() && rig.Active);
    }

    [Fact]
    public void A_listener_that_fails_keeps_no_scene_and_no_other_listener_away()
    {
        List<string> news = [];
        world.Scenes.ActiveChanged += (_, _) => throw new InvalidOperationException("on purpose");
        world.Scenes.Loaded += _ => throw new InvalidOperationException("on purpose");
        world.Scenes.Loaded += news.Add;
        world.Quitting += () => throw new InvalidOperationException("on purpose");
        world.Quitting += () => news.Add("quitting");
        world.Scenes.Register("Level", () => world.Create("Level"));
        world.Scenes.Load("Level");
        world.Frame(0.01f);
        world.Quit();
        Assert.True(world.Roots.Single().Active);
        Assert.Equal(["Level", "quitting"], news);
        Assert.Equal(3, world.Faults);
    }

    [Fact]
    public void A_scene_that_cannot_be_built_leaves_the_old_one()
    {
        world.Scenes.Register("Good", () => world.Create("Level"));
        world.Scenes.Register("Bad", () =>
        {
            world.Create("Half");
            throw new InvalidOperationException("on purpose");
        });
        world.Scenes.Load("Good");
        RunFrames(2);
        foreach (string name in new[] { "Bad", "Unknown" })
        {
            var load = world.Scenes.LoadAsync(name);
            RunFrames(3);
            Assert.True(load.IsDone);
            Assert.NotNull(load.Error);
        }
        Assert.Equal("Good", world.Scenes.ActiveName);
        Assert.Equal(["Level"], world.Roots.Select(r => r.Name));
    }

    [Fact]
    public void After_hours_of_play_a_new_scene_still_counts_in_fine_steps()
    {
        const int Hours = 5;
        for (float second = 0; second < Hours * 3600; second += Clock.LongestFrame)
            world.Frame(Clock.LongestFrame);
        world.Scenes.Register("Next", () => { });
        world.Scenes.Load("Next");
        world.Frame(0.001f);
        Assert.Equal(0, world.Clock.TimeSinceSceneLoad);
        world.Clock.Scale = 0.5f;
        world.Frame(0.001f);
        Assert.Equal(0.0005f, world.Clock.TimeSinceSceneLoad, 6);
        Assert.Equal(0.001f, world.Clock.UnscaledTimeSinceSceneLoad, 6);
    }

    [Fact]
    public void Only_the_last_of_two_loads_comes_up()
    {
        world.Scenes.Register("First", () => world.Create("First"));
        world.Scenes.Register("Second", () => world.Create("Second"));
        var first = world.Scenes.LoadAsync("First");
        world.Frame(0.01f);
        world.Scenes.LoadAsync("Second");
        RunFrames(5);
        Assert.True(first is { IsDone: true, Error: not null });
        Assert.Equal(["Second"], world.Roots.Select(r => r.Name));
    }

    private void RunFrames(int count)
    {
        for (int i = 0; i < count; i++)
            world.Frame(0.01f);
    }
}
