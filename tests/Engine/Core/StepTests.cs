namespace Vorax.Tests;

/// <summary>Components that remove themselves, their object or their neighbours while a step runs.</summary>
public class StepTests
{
    public sealed class Actor : Component
    {
        public Action<Actor>? Act;
        public int Frames;
        public int LateFrames;
        public int Starts;

        protected override void OnStart() => Starts++;

        protected override void OnFrame()
        {
            Frames++;
            Act?.Invoke(this);
        }

        protected override void OnLateFrame() => LateFrames++;
    }

    public static TheoryData<string, Action<Actor[]>, string> Removals => new()
    {
        // What the second of four does in its frame step; how often each has run after that frame and after the next.
        { "removes itself", a => a[1].Destroy(), "1111 2122" },
        { "switches itself off", a => a[1].Enabled = false, "1111 2122" },
        { "switches its object off", a => a[1].Object.SetActive(false), "1111 2122" },
        { "destroys its object", a => a[1].Object.Destroy(), "1111 2122" },
        { "destroys its object at once", a => a[1].Object.DestroyNow(), "1111 2122" },
        { "destroys the one before", a => a[0].Object.DestroyNow(), "1111 1222" },
        { "destroys the one after", a => a[2].Object.DestroyNow(), "1101 2202" },
        { "switches the last off", a => a[3].Object.SetActive(false), "1110 2220" },
        { "switches the one after off and on", a => Toggle(a[2]), "1101 2212" },
        { "throws", _ => throw new InvalidOperationException("on purpose"), "1111 2222" },
    };

    private static void Toggle(Component one)
    {
        one.Object.SetActive(false);
        one.Object.SetActive(true);
    }

    [Theory]
    [MemberData(nameof(Removals))]
    public void Who_is_left_runs_once_a_frame(string what, Action<Actor[]> act, string expected)
    {
        using var world = new World();
        var actors = Enumerable.Range(0, 4).Select(i => world.Create($"Actor {i}").Add<Actor>()).ToArray();
        world.Frame(0.01f);
        foreach (var actor in actors)
            actor.Frames = 0;
        actors[1].Act = me =>
        {
            me.Act = null;
            act(actors);
        };
        world.Frame(0.01f);
        string first = Count();
        world.Frame(0.01f);
        Assert.Equal($"{what}: {expected}", $"{what}: {first} {Count()}");
        Assert.All(actors, a => Assert.Equal(1, a.Starts));

        string Count() => string.Concat(actors.Select(a => a.Frames));
    }

    [Fact]
    public void Who_is_made_in_a_step_starts_before_its_own_first_step()
    {
        using var world = new World();
        Actor? made = null;
        world.Create("Maker").Add<Actor>().Act = _ => made ??= world.Create("Made").Add<Actor>();
        world.Frame(0.01f);
        Assert.Equal((0, 0, 0), (made!.Starts, made.Frames, made.LateFrames));
        world.Frame(0.01f);
        Assert.Equal((1, 1, 1), (made.Starts, made.Frames, made.LateFrames));
    }

    [Fact]
    public void Slow_motion_keeps_the_number_of_physics_steps()
    {
        using var world = new World();
        int steps = 0;
        double covered = 0;
        var counter = world.Create("Counter").Add<StepCounter>();
        counter.Stepped = () =>
        {
            steps++;
            covered += world.Clock.DeltaTime;
        };
        foreach (var (scale, expectedSteps, expectedTime) in new[] { (1f, 80, 1f), (0.25f, 80, 0.25f), (0f, 0, 0f) })
        {
            world.Clock.Scale = scale;
            (steps, covered) = (0, 0);
            for (int i = 0; i < 50; i++)
                world.Frame(0.02f);
            Assert.Equal(expectedSteps, steps);
            Assert.Equal(expectedTime, covered, 3);
        }
    }

    private sealed class StepCounter : Component
    {
        public Action? Stepped;

        protected override void OnPhysicsStep() => Stepped?.Invoke();
    }
}
