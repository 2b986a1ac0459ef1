using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Match;
using Vorax.Content.Training;
using Vorax.Content.Weapons;

namespace Vorax.Tests;

/// <summary>A weapon that is found on the way, gathers its shots and is gone when it is spent.</summary>
public class ChargeUpGunTests
{
    private static ChargeUpGun PickUp(TestStage stage, PlayerAction hook = PlayerAction.HookRight)
    {
        HookPointTemplate.Template.Create(new Vector3(0, 10, 60));
        SimplePool.Spawn(ChargeUpGunTemplate.Pickup, new Vector3(0, 10, 50), Quaternion.Identity);
        stage.Run(0.2f);
        stage.Keys.Hold(hook);
        stage.Run(0.5f);
        var hand = hook == PlayerAction.HookRight ? stage.Player.handRight : stage.Player.handLeft;
        return Assert.IsType<ChargeUpGun>(hand.activeGrappleGun);
    }

    [Fact]
    public void Who_hooks_it_has_it_in_that_hand_and_goes_on_swinging()
    {
        using var stage = new TestStage();
        var gun = PickUp(stage);
        Assert.True(gun.isHooked);
        Assert.IsType<Pistol>(stage.Player.handLeft.activeGrappleGun);
        Assert.Empty(stage.World.FindAny<EntityManager>()!.gunPickups);
        stage.Keys.Tap(PlayerAction.Drop);
        stage.Run(0.2f);
        Assert.IsType<Pistol>(stage.Gun);
    }

