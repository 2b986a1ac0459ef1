using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Training;

namespace Vorax.Tests;

/// <summary>What a player does with several fingers at once.</summary>
public class PlayTests
{
    private static HookPoint AddPoint(Vector3 place) => HookPointTemplate.Template.Create(place).Get<HookPoint>()!;

    [Fact]
    public void The_hook_bites_in_the_frame_of_the_press_also_while_firing()
    {
        using var stage = new TestStage();
        AddPoint(new Vector3(0, 10, 60));
        stage.Keys.Hold(PlayerAction.Fire);
        stage.Run(0.5f);
        stage.Keys.Hold(PlayerAction.HookLeft);
        stage.World.Frame(1 / 60f);
        Assert.True(stage.Player.handLeft.isHooked);
    }

    [Fact]
    public void A_pause_drops_the_rope_and_a_key_that_stays_down_hooks_again_when_the_game_goes_on()
    {
        using var stage = new TestStage();
        AddPoint(new Vector3(0, 1, 60));
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.1f);
        Assert.True(stage.Gun.isHooked);
        stage.Keys.Tap(PlayerAction.Pause);
        stage.Run(1);
        Assert.False(stage.Gun.isHooked);
        Assert.Equal(GrapplePlayer.PlayerState.PauseMenu, stage.Player.state);
        stage.Keys.Tap(PlayerAction.Pause);
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Run(0.05f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 2);
        Assert.True(stage.Gun.isHooked);
        Assert.Equal(GrapplePlayer.PlayerState.Play, stage.Player.state);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Slow_motion_that_is_asked_for_while_a_pause_fades_out_begins_after_it(bool wasOnBefore)
    {
        using var stage = new TestStage();
        if (wasOnBefore)
            stage.Keys.Hold(PlayerAction.SlowMotion);
        stage.Run(0.3f);
        stage.Keys.Tap(PlayerAction.Pause);
        stage.Run(0.5f);
        stage.Keys.Release(PlayerAction.SlowMotion);
        stage.Run(0.5f);
        stage.Keys.Tap(PlayerAction.Pause);
        stage.Run(0.2f);
        stage.Keys.Hold(PlayerAction.SlowMotion);
        stage.Run(0.5f);
        Assert.True(stage.Player.slowmoActive);
    }

    [Fact]
    public void Every_shot_counts_once_for_its_hand()
    {
        using var stage = new TestStage();
        int shots = 0;
        stage.Player.handLeft.pistol!.onFire.Add(() => shots++);
        stage.Keys.Hold(PlayerAction.FireLeft);
        stage.Run(1);
        Assert.True(shots > 2, $"{shots} shots");
        Assert.Equal((shots, 0), (stage.Player.pistolShotsLeft, stage.Player.pistolShotsRight));
    }

