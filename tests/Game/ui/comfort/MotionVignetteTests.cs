namespace Vorax.Tests;

public class MotionVignetteTests
{
    [Fact]
    public void Any_hit_reddens_the_edges_for_a_moment_also_for_those_who_want_no_vignette()
    {
        using var stage = new TestStage();
        var screen = stage.World.Drawing.Screen;
        stage.Run(0.5f);
        Assert.Equal(0, screen.Edge.A);
        stage.Player.Damage(null, DamageTypes.Other, 0.5f);
        stage.Run(0.1f);
        Assert.True(screen.Edge.R > 0.4f && screen.Edge.A > 0.3f, $"{screen.Edge}");
        Assert.Equal(0.6f, screen.EdgeCoverage);

        // A second one starts it anew.
        stage.Run(0.3f);
        stage.Player.DamageSteadily(null, DamageTypes.Other, 0.5f);
        stage.Run(0.4f);
        Assert.True(screen.Edge.A > 0);
        stage.Run(0.25f);
        Assert.Equal(0, screen.Edge.A);
    }

    [Fact]
    public void What_a_settings_screen_shows_of_it_ends_with_the_scene()
    {
        using var stage = new TestStage();
        stage.World.Scenes.Register("Menu", static () => { });
        stage.World.Shared<ForcedVignette>().amount = 1;
        stage.Run(0.1f);
        Assert.True(stage.World.Drawing.Screen.Edge.A > 0.9f);
        stage.World.Scenes.Load("Menu");
        stage.Run(0.1f);
        Assert.Equal(0, stage.World.Drawing.Screen.Edge.A);
    }

    [Theory]
    [InlineData(0, 0.1f)]
    [InlineData(1, 0.6f)]
    public void It_closes_in_as_far_as_the_player_wants_while_he_turns(float intensity, float coverage)
    {
        using var stage = new TestStage();
        var screen = stage.World.Drawing.Screen;
        var vignette = stage.World.FindAny<MotionVignette>()!;
        (vignette.motionVignetteEnabled, vignette.motionVignetteIntensity, vignette.vignetteColor) = (true, intensity, new Color(0, 0, 1));
        for (int i = 0; i < 30; i++)
        {
            stage.Keys.Turn(5, 0);
            stage.Run(1 / 60f);
        }
        Assert.True(screen.Edge is { B: 1, A: > 0.5f }, $"{screen.Edge}");
        Assert.Equal(coverage, screen.EdgeCoverage, 0.001f);
    }
}
