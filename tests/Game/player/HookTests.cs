using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Training;

namespace Vorax.Tests;

public class HookTests
{
    private const float SlowFrame = 1 / 30f;

    [Theory]
    [InlineData(Layers.Environment, true)]
    [InlineData(Layers.ArenaBounds, false)]
    public void A_hook_shot_into_the_blue_bites_into_walls_but_not_into_the_bounds(int layer, bool holds)
    {
        using var stage = new TestStage();
        stage.AddWall(new Vector3(0, 0, 120), layer);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 2);
        Assert.Equal(holds, stage.Gun.isHooked);
        stage.Keys.ReleaseAll();
        stage.Run(0.1f);
        Assert.Null(stage.Gun.hook);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_wall_answers_each_hook_once(bool isZip, bool hasBody)
    {
        using var stage = new TestStage();
        var wall = stage.AddWall(new Vector3(0, 0, 60));
        if (hasBody)
            wall.Add<Body>().Kinematic = true;
        wall.Add<ImpactableSurface>().soundEventName = "Answer";
        int answers = 0;
        stage.World.Sound.Posted += (name, _) => answers += name == "Answer" ? 1 : 0;
        stage.Run(0.1f);
        var key = isZip ? PlayerAction.Zip : PlayerAction.HookRight;
        stage.Keys.Hold(key);
        stage.Run(0.3f);
        if (isZip)
            stage.Keys.Release(key);
        stage.Run(1);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void A_hook_that_hits_nothing_comes_back()
    {
        using var stage = new TestStage();
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.5f);
        Assert.NotNull(stage.Gun.hook);
        stage.RunUntil(() => stage.Gun.hook is null, 10);
        Assert.Null(stage.Gun.hook);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Hooks_find_a_lantern_only_while_it_is_on(bool isOn)
    {
        using var stage = new TestStage();
        var point = HookPointTemplate.Template.Create(new Vector3(0, 1.4f, 60)).Get<HookPoint>()!;
        stage.Run(0.1f);
        point.isHookActive = isOn;
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 1);
        Assert.Equal(isOn, stage.Gun.isHooked);
        Assert.Equal(isOn, point.isHooked);
    }

