using Vorax.Content.Arenas;

namespace Vorax.Tests;

public class RailgunTests
{
    [Fact]
    public void It_gathers_no_longer_than_the_trigger_is_held_also_where_its_hand_has_thrown_a_hook()
    {
        using var stage = new TestStage();
        HookPointTemplate.Template.Create(new Vector3(0, 10, 60));
        var hand = stage.Player.handRight;
        hand.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.Railgun, silent: true));
        stage.Run(0.5f);
        var gun = Assert.IsType<Railgun>(stage.Gun);
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(0.5f);
        Assert.True(gun.isCharging);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.3f);
        stage.Keys.Release(PlayerAction.FireRight);
        stage.Run(0.3f);
        Assert.False(gun.isCharging);
    }
}
