using Vorax.Content.Arenas;
using Vorax.Content.Enemies;

namespace Vorax.Tests;

/// <summary>What the same rig does otherwise where many share one clock: it walks, boosts, and no menu stops the game.</summary>
public class SharedRigTests
{
    private static TestStage Share()
    {
        var stage = new TestStage();
        new GameObject("Match").Enter().Add<GameManager>().gameMode = GameManager.GameMode.Freeroam;
        stage.Run(0.1f);
        stage.Player.state = GrapplePlayer.PlayerState.Play;
        stage.Player.ResetAbilities();
        return stage;
    }

    private static void AddFloor(Vector3 middle, Vector3 size)
    {
        var floor = new GameObject("Floor") { Layer = Layers.Environment, LocalPosition = middle };
        floor.Add<BoxCollider>().Size = size;
        floor.Enter();
    }

    [Fact]
    public void Feet_carry_to_the_wall_and_over_the_edge()
    {
        using var stage = Share();
        AddFloor(new(0, -1, 0), new(20, 2, 40));
        AddFloor(new(0, 5, 18), new(20, 10, 2));
        stage.Player.Position = new(0, 0.05f, 0);
        stage.Keys.walk = Vector2.UnitY;
        stage.Run(1);
        Assert.Equal(10, stage.Player.Velocity.Z, 0.2f);
        stage.Run(2);
        Assert.InRange(stage.Player.Position.Z, 16, 17);
        stage.Keys.walk = Vector2.Zero;
        stage.Run(0.5f);
        Assert.True(stage.Player.isOnFeet);
        stage.Keys.walk = Vector2.UnitX;
        stage.Run(2);
        Assert.True(stage.Player.Position is { X: > 10, Y: < -2 }, $"{stage.Player.Position}");
        Assert.False(stage.Player.isOnFeet);
        Assert.Equal(10, stage.Player.Velocity.X, 1.5f);
    }

    [Fact]
    public void The_booster_lifts_who_stands_and_is_paid_in_energy()
    {
        using var stage = Share();
        var start = stage.Player.Position;
        stage.Keys.Hold(PlayerAction.Boost);
        stage.Run(1);
        Assert.True(stage.Player.Position.Y > start.Y + 2, $"{stage.Player.Position}");
        Assert.Equal(SlowmoEnergy.Most - 0.25f, stage.Player.remainingSlowmoTime, 0.02f);
        stage.Keys.ReleaseAll();
        stage.Run(0.5f);
        float rising = stage.Player.Velocity.Y;
        stage.Keys.Tap(PlayerAction.Boost);
        stage.Run(0.1f);
        stage.Keys.Tap(PlayerAction.Boost);
        stage.Run(0.1f);
        Assert.True(stage.Player.Velocity.Y > rising + 10, $"{rising} became {stage.Player.Velocity.Y}");
    }

