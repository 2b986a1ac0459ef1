namespace Vorax.Tests;

/// <summary>Children that leave, or send others away, while their family comes to life, goes to sleep or ends.</summary>
public class FamilyTests
{
    public sealed class Child : Component
    {
        public Action? Created;
        public Action? Disabled;
        public Action? Destroyed;
        public int Creations;
        public int Enablings;
        public int Ends;

        protected override void OnCreate()
        {
            Creations++;
            Created?.Invoke();
        }

        protected override void OnEnable() => Enablings++;

        protected override void OnDisable()
        {
            Enablings--;
            Disabled?.Invoke();
        }

        protected override void OnDestroy()
        {
            Ends++;
            Destroyed?.Invoke();
        }
    }

    public static TheoryData<string, Action<Child[]>> Troubles => new()
    {
        { "none", _ => { } },
        { "one leaves as it is created", all => all[1].Created = () => Leave(all[1]) },
        { "one sends the next away as it is created", all => all[1].Created = () => Leave(all[2]) },
        { "one leaves as it falls asleep", all => all[1].Disabled = () => Leave(all[1]) },
        { "one sends the first away as it falls asleep", all => all[1].Disabled = () => Leave(all[0]) },
        { "one refuses to sleep", all => all[1].Disabled = () => all[1].Object.SetActive(true) },
        { "the last takes all others along", all => all[3].Destroyed = () => EndAll(all[..3]) },
        { "the first takes all others along", all => all[0].Destroyed = () => EndAll(all[1..]) },
    };

    private static void Leave(Component child) => child.Object.SetParent(null);

    private static void EndAll(Child[] some) => Array.ForEach(some, static child => child.Object.DestroyNow());

    [Theory]
    [MemberData(nameof(Troubles))]
    public void Everybody_lives_one_whole_life(string what, Action<Child[]> cause)
    {
        using var world = new World();
        var parent = new GameObject("Parent");
        var children = Enumerable.Range(0, 4).Select(i => new GameObject($"Child {i}", parent).Add<Child>()).ToArray();
        cause(children);
        parent.Enter();
        Check("in the world");
        Assert.All(children, child => Assert.True(child.ActiveAndEnabled, what));
        parent.SetActive(false);
        Check("asleep");
        parent.SetActive(true);
        Check("awake again");
        parent.DestroyNow();
        foreach (var child in children)
            child.Object.DestroyNow();
        Check("gone");
        Assert.All(children, child => Assert.Equal((what, 1, false), (what, child.Ends, child.Object.Active)));
        Assert.Equal(0, world.Faults);

        void Check(string when) => Assert.All(children, child =>
        {
            bool lives = child.Object.Active;
            bool belongsHere = child.Object.Parent != parent || !lives || parent.Active;
            Assert.Equal(
                ($"{what}, {when}", 1, lives, lives ? 1 : 0, true),
                ($"{what}, {when}", child.Creations, child.ActiveAndEnabled, child.Enablings, belongsHere));
        });
    }

    [Fact]
    public void The_end_of_a_world_may_begin_anywhere()
    {
        var world = new World();
        var children = Enumerable.Range(0, 3).Select(_ => world.Create("Root").Add<Child>()).ToArray();
        foreach (var child in children)
            child.Destroyed = () => EndAll(children);
        world.Dispose();
        Assert.All(children, static child => Assert.Equal(1, child.Ends));
    }

    [Fact]
    public void The_dying_leave_nothing_to_be_done()
    {
        using var world = new World();
        int done = 0;
        foreach (bool isWhole in new[] { true, false })
        {
            var child = world.Create("Child").Add<Child>();
            child.Disabled = child.Destroyed = () =>
            {
                child.CallLater(() => done++, 0.1f);
                child.StartRoutine(Work());
            };
            EngineObject ending = isWhole ? child.Object : child;
            ending.Destroy();
        }
        world.Frame(0.02f);
        done = 0;
        for (int i = 0; i < 20; i++)
            world.Frame(0.02f);
        Assert.Equal(0, done);

        IEnumerator<Wait> Work()
        {
            for (; ; done++)
                yield return Wait.Frame;
        }
    }
}
