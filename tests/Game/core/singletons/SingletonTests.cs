namespace Vorax.Tests;

public class SingletonTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private sealed class Referee : Singleton<Referee>
    {
        public int Initialized;

        protected override void Initialize() => Initialized++;
    }

    private sealed class Host : PerformantSingleton<Host>
    {
        protected override void Initialize() { }
    }

    /// <summary>Wants the referee before the referee was created.</summary>
    private sealed class Early : Component
    {
        public Referee? Found;

        protected override void OnCreate() => Found = Referee.Instance;
    }

    [Fact]
    public void The_first_manager_stays_and_a_second_ones_object_goes()
    {
        var first = world.Create("First").Add<Referee>();
        var copy = world.Create("Copy");
        var second = copy.Add<Referee>();
        Assert.Same(first, Referee.Instance);
        Assert.False(copy.Exists());
        Assert.Equal((1, 0), (first.Initialized, second.Initialized));
    }

    [Fact]
    public void A_manager_that_lives_on_outlasts_the_copy_in_the_next_scene()
    {
        world.Scenes.Register("Level", () => world.Create("Managers").Add<Referee>());
        world.Scenes.Load("Level");
        world.Frame(0.01f);
        var first = Referee.Instance!;
        first.Object.KeepAcrossScenes();
        world.Scenes.Load("Level");
        world.Frame(0.01f);
        Assert.Same(first, Referee.Instance);
        Assert.Equal(1, first.Initialized);
        Assert.Single(world.Roots);
    }

    [Fact]
    public void A_manager_goes_with_its_scene()
    {
        world.Scenes.Register("Level", () => world.Create("Managers").Add<Referee>());
        world.Scenes.Register("Menu", () => world.Create("Menu"));
        world.Scenes.Load("Level");
        world.Frame(0.01f);
        Assert.NotNull(Referee.Instance);
        world.Scenes.Load("Menu");
        world.Frame(0.01f);
        Assert.Null(Referee.Instance);
    }

    [Fact]
    public void Objects_of_one_scene_find_a_manager_that_is_created_after_them()
    {
        Early early = null!;
        world.Scenes.Register("Level", () =>
        {
            early = world.Create("Early").Add<Early>();
            world.Create("Managers").Add<Referee>();
        });
        world.Scenes.Load("Level");
        world.Frame(0.01f);
        Assert.NotNull(early.Found);
        Assert.Same(early.Found, Referee.Instance);
        Assert.Equal(1, early.Found.Initialized);
    }

    [Fact]
    public void Another_world_has_managers_of_its_own()
    {
        world.Create("Managers").Add<Referee>();
        world.Create("Hub").Add<Host>();
        using var other = new World();
        Assert.Null(Referee.Instance);
        Assert.Null(Host.Instance);
    }
}
