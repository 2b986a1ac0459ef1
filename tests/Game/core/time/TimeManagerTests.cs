namespace Vorax.Tests;

public class TimeManagerTests : IDisposable
{
    private const float FrameTime = 1 / 60f;

    private readonly World world = new();
    private readonly List<string> sounds = [];
    private readonly List<bool> pauses = [];

    public TimeManagerTests()
    {
        world.Create("Time").Add<TimeManager>().Object.KeepAcrossScenes();
        world.Sound.Posted += (name, _) => sounds.Add(name);
        TimeManager.OnTimePaused += pauses.Add;
    }

    public void Dispose() => world.Dispose();

    private void Run(float seconds)
    {
        for (int i = 0; i < seconds / FrameTime; i++)
            world.Frame(FrameTime);
    }

    [Theory]
    [InlineData(1, 0.5f, 0.75f)]
    [InlineData(2, 1, 0.75f)]
    [InlineData(0, 0.05f, 0.5f)]
    public void An_altered_scale_comes_in_smoothly_in_real_time(float multiplier, float after, float expected)
    {
        TimeManager.AlterTimeScale(0.5f, stopActiveSlowTime: true, multiplier, silent: false);
        Run(after);
        Assert.Equal(expected, TimeManager.timeScale, 0.03f);
        Run(2);
        Assert.Equal(0.5f, TimeManager.timeScale);
        Assert.Equal(0.5f, world.Clock.Scale);
        Assert.Equal(FrameTime * 0.5f * 0.5f, TimeManager.deltaTime, 1e-6f);
        TimeManager.UndoAlterTimeScale(silent: true, immediate: false);
        Run(1.1f);
        Assert.Equal((1, TimeManager.State.Normal), (TimeManager.timeScale, TimeManager.state));
        Assert.Equal(["UI_Activate_Slow_Motion"], sounds);
    }

    [Fact]
    public void A_pause_in_slow_motion_ends_at_the_normal_scale()
    {
        TimeManager.SetNormalTimeScale(0.8f);
        TimeManager.AlterTimeScale(0.3f, stopActiveSlowTime: true, 1, silent: true);
        Run(0.4f);
        TimeManager.Pause();
        TimeManager.Unpause();
        TimeManager.AlterTimeScale(0.1f, stopActiveSlowTime: true, 1, silent: true);
        Run(0.6f);
        Assert.True(TimeManager.readyToUnpause);
        Assert.Equal(0, world.Clock.Scale);
        TimeManager.SetNormalTimeScale(0.9f);
        Assert.Equal(0, world.Clock.Scale);
        TimeManager.Unpause();
        Run(0.6f);
        Assert.Equal((0.9f, TimeManager.State.Normal), (world.Clock.Scale, TimeManager.state));
        Assert.Equal([true, false], pauses);
    }

    [Fact]
    public void A_new_scene_begins_at_full_speed_whatever_ran_before()
    {
        world.Scenes.Register("Next", () => world.Create("Level"));
        Action[] courses =
        [
            static () => TimeManager.AlterTimeScale(0.2f, true, 1, true),
            static () => TimeManager.UpdateAlteredTimeScale(0.1f),
            static () => TimeManager.SetNormalTimeScale(0.4f),
            TimeManager.Pause,
        ];
        foreach (var course in courses)
        {
            course();
            Run(0.2f);
            world.Scenes.Load("Next");
            Run(1.5f);
            Assert.Equal((1, TimeManager.State.Normal), (world.Clock.Scale, TimeManager.state));
        }
        Assert.Equal([true, false], pauses);
    }

    [Fact]
    public void Online_the_scale_is_told_and_the_clock_left_alone()
    {
        world.Scenes.Register("Hub", () => world.Create("Hub").Add<GameManager>().gameMode = GameManager.GameMode.Freeroam);
        world.Scenes.Register("Menu", () => world.Create("Menu"));
        world.Scenes.Load("Hub");
        Run(0.1f);
        TimeManager.UpdateAlteredTimeScale(0.5f);
        Assert.Equal((0.5f, 1), (TimeManager.timeScale, world.Clock.Scale));
        Assert.Equal(FrameTime * 0.5f, TimeManager.deltaTime, 1e-6f);
        world.Scenes.Load("Menu");
        Run(0.1f);
        TimeManager.UpdateAlteredTimeScale(0.5f);
        Assert.Equal(0.5f, world.Clock.Scale);
    }

    [Theory]
    [InlineData(0.25f, 80)]
    [InlineData(1, 80)]
    [InlineData(2, 160)]
    public void Physics_steps_never_grow_longer(float scale, int stepsPerSecond)
    {
        var counter = world.Create("Counter").Add<StepCounter>();
        TimeManager.UpdateAlteredTimeScale(scale);
        Run(1);
        Assert.Equal(stepsPerSecond, counter.Steps, 1.5);
        Assert.Equal(scale, counter.Seconds, 0.02f);
    }

    private sealed class StepCounter : Component
    {
        public int Steps;
        public float Seconds;

        protected override void OnPhysicsStep()
        {
            Steps++;
            Seconds += Clock.DeltaTime;
        }
    }
}
