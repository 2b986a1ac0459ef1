namespace Vorax.Tests;

public sealed class StoryPanelTests : IDisposable
{
    private const float Frame = 0.05f;

    private readonly World world = new();
    private readonly ScriptedActions player = new();
    private readonly Bar bar = new();
    private readonly StoryPanel panel;
    private int ends;

    public StoryPanelTests()
    {
        world.Actions.source = player;
        // Loads no scene: all of this ends in the menu, which is not there.
        var root = new GameObject("Story");
        panel = root.Add<StoryPanel>();
        panel.storySection = StoryProgress.Zone2;
        panel.continueBar = root.Add<LoadingBar>();
        panel.continueBar.fillImage = bar;
        panel.storyPanels = [new() { holdDuration = 3, transitionDuration = 1 }, new() { holdDuration = 3 }];
        panel.onStoryComplete.Add(() => ends++);
    }

    public void Dispose() => world.Dispose();

    private void Run(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds / Frame); i++)
            world.Frame(Frame);
    }

    [Fact]
    public void A_key_must_be_held_for_a_second_and_not_from_before()
    {
        panel.Object.Enter();
        player.Hold(PlayerAction.Fire);
        Run(1.9f);
        Assert.Equal(0, bar.fill);
        Run(0.7f);
        player.ReleaseAll();
        float held = bar.fill;
        Assert.InRange(held, 0.5f, 0.7f);
        Run(0.2f);
        Assert.Equal(0.3f, held - bar.fill, 0.08f);
        player.Hold(PlayerAction.Pause);
        Run(1.1f);
        Assert.Equal((1, StoryProgress.Zone2), (ends, ProgressManager.GetStoryProgress()));
    }

    [Theory]
    [InlineData(StoryProgress.Zone1, StoryProgress.Zone2)]
    [InlineData(StoryProgress.Zone4, StoryProgress.Zone4)]
    public void It_ends_by_itself_once_and_takes_no_progress_away(StoryProgress before, StoryProgress after)
    {
        ProgressManager.SetStoryProgress(before);
        panel.Object.Enter();
        Run(8.8f);
        Assert.Equal(0, ends);
        Run(20);
        Assert.Equal((1, after), (ends, ProgressManager.GetStoryProgress()));
    }

    [Theory]
    [InlineData(0)]   // he looked away while it loaded
    [InlineData(3)]
    public void Time_stands_still_while_nobody_looks_and_runs_again_when_the_scene_is_left(float seen)
    {
        world.Headset.HasFocus = seen > 0;
        panel.Object.Enter();
        Run(seen);
        world.Headset.HasFocus = false;
        Run(30);
        Assert.Equal((0, 0f), (ends, world.Clock.Scale));
        panel.Object.Destroy();
        Run(Frame);
        Assert.Equal(1, world.Clock.Scale);
    }

    [Fact]
    public void Whoever_works_on_a_picture_can_stay_on_it()
    {
        panel.pauseOnStart = true;
        panel.Object.Enter();
        Run(60);
        Assert.Equal(0, ends);
    }

    [Fact]
    public void Parts_of_a_picture_come_from_the_sides_and_grow()
    {
        var root = new GameObject("Picture");
        var image = new GameObject("Image", root) { LocalPosition = new Vector3(1, 2, 3) };
        var group = root.Add<StoryPanelGroup>();
        group.storyPanelElements.Add(new() { transform = image, transition = StoryPanelGroup.StoryPanelElement.Transition.FromRight });
        group.storyPanelElements.Add(new());
        root.Enter();
        Assert.Equal((new Vector3(76, 2, 3), Vector3.Zero), (image.Position, image.LocalScale));
        group.AnimateIn();
        Run(1);
        Assert.Equal((new Vector3(1, 2, 3), Vector3.One), (image.Position, image.LocalScale));
    }

    private sealed class Bar : IFillElement
    {
        public float fill { get; set; }
    }
}
