using Vorax.Content.Arenas;

namespace Vorax.Tests;

public sealed class FallTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly List<string> sounds = [];

    public FallTests() => stage.World.Sound.Posted += (name, _) => sounds.Add(name);

    public void Dispose()
    {
        GameSettingsManager.phobiaModeActive = false;
        Assert.Equal(0, stage.World.Faults);
        stage.Dispose();
    }

    private float Play(FallingSequenceControllerBase fall)
    {
        double begun = stage.World.Clock.Time;
        var scene = fall.StartRoutine(fall.DoSequence());
        stage.RunUntil(() => !scene.IsRunning, 12);
        return (float)(stage.World.Clock.Time - begun);
    }

    private FallingSequenceControllerBase FallOf(Arena arena)
    {
        var match = new GameObject("Match");
        var fall = arena.Fall(match);
        match.Enter();
        stage.Run(0.1f);
        return fall;
    }

    [Theory]
    [InlineData(false, 2.2f, "Player_UI_Play_Water_Fall")]
    [InlineData(true, 2.7f, "Player_UI_Rig_Fall_No_Shark")]
    public void Under_water_waits_a_shark_unless_somebody_fears_it(bool isAfraid, float seconds, string sound)
    {
        GameSettingsManager.phobiaModeActive = isAfraid;
        var fall = (WaterFallingSequenceController)FallOf(OilRig.Arena);
        Assert.Equal(seconds, Play(fall), 0.3f);
        Assert.Equal(!isAfraid, fall.shark.Object.Active);
        Assert.Contains(sound, sounds);
        Assert.True(stage.World.Drawing.Screen.Fade.A > 0.99f);
        Assert.All(fall.particleSystems, static bubbles => Assert.False(bubbles.Object.Active));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Below_the_clouds_one_falls_on(bool isAfraid)
    {
        GameSettingsManager.phobiaModeActive = isAfraid;
        var fall = (CloudsFallingSequenceController)FallOf(City.Arena);
        Assert.Equal(3.3f, Play(fall), 0.2f);
        Assert.Equal(fall.Position, stage.Player.Position);
        Assert.Equal(!isAfraid, sounds.Contains("Player_UI_Play_Fall_Into_Sky"));
        Assert.False(fall.backgroundAnimator.Enabled || fall.fallingParticles.IsPlaying);
    }

    /// <summary>It begins where the lava is, and does not wait for ever for somebody who lies on something. His eyes stay above it.</summary>
    [Theory]
    [InlineData(10, true, 2.1f)]
    [InlineData(10, false, 4)]
    public void Lava_takes_who_comes_down_to_it(float height, bool falls, float seconds)
    {
        stage.Player.Position = new Vector3(0, height, 0);
        if (falls)
            stage.Player.StartPlayerWithVelocity(new Vector3(0, -120, 0));
        float from = falls ? 0 : height;
        Assert.Equal(seconds, Play(FallOf(Volcano.Arena)), 0.3f);
        Assert.Equal(from - 1.2f, stage.Player.Position.Y, 0.05f);
    }

    [Fact]
    public void Sand_takes_him_where_the_dune_is()
    {
        stage.Player.Position = new Vector3(30, 20, -150);
        stage.Player.StartPlayerWithVelocity(new Vector3(0, -120, 0));
        Play(FallOf(Desert.Arena));
        Assert.Equal(DesertHorizon.Height(new Vector2(30, -150)) - 1.2f, stage.Player.Position.Y, 1);
        Assert.True(stage.Player.Position.Y > 0);
    }
}
