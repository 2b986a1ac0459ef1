using Vorax.Content.Arenas;

namespace Vorax.Tests;

public class RunwayTests
{
    private static StartRunway Build()
    {
        var root = new GameObject("Runway");
        var runway = root.Add<StartRunway>();
        runway.startPosition = new GameObject("Start", root);
        runway.endPosition = new GameObject("End", root) { LocalPosition = new Vector3(0, 0, 50) };
        runway.hookPointLeft = HookPointTemplate.Template.Create(new Vector3(-7, 2, 40)).Get<HookPoint>()!;
        runway.hookPointRight = HookPointTemplate.Template.Create(new Vector3(7, 2, 40)).Get<HookPoint>()!;
        root.Enter();
        return runway;
    }

    private static void Hook(TestStage stage, PlayerAction hand, HookPoint point)
    {
        var head = stage.Player.hmdTransform;
        var now = Maths.ToEuler(head.Rotation);
        var wanted = Maths.ToEuler(Maths.LookRotation(point.Position - head.Position));
        stage.Keys.Turn(Maths.DeltaAngle(now.Y, wanted.Y), Maths.DeltaAngle(wanted.X, now.X));
        stage.Run(0.1f);
        stage.Keys.Hold(hand);
        stage.RunUntil(() => point.isHooked, 1);
        Assert.True(point.isHooked);
    }

    [Fact]
    public void Pulled_at_both_ropes_it_flings_the_player_and_one_rope_is_not_enough()
    {
        using var stage = new TestStage();
        var player = stage.Player;
        player.StopPlayerImmediate();
        player.Position = Vector3.Zero;
        var runway = Build();
        stage.Run(0.1f);
        Hook(stage, PlayerAction.HookLeft, runway.hookPointLeft);
        stage.Keys.Hold(PlayerAction.Pull);
        stage.Run(1.5f);
        Assert.Equal((false, 0), (player.isStarted, player.Position.Z));

        stage.Keys.Release(PlayerAction.Pull);
        Hook(stage, PlayerAction.HookRight, runway.hookPointRight);
        stage.Run(0.5f);
        Assert.False(player.isStarted);
        stage.Keys.Hold(PlayerAction.Pull);
        stage.Run(1);
        stage.Keys.ReleaseAll();
        stage.RunUntil(() => player.speed > 50, 2);
        Assert.False(player.isStarted);
        stage.RunUntil(() => player.isStarted, 2);
        Assert.True(player.isStarted);
        Assert.Equal(50, player.Position.Z, 2f);
        Assert.Equal(100, player.rigidbody!.Velocity.Z, 3f);
        Assert.True(player.grapplingAllowed);
        Assert.False(player.handLeft.isHooked || player.handRight.isHooked);
    }
}
