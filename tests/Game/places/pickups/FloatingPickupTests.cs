using Vorax.Content.Arenas;
using Vorax.Content.Weapons;

namespace Vorax.Tests;

/// <summary>What hangs in the air for whoever flies there.</summary>
public class FloatingPickupTests
{
    [Fact]
    public void Slow_motion_lasts_a_moment()
    {
        using var stage = new TestStage();
        var pickup = Content.Match.Pickups.SlowMotion.Create(stage.Player.Position + new Vector3(0, 0, 40));
        stage.Run(0.2f);
        Assert.Equal(1, TimeManager.timeScale, 2);
        pickup.Position = stage.Player.Position;
        stage.Run(1.5f);
        Assert.Equal(0.2f, TimeManager.timeScale, 2);
        stage.Run(4);
        Assert.Equal(1, TimeManager.timeScale, 2);
    }

    [Fact]
    public void Whoever_takes_a_second_one_has_all_of_its_time()
    {
        using var stage = new TestStage();
        for (int i = 0; i < 2; i++)
        {
            Content.Match.Pickups.SlowMotion.Create(stage.Player.Position);
            stage.Run(2);
        }
        Assert.Equal(0.2f, TimeManager.timeScale, 2);
        stage.Run(3);
        Assert.Equal(1, TimeManager.timeScale, 2);
    }

    [Fact]
    public void Whoever_dashes_through_slow_motion_has_it_after_the_dash()
    {
        using var stage = new TestStage();
        Content.Match.Pickups.SlowMotion.Create(stage.Player.Position + new Vector3(0, 0, 50));
        stage.Player.Blink(stage.Player.Position + new Vector3(0, 0, 100));
        stage.Run(2.5f);
        Assert.Equal(0.2f, TimeManager.timeScale, 2);
        stage.Run(3);
        Assert.Equal(1, TimeManager.timeScale, 2);
    }

    [Fact]
    public void The_end_of_slow_motion_disturbs_no_dash()
    {
        using var stage = new TestStage();
        Content.Match.Pickups.SlowMotion.Create(stage.Player.Position);
        stage.Run(2.8f);
        stage.Player.Blink(stage.Player.Position + new Vector3(0, 0, 150));
        stage.Run(0.7f);
        Assert.True(stage.Player.blinkActive);
        Assert.Equal(0.1f, TimeManager.timeScale, 2);
    }

    [Fact]
    public void A_weapon_waits_at_the_lantern_that_the_one_before_is_leaving()
    {
        using var stage = new TestStage();
        var near = HookPointTemplate.Template.Create(new Vector3(0, 10, 60));
        HookPointTemplate.Template.Create(new Vector3(0, 10, 160));
        SimplePool.Spawn(LaserGunTemplate.Pickup, near.Position, Quaternion.Identity).Get<GunPickup>()!.Leave();
        stage.Run(0.5f);
        var next = SimplePool.Spawn(LaserGunTemplate.Pickup, near.Position, Quaternion.Identity);
        stage.Run(2);
        Assert.Equal(next, near.Get<HookPoint>()!.hookPickup?.Object);
    }

    [Fact]
    public void Health_is_given_once()
    {
        using var stage = new TestStage();
        stage.Player.Damage(null, DamageTypes.Projectile, 5);
        SimplePool.Spawn(Content.Match.Pickups.Health, stage.Player.Position + new Vector3(0, 0, 20), Quaternion.Identity);
        stage.Run(3);
        Assert.Equal(8, stage.Player.health);
    }

    [Fact]
    public void Health_that_comes_too_late_revives_nobody()
    {
        using var stage = new TestStage();
        foreach (var health in (Template[])[Content.Match.Pickups.Health, Content.Match.Pickups.HealthShard])
            SimplePool.Spawn(health, stage.Player.Position + new Vector3(0, 0, 20), Quaternion.Identity);
        stage.Run(0.1f);
        stage.Player.Kill(null, DamageTypes.Projectile);
        stage.Run(3);
        Assert.Equal(0, stage.Player.health);
    }
}