    [Theory]
    [InlineData(GameManager.GameMode.Freeroam, false)]
    [InlineData(GameManager.GameMode.Tutorial, true)]
    public void Slow_motion_is_promised_only_where_there_is_some(GameManager.GameMode mode, bool isSaid)
    {
        using var stage = new TestStage();
        var said = new List<string>();
        stage.World.Sound.Posted += (name, _) => said.Add(name);
        GameSettingsManager.language = LocalizationManager.Language.English;
        new GameObject("Announcer").Enter().Add<AudioManager>();
        LevelSettings.activeLevelData = new LevelData { gameMode = mode };
        new GameObject("Match").Enter().Add<GameManager>();
        stage.Run(0.1f);
        stage.Player.remainingSlowmoTime = 0;
        stage.Player.RefillEnergy();
        Assert.Equal(isSaid, said.Contains("Player_UI_Announce_Slomo_Fully_Charged"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_held_while_he_boosts_or_dashes_hangs_there(bool boosts)
    {
        using var stage = Share();
        if (boosts)
            stage.Keys.Hold(PlayerAction.Boost);
        else
            stage.Player.Blink(new(0, 0, 400));
        stage.Run(0.1f);
        stage.Player.Hold(GrapplePlayer.HeldBy.Death, isHeld: true);
        var place = stage.Player.Position;
        stage.Run(2);
        Assert.Equal(place, stage.Player.Position);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.1f)]
    public void The_menu_holds_the_body_and_gives_its_speed_back(float open)
    {
        using var stage = Share();
        var speed = new Vector3(0, 5, 40);
        stage.Player.rigidbody!.UseGravity = false;
        stage.Player.rigidbody.Drag = 0;
        stage.Player.StartPlayerWithVelocity(speed);
        var menu = stage.Player.pauseMenuController!;
        for (int i = 0; i < 3; i++)
        {
            menu.SetTimePause(true);
            stage.Run(open);
            Assert.False(TimeManager.isPaused);
            menu.SetTimePause(false);
            stage.Run(0.12f);
        }
        stage.Run(0.4f);
        Assert.True(Vector3.Distance(speed, stage.Player.Velocity) < 0.01f, $"{stage.Player.Velocity}");
    }

    [Fact]
    public void A_gate_flown_through_with_the_menu_open_turns_the_speed_of_before()
    {
        using var stage = Share();
        var exit = new GameObject("Exit").Enter();
        exit.SetPose(new(500, 0, 0), Maths.Euler(0, 90, 0));
        var gate = new GameObject("Gate") { LocalPosition = new(0, 0, 10) };
        var opening = gate.Add<BoxCollider>();
        (opening.Size, opening.IsTrigger) = (new(20, 20, 4), true);
        var portal = gate.Add<WarpPortal>();
        (portal.layerMask, portal.exitTransform) = (Layers.Mask(Layers.Player), exit);
        gate.Enter();
        stage.Player.rigidbody!.UseGravity = false;
        stage.Player.rigidbody.Drag = 0;
        stage.Player.StartPlayerWithVelocity(new(0, 0, 100));
        stage.Player.pauseMenuController!.SetTimePause(true);
        stage.Run(1);
        Assert.True(stage.Player.Position.X > 400, $"{stage.Player.Position}");
        stage.Player.pauseMenuController.SetTimePause(false);
        stage.Run(0.5f);
        Assert.True(Vector3.Distance(new(100, 0, 0), stage.Player.Velocity) < 0.1f, $"{stage.Player.Velocity}");
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_dash_through_a_gate_ends_at_its_exit(int frameRate)
    {
        foreach (int away in new[] { 40, 43, 46, 49 })
        {
            using var stage = Share();
            var exit = new GameObject("Exit").Enter();
            exit.SetPose(new(500, 0, 0), Maths.Euler(0, 90, 0));
            var gate = new GameObject("Gate") { LocalPosition = new(0, 0, away) };
            var opening = gate.Add<BoxCollider>();
            (opening.Size, opening.IsTrigger) = (new(20, 20, 3), true);
            var portal = gate.Add<WarpPortal>();
            (portal.layerMask, portal.exitTransform) = (Layers.Mask(Layers.Player), exit);
            gate.Enter();
            var prey = SimplePool.Spawn(GruntTemplates.Grunt, new(0, 0, 100), Quaternion.Identity);
            stage.Player.Blink(prey.Position, prey);
            for (int i = 0; i < frameRate && stage.Player.blinkActive; i++)
                stage.World.Frame(1f / frameRate);
            Assert.True(Vector3.Distance(exit.Position, stage.Player.Position) < 20, $"{stage.Player.Position}, gate {away} m away");
            Assert.True(stage.Player.Velocity.X > 50, $"{stage.Player.Velocity}");
        }
    }

    // Pressed while the countdown runs. Who still holds it aims as soon as he is free, and flies when he lets go.
    [Theory]
    [InlineData(2, true)]
    [InlineData(0.2f, false)]
    public void A_zip_pressed_before_the_start_of_a_race_comes_with_it(float before, bool isHeld)
    {
        using var stage = Share();
        HookPointTemplate.Template.Create(new(0, 1, 60));
        stage.Player.Hold(GrapplePlayer.HeldBy.Event, isHeld: true);
        stage.Run(0.1f);
        GameObject? reached = null;
        stage.Player.OnZip += target => reached = target;
        stage.Keys.Hold(PlayerAction.Zip);
        stage.Run(0.05f);
        if (!isHeld)
            stage.Keys.Release(PlayerAction.Zip);
        stage.Run(before);
        Assert.Null(reached);
        stage.Player.Hold(GrapplePlayer.HeldBy.Event, isHeld: false);
        stage.Run(0.1f);
        stage.Keys.Release(PlayerAction.Zip);
        stage.Run(0.1f);
        Assert.NotNull(reached);
    }

    [Fact]
    public void A_dash_catches_prey_that_flies_on()
    {
        using var stage = Share();
        var prey = SimplePool.Spawn(GruntTemplates.Grunt, new(0, 0, 100), Quaternion.Identity);
        stage.Player.Blink(prey.Position, prey);
        float nearest = float.MaxValue;
        for (int frame = 0; frame < 60 && stage.Player.blinkActive; frame++)
        {
            prey.Position = new(frame * 0.4f, 0, 100);
            stage.Run(1 / 60f);
            nearest = Math.Min(nearest, Vector3.Distance(prey.Position, stage.Player.Position));
        }
        Assert.True(nearest < 2.5f, $"{nearest} m away");
    }

    [Fact]
    public void A_dash_does_not_follow_prey_into_its_next_life()
    {
        using var stage = Share();
        var prey = SimplePool.Spawn(GruntTemplates.Grunt, new(0, 0, 100), Quaternion.Identity);
        stage.Player.Blink(prey.Position, prey);
        stage.Run(0.1f);
        SimplePool.Despawn(prey);
        Assert.Same(prey, SimplePool.Spawn(GruntTemplates.Grunt, new(300, 0, 0), Quaternion.Identity));
        stage.RunUntil(() => !stage.Player.blinkActive);
        Assert.True(Math.Abs(stage.Player.Position.X) < 1, $"{stage.Player.Position}");
    }

    [Theory]
    [InlineData("warp")]
    [InlineData("hold")]
    [InlineData("respawn")]
    [InlineData("lantern goes out")]
    [InlineData("lantern goes")]
    public void Whatever_takes_the_rope_frees_the_hand_in_the_same_frame(string what)
    {
        using var stage = Share();
        var player = stage.Player;
        var lantern = HookPointTemplate.Template.Create(new(0, 30, 40));
        stage.Keys.Turn(0, 35);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => player.isHooked);
        Assert.True(player.isHooked);
        switch (what)
        {
            case "warp":
                player.Warp(new Pose(new(0, 50, 0), Quaternion.Identity), Vector3.UnitZ);
                break;
            case "hold":
                player.Hold(GrapplePlayer.HeldBy.Event, isHeld: true);
                break;
            case "respawn":
                player.Reset();
                player.BringBack();
                break;
            case "lantern goes out":
                lantern.Get<HookPoint>()!.isHookActive = false;
                break;
            default:
                lantern.Destroy();
                stage.Run(1 / 60f);
                break;
        }
        Assert.False(player.isHooked);
        Assert.Null(player.rightGun?.hookPosition);
    }

    [Fact]
    public void Who_comes_back_hangs_where_he_is_until_his_first_hook()
    {
        using var stage = Share();
        var player = stage.Player;
        var place = new Vector3(0, 50, 0);
        HookPointTemplate.Template.Create(place + new Vector3(0, 30, 40));
        player.WaitForReturn("", PlayerEntity.PlayerEntityType.Elite, DamageTypes.Projectile);
        stage.Run(RemotePlayer.SecondsDown);
        Assert.True(player is { IsHeld: true, grapplingEnabled: false });
        player.ReturnTo(new Pose(place, Quaternion.Identity));
        stage.Run(5);
        Assert.Equal(place, player.Position);
        stage.Keys.Turn(0, 35);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.RunUntil(() => player.isHooked);
        stage.Run(0.5f);
        Assert.True(player.isStarted && player.Velocity.Length() > 1);
    }

    [Fact]
    public void Who_comes_back_with_his_trigger_held_shoots_when_he_presses_it_anew()
    {
        using var stage = Share();
        int shots = 0;
        stage.Player.handRight.pistol!.onFire.Add(() => shots++);
        stage.Keys.Hold(PlayerAction.Fire);
        stage.Run(0.5f);
        Assert.True(shots > 0);
        stage.Player.WaitForReturn("", PlayerEntity.PlayerEntityType.Elite, DamageTypes.Projectile);
        stage.Run(RemotePlayer.SecondsDown);
        stage.Player.ReturnTo(new Pose(new(0, 50, 0), Quaternion.Identity));
        shots = 0;
        stage.Run(1);
        Assert.Equal(0, shots);
        stage.Keys.Release(PlayerAction.Fire);
        stage.Run(0.1f);
        stage.Keys.Hold(PlayerAction.Fire);
        stage.Run(0.5f);
        Assert.True(shots > 0);
    }

    [Theory]
    [InlineData("Maja", PlayerEntity.PlayerEntityType.Unknown, DamageTypes.Projectile, "Getötet von Maja\n")]
    [InlineData("", PlayerEntity.PlayerEntityType.Elite, DamageTypes.Projectile, "Getötet von Ballermann\n")]
    [InlineData("", PlayerEntity.PlayerEntityType.Unknown, DamageTypes.Melee, "Gerammt\n")]
    [InlineData("", PlayerEntity.PlayerEntityType.Unknown, DamageTypes.System, "")]
    public void Who_falls_reads_in_his_language_by_whom_or_what(string player, PlayerEntity.PlayerEntityType kind, DamageTypes with, string title)
    {
        using var stage = Share();
        var systems = new GameObject("Systems");
        systems.Add<LocalizationManager>().file =
            "\"Id\";\"English\";\"French\";\"German\"\n\"online_killed_by\";\"\";\"\";\"Getötet von [NAME]\"\n\"page\";\"Grunt\";\"\";\"Ballermann\"\n\"killed_by_melee\";\"\";\"\";\"Gerammt\"\n";
        systems.Add<UnlockManager>().enemyListData.enemyList.Add(new() { type = PlayerEntity.PlayerEntityType.Elite, displayTitleStringId = "page" });
        systems.Enter();
        LocalizationManager.Instance!.SetLanguage(LocalizationManager.Language.German);
        stage.Player.WaitForReturn(player, kind, with);
        Assert.Equal(title, stage.Player.hudController!.countdown!.tmpTitle.Text);
    }

    [Fact]
    public void Who_leaves_while_he_is_down_comes_to_rest_elsewhere()
    {
        using var stage = Share();
        stage.World.Scenes.Register("Menu", static () => { });
        stage.Player.WaitForReturn("", PlayerEntity.PlayerEntityType.Unknown, DamageTypes.Projectile);
        stage.Run(1);
        stage.World.Scenes.Load("Menu");
        stage.Run(RemotePlayer.SecondsDown);
        Assert.False(stage.Player.isStarted);
        Assert.Equal(Vector3.Zero, stage.Player.Velocity);
    }

    [Fact]
    public void A_dash_ends_with_the_scene_that_it_began_in()
    {
        using var stage = Share();
        stage.World.Scenes.Register("Menu", static () => { });
        stage.Player.Blink(new(0, 0, 400));
        stage.Run(0.1f);
        Assert.True(stage.Player.blinkActive);
        stage.World.Scenes.Load("Menu");
        stage.Run(0.1f);
        var place = stage.Player.Position;
        stage.Run(4);
        Assert.Equal((false, place), (stage.Player.isStarted, stage.Player.Position));
    }

    [Fact]
    public void What_was_said_while_the_menu_was_open_is_not_written_after_it()
    {
        using var stage = Share();
        var subtitles = stage.Player.Object.GetInChildren<SubtitlesDisplayController>()!;
        subtitles.Show("Kill streak", 1, default);
        stage.Run(0.2f);
        stage.Player.pauseMenuController!.Pause();
        stage.Run(2);
        stage.Player.pauseMenuController.Resume();
        stage.Run(0.2f);
        Assert.Equal("", subtitles.textComponent.Text);
    }
}
