using static Vorax.Campaign.LevelData;

namespace Vorax.Tests;

public class FadeTests : IDisposable
{
    private const float FrameTime = 0.05f;

    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private void Run(float seconds)
    {
        for (int i = 0; i < seconds / FrameTime; i++)
            world.Frame(FrameTime);
    }

    [Fact]
    public void Clearing_begins_with_a_covered_view_in_the_colour_that_covered_it()
    {
        ScreenFade.Instance.FadeOut(Color.Black, 1);
        Run(0.5f);
        Assert.Equal(0.5f, world.Drawing.Screen.Fade.A, 0.06f);
        ScreenFade.Instance.FadeIn(-1);
        Assert.True(world.Drawing.Screen.Fade.A > 0.85f);
        Run(0.6f);
        Assert.Equal(Color.Black.WithAlpha(0), world.Drawing.Screen.Fade);
    }

    [Fact]
    public void Whoever_wants_no_flashes_sees_no_white_screen()
    {
        GameSettingsManager.flashesActive = false;
        ScreenFade.Instance.FadeOut(-1);
        Run(0.6f);
        Assert.True(world.Drawing.Screen.Fade is { A: 1, R: < 0.1f, G: < 0.1f, B: < 0.1f });
    }

    [Theory]
    [InlineData(LevelEnvironments.OilRig, 0.5f)]
    [InlineData(LevelEnvironments.Desert, 0)]
    public void A_transition_calls_back_once_when_the_view_is_covered(LevelEnvironments environment, float after)
    {
        var root = new GameObject("Overlay");
        var overlay = root.Add<ScreenOverlayController>();
        overlay.waterSplashTransition = root.Add<ScreenTransition>();
        root.Enter();
        Run(0.1f);
        int calls = 0;
        overlay.PlayLevelStyleTransitionOut(environment, () => calls++);
        Assert.Equal(after == 0 ? 1 : 0, calls);
        Run(after + 0.1f);
        Assert.Equal(1, calls);
        // What is covered already answers at once.
        overlay.PlayLevelStyleTransitionOut(environment, () => calls++);
        Assert.Equal(2, calls);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0.75f, 0.5f)]
    [InlineData(0.25f, 1.5f)]
    public void Slow_motion_tints_the_view(float timeScale, float expected)
    {
        var systems = new GameObject("Systems");
        systems.Add<TimeManager>();
        var filter = systems.Add<ColorFilter>();
        systems.Enter();
        TimeManager.UpdateAlteredTimeScale(timeScale);
        Assert.Equal(expected, filter.amount, 0.001f);
        filter.SetActiveColorFilter(ColorFilter.ColorFilterChannel.LevelStart, 1);
        TimeManager.UpdateAlteredTimeScale(0.9f);
        Assert.Equal(1, filter.amount);
    }
}