    [Fact]
    public void Who_hooks_the_weapon_that_he_holds_hangs_on_one_rope_and_is_told_so_once()
    {
        using var stage = new TestStage();
        var hand = stage.Player.handRight;
        hand.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.ChargeUpGun, silent: true));
        int hooked = 0;
        hand.OnHooked += () => hooked++;
        var gun = PickUp(stage);
        Assert.Equal((true, 1), (gun.isHooked, hooked));
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Run(0.1f);
        Assert.Null(stage.World.FindAny<RopeRenderer>());
    }

    [Fact]
    public void Each_press_drops_one_weapon_the_right_one_first()
    {
        using var stage = new TestStage();
        foreach (var hand in stage.Player.playerHands)
            hand.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.ChargeUpGun, silent: true));
        stage.Run(0.1f);
        Press();
        Assert.Equal([PlayerHand.HandObjects.ChargeUpGun, PlayerHand.HandObjects.Pistol], Held());
        Press();
        Assert.Equal([PlayerHand.HandObjects.Pistol, PlayerHand.HandObjects.Pistol], Held());

        void Press()
        {
            stage.Keys.Hold(PlayerAction.Drop);
            stage.Run(0.1f);
            stage.Keys.Release(PlayerAction.Drop);
            stage.Run(0.1f);
        }

        PlayerHand.HandObjects[] Held() => [stage.Player.handLeft.activeHandObjectIndex, stage.Player.handRight.activeHandObjectIndex];
    }

    [Fact]
    public void What_was_gathered_on_the_rope_flies_when_the_hand_is_free()
    {
        using var stage = new TestStage();
        var gun = PickUp(stage);
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(2.2f);
        Assert.True(gun.isHooked);
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Run(0.1f);
        int shots = 0;
        gun.OnProjectilesFired += fired => shots += fired.Count;
        stage.Keys.Release(PlayerAction.FireRight);
        stage.Run(0.1f);
        Assert.Equal(11, shots);
    }

    /// <summary>Not only for the first time.</summary>
    [Fact]
    public void A_railgun_whose_trigger_was_pressed_on_a_rope_gathers_as_soon_as_its_hand_is_free()
    {
        using var stage = new TestStage();
        HookPointTemplate.Template.Create(new Vector3(0, 10, 60));
        var hand = stage.Player.handRight;
        hand.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.Railgun, silent: true));
        stage.Run(0.5f);
        for (int shot = 0; shot < 2; shot++)
        {
            stage.Keys.Hold(PlayerAction.HookRight);
            stage.Run(0.5f);
            stage.Keys.Hold(PlayerAction.FireRight);
            stage.Run(0.5f);
            stage.Keys.Release(PlayerAction.HookRight);
            stage.Run(1);
            Assert.InRange(stage.Gun.currentChargeTime, 0.5f, 1);
            stage.Keys.Release(PlayerAction.FireRight);
            stage.Run(0.5f);
        }
    }

    [Fact]
    public void A_weak_shot_does_not_sound_like_the_full_one_that_was_lost_before()
    {
        using var stage = new TestStage();
        HookPointTemplate.Template.Create(new Vector3(0, 10, 60));
        var hand = stage.Player.handRight;
        hand.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.Railgun, silent: true));
        stage.Run(0.5f);
        var gun = Assert.IsType<Railgun>(stage.Gun);
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(2.5f);
        Assert.Equal(1, gun.chargeAmount);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.5f);
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Run(0.5f);
        var sounds = new List<string>();
        stage.World.Sound.Posted += (name, _) => sounds.Add(name);
        stage.Keys.Release(PlayerAction.FireRight);
        stage.Run(0.1f);
        Assert.Contains(gun.fireSound, sounds);
    }

    [Fact]
    public void Who_goes_on_firing_as_he_takes_it_gathers_as_soon_as_his_hand_is_free()
    {
        using var stage = new TestStage();
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(0.2f);
        var gun = PickUp(stage);
        int shots = 0;
        gun.OnProjectilesFired += fired => shots += fired.Count;
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Run(2.2f);
        stage.Keys.Release(PlayerAction.FireRight);
        stage.Run(0.1f);
        Assert.Equal(11, shots);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_charge_outlasts_a_hook_only_while_the_trigger_is_held(bool letsGo)
    {
        using var stage = new TestStage();
        HookPointTemplate.Template.Create(new Vector3(0, 10, 60));
        stage.Player.handRight.StartRoutine(stage.Player.handRight.SetActiveHandObject(PlayerHand.HandObjects.ChargeUpGun, silent: true));
        stage.Run(0.1f);
        var gun = stage.Gun;
        int shots = 0;
        gun.OnProjectilesFired += fired => shots += fired.Count;
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.5f);
        Assert.True(gun.isHooked);
        if (letsGo)
            stage.Keys.Release(PlayerAction.FireRight);
        stage.Run(0.1f);
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Run(0.2f);
        Assert.Equal((!letsGo, 0), (gun.isCharging, shots));
    }

    [Fact]
    public void A_shot_that_is_let_go_on_the_way_of_a_blink_flies()
    {
        using var stage = new TestStage();
        var gun = PickUp(stage);
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(2.2f);
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Run(0.1f);
        int shots = 0;
        gun.OnProjectilesFired += fired => shots += fired.Count;
        stage.Player.Blink(stage.Player.Position + new Vector3(0, 0, 200));
        stage.Run(0.1f);
        stage.Keys.Release(PlayerAction.FireRight);
        stage.Run(0.1f);
        Assert.True(stage.Player.blinkActive);
        Assert.Equal(11, shots);
    }

    [Fact]
    public void A_swarm_hurts_what_it_meets_and_the_pistol_comes_back_when_all_is_spent()
    {
        using var stage = new TestStage();
        var gun = PickUp(stage);
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Player.StopPlayerImmediate();
        stage.Run(0.1f);
        stage.AddWall(new Vector3(0, 0, 100));
        var eye = stage.Player.hmdTransform;
        var target = SimplePool.Spawn(TrainingTargetTemplate.Template, eye.Position + eye.Forward * 30, Quaternion.Identity).Get<GrappleEnemy>()!;
        stage.RunUntil(() => target.isAlive);
        for (int volley = 0; volley < 6 && stage.Gun == gun; volley++)
        {
            stage.Keys.Hold(PlayerAction.FireRight);
            stage.Run(2);
            stage.Keys.Release(PlayerAction.FireRight);
            stage.Run(1.5f);
        }
        Assert.True(target.killed);
        Assert.IsType<Pistol>(stage.Gun);
    }

    [Fact]
    public void Who_holds_the_trigger_too_long_pays_no_more_for_a_later_shot_than_for_the_first()
    {
        using var stage = new TestStage();
        var gun = PickUp(stage);
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Player.StopPlayerImmediate();
        Assert.Equal(Shoot(), Shoot(), 0.1f);

        float Shoot()
        {
            float before = gun.chargeRemaining;
            stage.Keys.Hold(PlayerAction.FireRight);
            stage.Run(2.8f);
            stage.Keys.Release(PlayerAction.FireRight);
            stage.Run(0.4f);
            return before - gun.chargeRemaining;
        }
    }

    [Fact]
    public void Slow_motion_ends_with_its_key_also_when_the_hand_has_changed_its_weapon()
    {
        using var stage = new TestStage();
        stage.Keys.Hold(PlayerAction.SlowMotion);
        stage.Run(0.1f);
        PickUp(stage, PlayerAction.HookLeft);
        Assert.True(stage.Player.slowmoActive);
        stage.Keys.Release(PlayerAction.SlowMotion);
        stage.Run(0.1f);
        Assert.False(stage.Player.slowmoActive);
    }

    [Fact]
    public void A_pause_ends_the_charge_and_its_rumble_but_drops_no_weapon()
    {
        using var stage = new TestStage();
        var gun = PickUp(stage);
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.FireRight);
        stage.Run(0.5f);
        Assert.True(gun.isCharging && stage.World.Headset.Right.VibrationAmplitude > 0);
        stage.Keys.Tap(PlayerAction.Pause);
        stage.Run(0.7f);
        Assert.Equal((false, 0), (gun.isCharging, stage.World.Headset.Right.VibrationAmplitude));
        stage.Keys.Tap(PlayerAction.Drop);
        stage.Run(0.1f);
        Assert.Same(gun, stage.Gun);
    }
}
