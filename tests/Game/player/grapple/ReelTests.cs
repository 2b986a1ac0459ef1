using Vorax.Content.Arenas;
using Vorax.Content.Training;

namespace Vorax.Tests;

public class ReelTests
{
    private const float Step = 1 / 80f;

    [Theory]
    [InlineData(80)]
    [InlineData(90)]
    [InlineData(120)]
    public void A_pull_is_as_strong_at_every_physics_rate(float rate)
    {
        using var stage = new TestStage();
        stage.World.Clock.PhysicsRate = rate;
        HookPointTemplate.Template.Create(new Vector3(0, 150, 12));
        stage.Keys.Turn(0, 85);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 1);
        stage.Keys.Hold(PlayerAction.Pull);
        stage.Run(1);
        Assert.InRange(stage.Gun.upRopeVelocity, 38, 52);
    }

    // The hook rests or leaves along the rope; the player rests. What reaches the player is half the hook's way.
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.2f, 0.1f)]
    [InlineData(-0.2f, 0)]
    public void A_hook_that_leaves_drags_the_player_along(float hookWay, float expected)
    {
        var reel = new RopeReel();
        var hook = new Vector3(0, 0, 50);
        reel.Begin(Vector3.UnitZ, hook, Vector3.Zero);
        var pull = Advance(reel, hook + new Vector3(0, 0, hookWay));
        Assert.Equal(expected, pull.drag.Z, 3);
        Assert.Equal(hookWay == 0 ? 5 : 0, pull.idleSpeed);
    }

    [Fact]
    public void The_jerk_of_a_hook_that_leaves_does_not_turn_the_reel_on()
    {
        var reel = new RopeReel();
        var hook = new Vector3(0, 0, 50);
        reel.Begin(Vector3.UnitZ, hook, Vector3.Zero);
        Advance(reel, hook + new Vector3(0, 0, 0.2f));
        var jerked = new Vector3(0, 0, 30);
        reel.Track(jerked, Step);
        Advance(reel, hook + new Vector3(0, 0, 0.2f), jerked);
        Assert.InRange(reel.upRopeAcceleration, -1, 0);
    }

    [Fact]
    public void Whoever_outruns_the_reel_makes_the_rope_slack_and_the_reel_keeps_up()
    {
        var reel = new RopeReel();
        var hook = new Vector3(0, 0, 50);
        reel.Begin(Vector3.UnitZ, hook, Vector3.Zero);
        var pull = Advance(reel, hook, new Vector3(0, 0, 20));
        Assert.True(pull.isSlack);
        Assert.Equal(20, reel.upRopeVelocity, 2);
        Assert.False(Advance(reel, hook, new Vector3(0, 0, 12)).isSlack);
    }

    [Fact]
    public void The_tighter_and_faster_of_two_ropes_counts_for_both()
    {
        var reel = new RopeReel();
        var hook = new Vector3(0, 0, 50);
        reel.Begin(Vector3.UnitZ, hook, Vector3.Zero);
        var pull = Advance(reel, hook, other: new OtherRope(new Vector3(0.8f, 0, 0.6f), 20, 0.4f));
        Assert.Equal(12, pull.speed, 3);
        Assert.Equal(0.4f, pull.tension, 3);
    }

    [Fact]
    public void Two_ropes_that_pull_against_each_other_do_not_wind_themselves_in()
    {
        var reel = new RopeReel();
        var hook = new Vector3(0, 30, 40);
        reel.Begin(Vector3.Normalize(hook), hook, Vector3.Zero);
        Assert.Equal(5, Advance(reel, hook, other: new OtherRope(new Vector3(0, 0.8f, 0.6f), 0, 0)).idleSpeed, 3);
        Assert.Equal(0, Advance(reel, hook, other: new OtherRope(new Vector3(0, 0.6f, -0.8f), 0, 0)).idleSpeed);
    }

    private static RopePull Advance(RopeReel reel, Vector3 hook, Vector3 velocity = default, OtherRope other = default) => reel.Step(
        new RopeStep { hook = hook, body = Vector3.Zero, velocity = velocity, ropeStart = Vector3.Zero, restingHand = Vector3.Zero },
        new ReelClock(80, Step, Step),
        other);
}
