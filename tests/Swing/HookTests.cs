/*
 * Follows a hook from the shot to its end: biting into a wall, flying into nothing, or losing the
 * point it holds. Each test holds the hook key on a fresh stage, lets time pass and reads the
 * state from the gun, where a null hook means that none is out.
 */
using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Training;
using Vorax.Engine;
using Xunit;

namespace Vorax.Tests.Swing;

public class HookTests
{
    [Theory]
    [InlineData(Layers.Environment, true)]
    [InlineData(Layers.ArenaBounds, false)]
    public void A_hook_shot_into_the_blue_bites_into_walls_but_not_into_the_bounds(int layer, bool holds)
    {
        using var stage = new Stage();
        stage.AddWall(new Vector3(0, 0, 120), layer);
        stage.Keys.Hold(PlayerAction.HookRight);
        // For the bounds the wait runs out without a bite, so the next line decides and not the
        // wait.
        stage.RunUntil(() => stage.Gun.isHooked, 2);
        Assert.Equal(holds, stage.Gun.isHooked);
        stage.Keys.ReleaseAll();
        stage.Run(0.1f);
        Assert.Null(stage.Gun.hook);
    }

    [Fact]
    public void A_hook_that_hits_nothing_comes_back()
    {
        using var stage = new Stage();
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.5f);
        // The hook must be out first, or finding none later would not show that it came back.
        Assert.NotNull(stage.Gun.hook);
        stage.RunUntil(() => stage.Gun.hook is null, 10);
        Assert.Null(stage.Gun.hook);
    }

    [Fact]
    public void A_point_that_is_switched_off_drops_its_hook()
    {
        using var stage = new Stage();
        var point = HookPointTemplate.Template.Create(new Vector3(0, 10, 60)).Get<HookPoint>()!;
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 1);
        Assert.True(point.isHooked);
        // The key stays held, so only the switched-off point can end the hold, and both gun and
        // point must forget it.
        point.isHookActive = false;
        stage.Run(0.05f);
        Assert.False(stage.Gun.isHooked);
        Assert.False(point.isHooked);
    }
}
