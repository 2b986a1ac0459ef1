namespace Vorax.Tests;

public class LifeOrderTests
{
    private sealed class Diary : Component
    {
        public static readonly List<string> Lines = [];

        protected override void OnCreate() => Lines.Add("create");

        protected override void OnEnable() => Lines.Add("enable");

        protected override void OnStart() => Lines.Add("start");

        protected override void OnPhysicsStep() => Lines.Add("physics");

        protected override void OnFrame() => Lines.Add("frame");

        protected override void OnLateFrame() => Lines.Add("late");

        protected override void OnDisable() => Lines.Add("disable");

        protected override void OnDestroy() => Lines.Add("destroy");
    }

    [Fact]
    public void A_life_runs_in_order()
    {
        using var world = new World();
        Diary.Lines.Clear();
        var template = new Template("Thing", thing => thing.Add<Diary>());
        var made = template.Create();
        Assert.Equal(["create", "enable"], Diary.Lines);

        world.Frame(1 / 80f);
        made.SetActive(false);
        made.SetActive(true);
        made.Destroy();
        Assert.False(made.Exists());
        world.Frame(0);

        Assert.Equal(
            "create enable start physics frame late disable enable frame late disable destroy",
            string.Join(' ', Diary.Lines));
        Assert.Equal(0, world.Faults);
    }

    [Fact]
    public void A_scene_built_in_slices_comes_alive_as_a_whole()
    {
        using var world = new World();
        var old = world.Create("Old");
        world.Scenes.Register("Next", Build);
        var load = world.Scenes.LoadAsync("Next");
        load.AllowActivation = false;
        for (int i = 0; i < 5; i++)
            world.Frame(0.01f);
        Assert.Equal(SceneLoad.Built, load.Progress);
        Assert.True(old.Active);

        load.AllowActivation = true;
        world.Frame(0.01f);
        Assert.True(load.IsDone);
        Assert.False(old.Exists());
        Assert.Equal(["One", "Two"], world.Roots.Select(r => r.Name));

        IEnumerable<float> Build()
        {
            world.Create("One");
            yield return 0.5f;
            world.Create("Two");
            yield return 1;
        }
    }
}