    [Fact]
    public void A_rope_on_something_that_rests_shortens_by_itself()
    {
        using var stage = new TestStage();
        stage.Player.rigidbody!.UseGravity = false;
        stage.AddWall(new Vector3(3.3f, 1.7f, 61.1f));
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 2);
        float before = Vector3.Distance(stage.Player.Position, stage.Gun.hookPosition!.Value);
        stage.Run(2);
        Assert.Equal(10, before - Vector3.Distance(stage.Player.Position, stage.Gun.hookPosition!.Value), 0.2f);
    }

    [Theory]
    [InlineData(30, 30)]
    [InlineData(144, 144)]
    [InlineData(144, 40)]
    public void A_thing_that_flies_away_takes_its_rope_along_and_winds_none_in(int frameRate, int rateOfEveryTenth)
    {
        using var stage = new TestStage();
        var prey = stage.AddWall(new Vector3(0, 0, 60));
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 2);
        FlyAway(prey, new Vector3(1000, 0, 60));
        for (int i = 0; i < frameRate; i++)
            stage.World.Frame(1f / (i % 10 == 9 ? rateOfEveryTenth : frameRate));
        Assert.InRange(stage.Gun.upRopeVelocity, 1, 3);
    }

    [Fact]
    public void Who_changes_his_weapon_still_hangs_on_the_same_spot_of_something_that_flies_away_and_pulls_on()
    {
        using var stage = new TestStage();
        var prey = stage.AddWall(new Vector3(0, 0, 60));
        var hand = stage.Player.handRight;
        hand.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.MissileLauncher, silent: true));
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 2);
        FlyAway(prey, new Vector3(0, 0, 1060));
        stage.Run(1);
        var spot = prey.InverseTransformPoint(stage.Gun.hookPosition!.Value);
        stage.Keys.Hold(PlayerAction.Pull);
        stage.Run(0.3f);
        float drawnBack = stage.Gun.drawnBack.Length();
        stage.Keys.Tap(PlayerAction.Drop);
        stage.Run(1 / 60f);
        Assert.Equal(drawnBack, stage.Gun.drawnBack.Length(), 0.05f);
        stage.Run(0.5f);
        Assert.IsType<Pistol>(stage.Gun);
        Assert.True(stage.Gun.isHooked);
        Assert.True(Vector3.Distance(spot, prey.InverseTransformPoint(stage.Gun.hookPosition!.Value)) < 0.05f);
    }

    [Fact]
    public void Who_changes_his_weapon_while_something_carries_him_along_is_carried_on_as_before() =>
        Assert.Equal(SpeedBehindFlight(changesWeapon: false), SpeedBehindFlight(changesWeapon: true), 0.1f);

    private static float SpeedBehindFlight(bool changesWeapon)
    {
        using var stage = new TestStage();
        var prey = stage.AddWall(new Vector3(0, 0, 60));
        var hand = stage.Player.handRight;
        hand.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.MissileLauncher, silent: true));
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 2);
        FlyAway(prey, new Vector3(0, 0, 1560));
        stage.Run(1);
        if (changesWeapon)
            hand.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.Pistol, silent: true));
        stage.Run(1);
        Assert.True(stage.Gun.isHooked);
        return stage.Player.Velocity.Length();
    }

    private static void FlyAway(GameObject prey, Vector3 goal)
    {
        var flight = prey.Add<LinearDrive>();
        flight.endPositionLocal = goal;
        flight.motionCurve = Curve.Linear(0, 0, 50, 1);
        flight.timeOffset = -(float)prey.World.Clock.Time;
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 10)]
    public void Who_changes_his_weapon_on_a_rope_keeps_it_locked_and_winds_in_no_more_than_before(bool isLocked, float shortened)
    {
        using var stage = new TestStage();
        stage.AddWall(new Vector3(0, 0, 60));
        var hand = stage.Player.handRight;
        hand.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.MissileLauncher, silent: true));
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 2);
        stage.Player.rigidbody!.Velocity = new Vector3(80, 0, 0);
        if (isLocked)
            stage.Keys.Tap(PlayerAction.LockRope);
        stage.Run(0.5f);
        float before = Vector3.Distance(stage.Player.Position, stage.Gun.hookPosition!.Value);
        stage.Keys.Tap(PlayerAction.Drop);
        stage.Run(2);
        Assert.IsType<Pistol>(stage.Gun);
        Assert.Equal(shortened, before - Vector3.Distance(stage.Player.Position, stage.Gun.hookPosition!.Value), 0.2f);
    }

    [Fact]
    public void Who_pulls_himself_right_up_to_a_lantern_flies_on_past_it_and_is_not_whirled_round_it()
    {
        using var stage = new TestStage();
        var point = HookPointTemplate.Template.Create(new Vector3(0, 10, 60));
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 1);
        stage.Keys.Hold(PlayerAction.Pull);
        float turned = 0;
        for (int i = 0; i < 240 && stage.Gun.isHooked; i++)
        {
            var before = stage.Player.Position - point.Position;
            stage.Run(1 / 60f);
            turned += Maths.Angle(before, stage.Player.Position - point.Position);
        }
        Assert.False(stage.Gun.isHooked);
        Assert.True(turned < 270, $"{turned} degrees");
        Assert.True(stage.Player.Velocity.Z > 50, $"{stage.Player.Velocity}");
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void Who_only_hangs_on_a_lantern_is_not_whirled_round_it_as_his_rope_winds_itself_in(float frameRate)
    {
        using var stage = new TestStage();
        var point = HookPointTemplate.Template.Create(new Vector3(0, 30, 60));
        stage.Run(0.1f);
        stage.Keys.Turn(0, 25);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 1);
        stage.Player.rigidbody!.Velocity = new Vector3(40, 0, 0);
        float fastest = 0;
        for (float time = 0; time < 25 && stage.Gun.isHooked; time += 1 / frameRate)
        {
            var way = point.Position - stage.Player.Position;
            fastest = Math.Max(fastest, Vector3.Cross(way, stage.Player.Velocity).Length() / way.LengthSquared());
            stage.World.Frame(1 / frameRate);
        }
        Assert.InRange(fastest, 0.5f, 5);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(InputManager.Hand.LeftHand)]
    [InlineData(InputManager.Hand.RightHand)]
    public void Who_swings_on_to_the_next_lantern_keeps_its_rope_although_he_still_holds_the_last_one(InputManager.Hand? changesWeapon)
    {
        using var stage = new TestStage();
        HookPointTemplate.Template.Create(new Vector3(0, 30, 50));
        HookPointTemplate.Template.Create(new Vector3(0, 30, 130));
        stage.Run(0.1f);
        stage.Keys.Turn(0, 30);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Player.handRight.isHooked, 1);
        stage.Player.rigidbody!.Velocity = new Vector3(0, 0, 30);
        stage.RunUntil(() => stage.Player.Position.Z > 45);
        stage.Keys.Turn(0, -12);
        stage.Keys.Hold(PlayerAction.HookLeft);
        stage.RunUntil(() => stage.Player.handLeft.isHooked, 1);
        if (changesWeapon is { } side)
        {
            var hand = side == InputManager.Hand.LeftHand ? stage.Player.handLeft : stage.Player.handRight;
            hand.StartRoutine(hand.SetActiveHandObject(PlayerHand.HandObjects.MissileLauncher, silent: true));
        }
        stage.Run(0.6f);
        Assert.True(stage.Player.handLeft.isHooked);
        Assert.False(stage.Player.handRight.isHooked);
        Assert.True(stage.Player.speed < 70, $"flung off at {stage.Player.speed} m/s");
    }

    [Fact]
    public void Who_turns_round_by_a_lantern_behind_him_keeps_its_rope_and_loses_the_last_one()
    {
        using var stage = new TestStage();
        HookPointTemplate.Template.Create(new Vector3(0, 30, 60));
        HookPointTemplate.Template.Create(new Vector3(0, 30, -60));
        stage.Run(0.1f);
        stage.Keys.Turn(0, 25);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Player.handRight.isHooked, 1);
        stage.Player.rigidbody!.Velocity = new Vector3(0, 0, 30);
        stage.Keys.Turn(180, 0);
        stage.Keys.Hold(PlayerAction.HookLeft);
        stage.RunUntil(() => stage.Player.handLeft.isHooked, 1);
        stage.Keys.Hold(PlayerAction.Pull);
        stage.Run(1);
        Assert.True(stage.Player.handLeft.isHooked);
        Assert.False(stage.Player.handRight.isHooked);
    }

    [Theory]
    [InlineData(15, 0)]
    [InlineData(30, 0)]
    [InlineData(0, 20)]
    public void Who_flies_between_two_lanterns_and_pulls_on_both_is_flung_out_although_he_does_not_come_straight_at_their_middle(float degrees, float aside)
    {
        using var stage = new TestStage();
        var middle = new Vector3(aside, 40, 60);
        HookPointTemplate.Template.Create(middle - new Vector3(40, 0, 0));
        HookPointTemplate.Template.Create(middle + new Vector3(40, 0, 0));
        stage.Run(0.1f);
        float left = MathF.Atan2(aside - 40, 60) * 180 / MathF.PI;
        float right = MathF.Atan2(aside + 40, 60) * 180 / MathF.PI;
        stage.Keys.Turn(left, 28);
        stage.Keys.Hold(PlayerAction.HookLeft);
        stage.RunUntil(() => stage.Player.handLeft.isHooked, 1);
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        stage.Player.rigidbody!.Velocity = new Vector3(sin, 0, cos) * 60;
        stage.Keys.Turn(right - left, 0);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Player.handRight.isHooked, 1);
        stage.Keys.Hold(PlayerAction.Pull);
        stage.RunUntil(() => !stage.Player.handLeft.isHooked || !stage.Player.handRight.isHooked, 4);
        Assert.False(stage.Player.isHooked);
        Assert.True(stage.Player.speed > 80, $"{stage.Player.Velocity}");
    }

    [Fact]
    public void Who_pulls_himself_up_between_two_lanterns_flies_on_through_their_middle_and_is_not_whirled_round_there()
    {
        using var stage = new TestStage();
        var middle = new Vector3(0, 40, 60);
        HookPointTemplate.Template.Create(middle - new Vector3(40, 0, 0));
        HookPointTemplate.Template.Create(middle + new Vector3(40, 0, 0));
        stage.Run(0.1f);
        stage.Keys.Turn(-34, 28);
        stage.World.Frame(1 / 60f);
        stage.Keys.Hold(PlayerAction.HookLeft);
        stage.RunUntil(() => stage.Player.handLeft.isHooked, 1);
        stage.Keys.Turn(68, 0);
        stage.World.Frame(1 / 60f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Player.handRight.isHooked, 1);
        Assert.True(stage.Player.handLeft.isHooked && stage.Player.handRight.isHooked);
        stage.Keys.Hold(PlayerAction.Pull);
        stage.Run(4);
        Assert.False(stage.Player.isHooked);
        // Let go any earlier he would fly on below them, and nobody could sling himself up there.
        Assert.True(stage.Player.Position.Y > middle.Y + 150, $"{stage.Player.Position}");
    }

    [Fact]
    public void Who_hangs_between_a_lantern_above_and_one_below_is_not_whirled_round_for_ever()
    {
        using var stage = new TestStage();
        HookPointTemplate.Template.Create(new Vector3(-10, -14, 45));
        HookPointTemplate.Template.Create(new Vector3(10, 64, 45));
        stage.Run(0.1f);
        stage.Keys.Turn(-13, -18);
        stage.Keys.Hold(PlayerAction.HookLeft);
        stage.RunUntil(() => stage.Player.handLeft.isHooked, 1);
        stage.Keys.Turn(26, 71);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Player.handRight.isHooked, 1);
        Assert.True(stage.Player.handLeft.isHooked && stage.Player.handRight.isHooked);
        stage.Keys.Hold(PlayerAction.Pull);
        stage.Run(4);
        Assert.False(stage.Player.isHooked);
    }

    [Fact]
    public void Who_crosses_fast_far_below_two_lanterns_is_slung_up_and_not_whirled_round_their_line()
    {
        using var stage = new TestStage();
        HookBoth(stage, new Vector3(-40, 90, 30), new Vector3(40, 90, 30), speed: 60);
        stage.Keys.Hold(PlayerAction.Pull);
        float turned = 0;
        for (int i = 0; i < 240 && stage.Player.isHooked; i++)
        {
            var before = stage.Player.Velocity;
            stage.Run(1 / 60f);
            turned += Maths.Angle(before, stage.Player.Velocity);
        }
        Assert.False(stage.Player.isHooked);
        Assert.True(turned < 270, $"{turned} degrees");
    }

    [Fact]
    public void Who_falls_in_between_two_lanterns_is_caught_and_not_flung_to_the_ground()
    {
        using var stage = new TestStage();
        HookBoth(stage, new Vector3(-30, -15, 20), new Vector3(30, -15, 20));
        stage.Player.rigidbody!.Velocity = new Vector3(0, -60, 0);
        stage.RunUntil(() => !stage.Player.isHooked, 3);
        Assert.True(stage.Player.Velocity.Y > -30, $"{stage.Player.Velocity}");
    }

    [Fact]
    public void Who_hooks_a_lantern_aside_while_he_still_flies_at_the_last_one_keeps_its_rope()
    {
        using var stage = new TestStage();
        HookBoth(stage, new Vector3(0, 20, 60), new Vector3(70, 20, 90), speed: 30);
        stage.Keys.Hold(PlayerAction.Pull);
        stage.RunUntil(() => !stage.Player.handLeft.isHooked, 4);
        Assert.True(stage.Player.handRight.isHooked);
    }

    [Fact]
    public void Who_flies_fast_through_between_two_lanterns_is_carried_round_a_curve_before_they_let_go()
    {
        using var stage = new TestStage();
        HookBoth(stage, new Vector3(-60, 40, 10), new Vector3(60, 40, 10), speed: 140);
        stage.Run(0.3f);
        Assert.True(stage.Player.handLeft.isHooked && stage.Player.handRight.isHooked);
    }

    private static void HookBoth(TestStage stage, Vector3 left, Vector3 right, float speed = 0)
    {
        HookPointTemplate.Template.Create(left);
        HookPointTemplate.Template.Create(right);
        stage.Run(0.1f);
        Hook(stage, PlayerAction.HookLeft, left);
        stage.Player.rigidbody!.Velocity = new Vector3(0, 0, speed);
        Hook(stage, PlayerAction.HookRight, right);
        Assert.True(stage.Player.handLeft.isHooked && stage.Player.handRight.isHooked);
    }

    private static void Hook(TestStage stage, PlayerAction key, Vector3 place)
    {
        var head = stage.Player.hmdTransform;
        var now = Maths.ToEuler(head.Rotation);
        var wanted = Maths.ToEuler(Maths.LookRotation(place - head.Position));
        stage.Keys.Turn(Maths.DeltaAngle(now.Y, wanted.Y), Maths.DeltaAngle(wanted.X, now.X));
        stage.World.Frame(1 / 60f);
        stage.Keys.Hold(key);
        stage.Run(0.1f);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(0.5f, true)]
    public void Who_swings_fast_round_a_lantern_comes_back_from_it_in_slow_motion_alone(float timeScale, bool comesBack)
    {
        using var stage = new TestStage();
        var point = HookPointTemplate.Template.Create(new Vector3(20, 1.5f, 45));
        stage.Run(0.1f);
        stage.Player.StartOnHook();
        stage.Player.Rotation = Maths.LookRotation(point.Position with { Y = 0 });
        stage.Player.rigidbody!.Velocity = new Vector3(0, 2, 60);
        stage.Run(1 / 60f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 1);
        TimeManager.UpdateAlteredTimeScale(timeScale);
        float turned = 0;
        for (int i = 0; i < 300 && stage.Gun.isHooked; i++)
        {
            var before = stage.Player.Position - point.Position;
            stage.Run(1 / 60f);
            turned += Maths.Angle(before, stage.Player.Position - point.Position);
        }
        Assert.True(turned > 180 == comesBack, $"{turned} degrees");
    }

    [Theory]
    [InlineData(8, true)]
    [InlineData(45, false)]
    public void A_lantern_swings_in_a_blast_nearby_and_comes_to_rest(float distance, bool swings)
    {
        using var stage = new TestStage();
        var point = HookPointTemplate.Template.Create(new Vector3(0, 60, 60)).Get<HookPoint>()!;
        var target = SimplePool.Spawn(TrainingTargetTemplate.Template, new Vector3(distance, 60, 60), Quaternion.Identity).Get<GrappleEnemy>()!;
        stage.RunUntil(() => target.isAlive);
        target.Kill(stage.Player, DamageTypes.Projectile);
        float farthest = 0;
        for (int i = 0; i < 60; i++)
        {
            stage.Run(1 / 60f);
            farthest = Math.Max(farthest, Vector3.Distance(point.meshParent!.Position, point.Position));
        }
        Assert.Equal(swings, farthest > 0.2f);
        Assert.True(farthest < 4, $"{farthest} m");
        stage.Run(4);
        Assert.True(Vector3.Distance(point.meshParent!.Position, point.Position) < 0.1f);
    }

    [Fact]
    public void A_point_that_is_switched_off_drops_its_hook()
    {
        using var stage = new TestStage();
        var point = HookPointTemplate.Template.Create(new Vector3(0, 10, 60)).Get<HookPoint>()!;
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 1);
        Assert.True(point.isHooked);
        point.isHookActive = false;
        stage.Run(0.05f);
        Assert.False(stage.Gun.isHooked);
        Assert.False(point.isHooked);
    }

    [Fact]
    public void Nobody_is_dragged_along_by_what_vanishes_and_appears_elsewhere()
    {
        using var stage = new TestStage();
        var target = SimplePool.Spawn(TrainingTargetTemplate.Template, new Vector3(0, 1.4f, 60), Quaternion.Identity).Get<GrappleEnemy>()!;
        stage.RunUntil(() => target.isAlive);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => stage.Gun.isHooked, 1);
        Assert.True(stage.Gun.isHooked);
        (target.Object.LocalScale, target.Position) = (Vector3.Zero, new Vector3(300, 100, 0));
        stage.Run(0.05f);
        Assert.False(stage.Gun.isHooked);
        Assert.True(stage.Player.speed < 20, $"{stage.Player.speed} m/s");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_no_zip_left_hears_so_on_his_rope_and_keeps_it(bool hasBitten)
    {
        using var stage = new TestStage();
        if (hasBitten)
            stage.AddWall(new Vector3(0, 0, 60));
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => hasBitten ? stage.Gun.isHooked : stage.Gun.hook is not null, 2);
        stage.Player.zips = 0;
        int refusals = 0;
        stage.World.Sound.Posted += (name, _) => refusals += name == "Player_UI_Cant_Grapple_No_Energy" ? 1 : 0;
        stage.Keys.Tap(PlayerAction.Zip);
        stage.Run(0.2f);
        Assert.Equal(1, refusals);
        Assert.NotNull(stage.Gun.hook);
    }

    // One lantern is before him, one behind. He looks at the first or beside it, and turns within two frames.
    [Theory]
    [InlineData(0, 90, 90)]
    [InlineData(90, 90, 90)]
    public void A_hook_thrown_within_a_quick_turn_bites_the_lantern_that_comes_under_the_aim(float before, float first, float then)
    {
        using var stage = new TestStage();
        HookPointTemplate.Template.Create(new Vector3(0, 1, 60));
        var behind = HookPointTemplate.Template.Create(new Vector3(0, 1, -60));
        stage.Keys.Turn(before, 0);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Keys.Turn(first, 0);
        stage.World.Frame(SlowFrame);
        stage.Keys.Turn(then, 0);
        stage.World.Frame(SlowFrame);
        Assert.Equal(behind, stage.Gun.hook?.bitten);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_zip_flies_to_what_was_under_the_aim_as_its_key_came_up_if_that_is_still_there(bool isGone)
    {
        using var stage = new TestStage();
        HookPointTemplate.Template.Create(new Vector3(0, 1, 60));
        var right = HookPointTemplate.Template.Create(new Vector3(60, 1, 0));
        var behind = HookPointTemplate.Template.Create(new Vector3(0, 1, -60));
        GameObject? reached = null;
        stage.Player.OnZip += target => reached = target;
        stage.Keys.Hold(PlayerAction.Zip);
        stage.Run(0.1f);
        stage.Keys.Release(PlayerAction.Zip);
        stage.Keys.Turn(90, 0);
        stage.World.Frame(SlowFrame);
        stage.Keys.Turn(90, 0);
        right.SetActive(!isGone);
        stage.World.Frame(SlowFrame);
        Assert.Equal(isGone ? behind : right, reached);
    }

    [Fact]
    public void The_sparks_of_a_zip_run_along_its_own_rope()
    {
        using var stage = new TestStage();
        Assert.All([new Vector3(0, 40, 90), new Vector3(80, 10, 20)], target =>
        {
            stage.Gun.FireZip(target, targetObject: null, blink: false, silent: true);
            var sparks = stage.World.Roots.Single(static root => root.Active && root.Name.StartsWith("Zip sparks"));
            var end = sparks.Position + sparks.Forward * sparks.LocalScale.Z;
            Assert.True(Vector3.Distance(end, target) < 0.5f, $"They end at {end}.");
            stage.Run(1);
        });
    }

    // The rig lives on from the scene before: a new scene has its points before it has its player.
    [Fact]
    public void Points_in_reach_of_a_zip_glow_only_while_time_is_slow()
    {
        using var stage = new TestStage();
        var registry = EntityManager.Instance!;
        registry.UnregisterPlayer(stage.Player);
        var point = HookPointTemplate.Template.Create(new Vector3(60, 10, 0)).Get<HookPoint>()!;
        registry.RegisterPlayer(stage.Player);
        stage.Keys.Hold(PlayerAction.SlowMotion);
        stage.Run(0.2f);
        Assert.Equal(HookPointHighlightState.ZipInRange, point.highlightState);
        stage.Keys.Release(PlayerAction.SlowMotion);
        stage.Run(0.1f);
        Assert.Equal(HookPointHighlightState.None, point.highlightState);
    }
}
