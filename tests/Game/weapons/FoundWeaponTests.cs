using Vorax.Content.Arenas;
using Vorax.Content.Enemies;

namespace Vorax.Tests;

/// <summary>Laser, lightning, missiles, grenades and black holes in the player's hand.</summary>
public sealed class FoundWeaponTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    private T Draw<T>() where T : GrappleGunBase
    {
        var hand = stage.Player.handRight;
        hand.StartRoutine(hand.SetActiveHandObject(Enum.Parse<PlayerHand.HandObjects>(typeof(T).Name), silent: true));
        stage.Player.StopPlayerImmediate();
        stage.Run(0.1f);
        return Assert.IsType<T>(stage.Gun);
    }

    private GrappleEnemy Target(float distance, float health = 1000)
    {
        var eye = stage.Player.hmdTransform;
        var place = eye.Position + eye.Forward * distance;
        var target = SimplePool.Spawn(TrainingTargetTemplate.Template, place, Quaternion.Identity).Get<GrappleEnemy>()!;
        target.killSpherePrefab = null;
        target.Get<Straggler>()!.Enabled = false;
        stage.RunUntil(() => target.isAlive);
        target.health = target.healthMax = health;
        return target;
    }

    private void Pull(float seconds = 0.05f)
    {
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(seconds);
        stage.Keys.Release(PlayerAction.FireRight);
        stage.Run(0.05f);
    }

    /// <summary>Whichever place in the hand it has: also one that was added last.</summary>
    [Theory]
    [InlineData(PlayerHand.HandObjects.LaserGun)]
    [InlineData(PlayerHand.HandObjects.Railgun)]
    public void A_weapon_takes_shape_out_of_light_before_it_is_in_the_hand(PlayerHand.HandObjects weapon)
    {
        var hand = stage.Player.handRight;
        hand.StartRoutine(hand.SetActiveHandObject(weapon, silent: false));
        stage.Run(0.1f);
        Assert.Equal(weapon.ToString(), Assert.Single(hand.weaponSwitchVFX!.weaponObjects, static shape => shape.Active).Name);
    }

    [Theory]
    [InlineData(PlayerHand.HandObjects.MissileLauncher)]
    [InlineData(PlayerHand.HandObjects.GrenadeLauncher)]
    [InlineData(PlayerHand.HandObjects.BlackHoleGun)]
    public void Who_flies_fast_enough_to_ram_spares_what_he_has_just_shot(PlayerHand.HandObjects weapon)
    {
        var hand = stage.Player.handRight;
        hand.StartRoutine(hand.SetActiveHandObject(weapon, silent: true));
        stage.Run(0.1f);
        GameObject? shot = null;
        stage.Gun.OnProjectilesFired += fired => shot = fired[0];
        stage.Player.StartPlayerWithVelocity(new Vector3(0, 10, 65));
        stage.Run(0.1f);
        Assert.True(stage.Player.meleeActive);
        Pull();
        stage.Run(0.3f);
        Assert.True(shot is { Active: true });
    }

    [Fact]
    public void A_laser_burns_out_and_needs_a_new_pull()
    {
        var gun = Draw<LaserGun>();
        var near = Target(30);
        var far = Target(200);
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(0.1f);
        Assert.Equal((990, 990), (near.health, far.health));
        stage.Run(1.2f);
        Assert.False(gun.isShooting);
        float left = near.health;
        stage.Run(1);
        Assert.Equal(left, near.health);
        stage.Keys.Release(PlayerAction.FireRight);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(0.1f);
        Assert.True(gun.isShooting && near.health < left);
    }

    [Fact]
    public void A_trigger_that_the_gun_refuses_costs_no_beam()
    {
        var gun = Draw<LaserGun>();
        gun.projectileSettings.cooldown = 100;
        gun.lastFireTime = stage.World.Clock.Time;
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(1);
        Assert.Equal((10f, 1f), (gun.fireTimeRemaining, gun.storedCharge));
    }

    [Fact]
    public void Lightning_makes_way_for_the_rope_and_for_the_pistol_once_it_is_spent()
    {
        var gun = Draw<LightningGun>();
        var target = Target(30);
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(0.5f);
        Assert.InRange(target.health, 975, 985);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.25f);
        Assert.False(gun.isShooting);
        float spared = target.health;
        stage.Run(0.1f);
        Assert.Equal(spared, target.health);
        stage.Keys.Release(PlayerAction.HookRight);
        stage.RunUntil(() => gun.isShooting);
        Assert.True(gun.isShooting);
        stage.RunUntil(() => stage.Gun is Pistol, atMost: 8);
        Assert.IsType<Pistol>(stage.Gun);
    }

    [Fact]
    public void Lightning_breaks_a_shield_and_then_leaps_on_to_whom_it_guarded()
    {
        Draw<LightningGun>();
        var target = Target(30);
        target.CreateShield(Shields.Bubble);
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(0.5f);
        Assert.Equal((false, true), (target.activeShield is { isAlive: true }, target.health < 1000));
    }

    [Fact]
    public void One_pull_throws_a_grenade_and_the_next_sets_it_off_once()
    {
        var gun = Draw<GrenadeLauncher>();
        var target = Target(30);
        int thrown = 0;
        gun.OnProjectilesFired += fired => thrown += fired.Count;
        Pull();
        stage.Run(0.3f);
        Assert.Equal((1, 1000), (thrown, target.health));
        Pull();
        Assert.Equal((1, 988), (thrown, target.health));
        gun.ammoRemaining = 1;
        stage.Run(0.3f);
        Pull();
        Assert.Equal(0, gun.ammoRemaining);
        stage.Run(1);
        Assert.Same(gun, stage.Gun);
        Pull();
        stage.Run(1.5f);
        Assert.IsType<Pistol>(stage.Gun);
    }

    [Fact]
    public void A_missile_finds_what_its_launcher_had_locked_on_to()
    {
        Draw<MissileLauncher>();
        var target = Target(100);
        stage.Run(0.1f);
        Pull();
        for (int i = 0; i < 90; i++)
        {
            target.Position += new Vector3(0.4f, 0, 0);
            stage.Run(1 / 60f);
        }
        Assert.Equal(985, target.health);
    }

    [Fact]
    public void A_grenade_hurts_what_it_bursts_on_however_large_that_is()
    {
        Draw<GrenadeLauncher>();
        var target = Target(60);
        target.Object.GetInChildren<SphereCollider>()!.Radius = 30;
        Pull();
        stage.Run(1.5f);
        Assert.Equal(988, target.health);
    }

    [Fact]
    public void A_grenade_flies_on_to_whom_a_shield_guards_when_its_thrower_stands_in_that()
    {
        Draw<GrenadeLauncher>();
        var target = Target(12);
        target.CreateShield(Shields.Bubble);
        target.activeShield!.Object.LocalScale = new Vector3(40);
        stage.Run(0.1f);
        Pull();
        stage.Run(0.5f);
        Assert.Equal((988, true), (target.health, target.activeShield is { isAlive: true }));
    }

    /// <summary>However far a frame carries it, and only from without.</summary>
    [Theory]
    [InlineData(30, 4, false)]
    [InlineData(30.5f, 4, false)]
    [InlineData(31, 4, false)]
    [InlineData(31.5f, 4, false)]
    [InlineData(12, 40, true)]
    public void A_missile_strikes_a_shield_before_whom_it_guards(float distance, float size, bool isShotWithin)
    {
        Draw<MissileLauncher>();
        var target = Target(distance);
        target.CreateShield(Shields.Bubble);
        target.activeShield!.Object.LocalScale = new Vector3(size);
        stage.Run(0.1f);
        Pull();
        stage.Run(0.5f);
        Assert.Equal((isShotWithin ? 985 : 1000, isShotWithin), (target.health, target.activeShield is { isAlive: true }));
    }

    /// <summary>Its middle, or whom a shield guards, may be farther off than a blast reaches.</summary>
    [Fact]
    public void A_missile_hurts_what_it_bursts_on_however_large_that_is()
    {
        Draw<MissileLauncher>();
        var target = Target(60);
        target.Object.GetInChildren<SphereCollider>()!.Radius = 9;
        Pull();
        stage.Run(1);
        Assert.Equal(985, target.health);
        target.CreateShield(Shields.SquadBubble);
        target.activeShield!.Object.LocalScale = new Vector3(30);
        Pull();
        stage.Run(1);
        Assert.Equal((985, false), (target.health, target.activeShield is { isAlive: true }));
    }

    [Fact]
    public void Who_aims_a_zip_while_his_spent_weapon_makes_way_flies_all_the_same()
    {
        HookPointTemplate.Template.Create(new Vector3(0, 1.4f, 120));
        Draw<MissileLauncher>().ammoRemaining = 1;
        Pull();
        stage.Run(0.7f);
        stage.Keys.Hold(PlayerAction.Zip);
        stage.Run(0.4f);
        stage.Keys.Release(PlayerAction.Zip);
        stage.Run(0.3f);
        Assert.True(stage.Player.speed > 50, $"{stage.Player.speed} m/s");
        stage.RunUntil(() => stage.Gun is Pistol, atMost: 1);
        Assert.IsType<Pistol>(stage.Gun);
    }

    [Fact]
    public void A_black_hole_swallows_whoever_is_near_however_tough_but_no_boss()
    {
        Draw<BlackHoleGun>();
        var boss = Target(66);
        boss.immuneToKillSpheres = true;
        var bossPlace = boss.Position;
        var target = Target(60);
        target.Position += new Vector3(0, 20, 0);
        PlayerEntity? killer = null;
        target.OnDeath += (by, _, _) => killer = by;
        Pull();
        stage.Run(0.9f);
        Pull();
        stage.RunUntil(() => target.killed);
        Assert.Same(stage.Player, killer);
        Assert.Equal((false, bossPlace), (boss.killed, boss.Position));
    }
}