    [Fact]
    public void Shots_that_were_not_fired_on_a_rope_are_not_made_up_for()
    {
        using var stage = new TestStage();
        AddPoint(new Vector3(0, 10, 60));
        int shots = 0;
        stage.Player.handRight.pistol!.onFire.Add(() => shots++);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.Fire);
        stage.Run(2);
        Assert.Equal((true, 0), (stage.Gun.isHooked, shots));
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Run(1);
        Assert.InRange(shots, 3, 4);
    }

    [Fact]
    public void Locking_in_the_moment_of_letting_go_does_not_lock_the_next_rope()
    {
        using var stage = new TestStage();
        AddPoint(new Vector3(0, 1, 60));
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.2f);
        Assert.True(stage.Gun.isHooked);
        stage.Keys.Release(PlayerAction.HookRight);
        stage.Keys.Hold(PlayerAction.LockRope);
        stage.Run(0.1f);
        Assert.Equal((false, false), (stage.Gun.isHooked, stage.Gun.isTensionLocked));
    }

    [Fact]
    public void Looking_around_pulls_no_rope()
    {
        using var stage = new TestStage();
        AddPoint(new Vector3(0, 60, 5));
        stage.Keys.Turn(0, 84);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.5f);
        Assert.True(stage.Gun.isHooked);
        float fastest = 0;
        for (int i = 0; i < 60; i++)
        {
            stage.Keys.Turn(i % 20 < 10 ? 17 : -17, i % 2 == 0 ? 30 : -30);
            stage.Run(1 / 60f);
            fastest = Math.Max(fastest, stage.Gun.upRopeVelocity);
        }
        Assert.True(fastest < 1, $"the reel turned at {fastest} m/s");
    }

    [Fact]
    public void Both_ropes_hold_the_player_between_them()
    {
        using var stage = new TestStage();
        AddPoint(new Vector3(-40, 50, 20));
        AddPoint(new Vector3(40, 50, 20));
        Hook(PlayerAction.HookLeft, -63);
        Hook(PlayerAction.HookRight, 126);
        stage.Keys.Tap(PlayerAction.LockRope);
        stage.Run(6);
        Assert.True(stage.Player.handLeft.isHooked && stage.Player.handRight.isHooked);
        Assert.InRange(stage.Player.Position.Y, -30, 20);
        Assert.True(stage.Player.speed < 30, $"{stage.Player.speed} m/s");

        void Hook(PlayerAction key, float turn)
        {
            stage.Keys.Turn(turn, key == PlayerAction.HookLeft ? 47 : 0);
            stage.Run(0.05f);
            stage.Keys.Hold(key);
            stage.Run(0.1f);
        }
    }

    [Fact]
    public void A_hook_on_an_enemy_lets_go_when_the_enemy_is_gone()
    {
        using var stage = new TestStage();
        var target = SimplePool.Spawn(TrainingTargetTemplate.Template, new Vector3(0, 1.3f, 60), Quaternion.Identity);
        stage.Run(3);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 2);
        Assert.True(stage.Gun.isHooked);
        SimplePool.Despawn(target);
        stage.Run(0.05f);
        Assert.False(stage.Gun.isHooked);
    }

    [Fact]
    public void Melee_at_speed_hurts_an_enemy_and_slow_contact_does_not()
    {
        Assert.True(FlyInto(80));
        Assert.False(FlyInto(30));

        static bool FlyInto(float speed)
        {
            using var stage = new TestStage();
            var target = SimplePool.Spawn(GruntTemplates.Grunt, new Vector3(0, 0.8f, 40), Quaternion.Identity).Get<GrappleEnemy>()!;
            target.Get<EnemyAI>()!.meleeBehaviour = MeleeBehaviour.DamageOnly;
            target.healthMax = 100;
            stage.RunUntil(() => target.isAlive, 5);
            target.health = 100;
            stage.Player.StartPlayerWithVelocity(Maths.NormalizeSafely(target.Position - stage.Player.Position) * speed);
            stage.Player.rigidbody!.UseGravity = false;
            for (int i = 0; i < 120; i++)
            {
                stage.Player.rigidbody.Velocity = Maths.NormalizeSafely(target.Position - stage.Player.Position) * speed;
                stage.Run(1 / 60f);
                if (target.health < 100)
                    return true;
            }
            return false;
        }
    }

    [Fact]
    public void What_is_not_earned_yet_stays_off()
    {
        using var stage = new TestStage();
        var earned = new GameObject("Unlocks").Enter().Add<UnlockManager>();
        earned.zipUnlock = new Prize(false);
        earned.slowmoUnlock = new Prize(true);
        stage.Player.ResetAbilities();
        Assert.False(stage.Player.zipAllowed);
        Assert.False(stage.Player.blinkAllowed);
        Assert.True(stage.Player.slowmoAllowed);
        Assert.True(stage.Player.grapplingAllowed);
    }

    [Fact]
    public void Pips_on_the_pistol_tell_how_long_a_kill_streak_lasts()
    {
        using var stage = new TestStage();
        var target = SimplePool.Spawn(TrainingTargetTemplate.Template, new Vector3(0, 0, 200), Quaternion.Identity).Get<GrappleEnemy>()!;
        var pips = stage.Player.handRight.pistol!.killstreakHUD!.autofirePipTransformsRight;
        stage.Run(2);
        Assert.Equal(0, CountPips());
        for (int i = 0; i < 15; i++)
            EntityManager.Instance!.ReportKill(stage.Player, target, DamageTypes.Projectile);
        stage.Run(1);
        Assert.Equal(9, CountPips());
        stage.Run(2.2f);
        Assert.InRange(CountPips(), 2, 6);
        stage.Run(1.5f);
        Assert.Equal(0, CountPips());

        int CountPips() => pips.Count(static pip => pip.LocalPosition.Y > -0.005f);
    }

    private sealed class Prize(bool isEarned) : UnlockBase
    {
        public override bool isUnlocked => isEarned;

        public override string unlockName => "Prize";

        public override void BeginScene() { }
    }

    [Fact]
    public void The_wind_blows_in_every_scene()
    {
        using var stage = new TestStage();
        stage.World.Scenes.Register("Next", static () => { });
        stage.World.Sound.Post("UI_STOP_EVERYTHING");
        stage.World.Scenes.Load("Next");
        stage.Run(2);
        Assert.True(stage.World.Sound.IsPlaying(stage.Player.Get<SoundEvent>()!.eventID));
    }

    [Fact]
    public void Marks_of_a_gun_outlive_the_scene_in_which_they_were_shown()
    {
        using var stage = new TestStage();
        stage.World.Scenes.Register("Next", static () => { });
        AddPoint(new Vector3(0, 1, 60));
        var hand = stage.Player.handRight;
        stage.Player.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.MissileLauncher, silent: true));
        stage.Keys.Hold(PlayerAction.Zip);
        stage.RunUntil(() => stage.Gun.hasZipTarget);
        var lockMark = Assert.IsType<MissileLauncher>(stage.Gun).targetLockHudIndicator;
        var zipMark = stage.World.Roots.Single(static root => root.Name == "Zip mark");
        stage.World.Scenes.Load("Next");
        stage.Run(0.1f);
        Assert.Equal((true, true), (lockMark.Exists(), zipMark.Exists()));
    }
}
