/*
 * Plays a session to be looked at: the player in World goes through rest, shop, race, fight, menus
 * and a purchase, and Show marks the scenes in three languages. BuildStage must run first, for it
 * makes the stage that the scenes take from the field. TakePictures then runs as a routine in
 * World, and enters the worlds of the server and the second player where it needs them. The scenes
 * build on each other: the enemies sent in FightGiant are the background of ReadOverFight, and
 * VisitShop closes the menu that was opened there.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Bosses;
using Vorax.Content.Enemies;
using Vorax.Content.Online;
using Language = Vorax.LocalizationManager.Language;

namespace Vorax.Scenarios;

// What one of them sees, in the place where all meet.
public sealed partial class TogetherScenario
{
    /// <summary>
    /// Besides the giant. One in three is a stinger, so 24 make 8 stingers and 16 grunts.
    /// </summary>
    private const int Enemies = 24;
    /// <summary>
    /// ClearView sends away what is nearer to the player than this: a grunt 30 away goes, one 40
    /// away stays.
    /// </summary>
    private const float FreeView = 34;

    private static readonly Language[] Shot = [Language.English, Language.German, Language.Japanese];
    /// <summary>
    /// Where FightGiant holds the player: 15 above and 130 before the giant's place at (0, 150,
    /// 10).
    /// </summary>
    private static readonly Vector3 BeforeGiant = new(0, 165, -120);

    /// <summary>
    /// Null until BuildStage has run.
    /// </summary>
    private Bench? stage;

    /// <summary>
    /// Belongs to the world whose turn it is: inside flyer.World.Enter() the same name gives the
    /// other player's rig.
    /// </summary>
    private static GrapplePlayer Rig => EntityManager.Instance!.player!;

    private static PauseMenuController Pause => Rig.pauseMenuController!;

    private void BuildStage()
    {
        stage = new Bench(seed: 3);
        Call(World, 0);
        stage.Accompany(World, RoundTrip, LostShare);
        Call(stage.Add(RoundTrip, LostShare).World, 4);
    }

    private IEnumerator<Wait> TakePictures()
    {
        var flyer = stage!.Clients[0];
        yield return Wait.Run(Await(() => stage.Server.World.Scenes.ActiveName != ""));
        // These two join first and the bots are made only when both play, because NameBots takes
        // places 0 and 1 in networkedPlayers for them and names whoever follows from 2 on.
        stage.Join(World);
        stage.Join(flyer);
        yield return Wait.Run(Await(() => Bench.IsPlaying(World) && Bench.IsPlaying(flyer.World)));
        using (stage.Server.World.Enter())
        {
            for (int i = 2; i < Bench.MostClients; i++)
                stage.Server.Session.CreateBot();
        }
        yield return Wait.RealSeconds(1);
        NameBots();
        yield return Wait.RealSeconds(0.5f);
        Rig.Get<Hints>()!.Enabled = false;
        yield return Wait.Run(Show("at rest"));
        Rig.Object.SetPose(FiveWorlds.Arena.Shop!.Value.Position + new Vector3(-5, 0, 3), Quaternion.Identity);
        yield return Wait.Run(LookAt(FiveWorlds.Arena.Shop.Value.Position + new Vector3(0, 1.5f, 0)));
        yield return Wait.Run(Show("shop on the landing"));
        yield return Wait.Run(Race(flyer));
        yield return Wait.Run(FightGiant());
        yield return Wait.Run(ReadOverFight());
        yield return Wait.Run(VisitShop(flyer));
    }

    // Fourteen more, who only stand there.
    private void NameBots()
    {
        using var turn = stage!.Server.World.Enter();
        var players = EntityManager.Instance!.networkedPlayers;
        for (int i = 2; i < players.Count; i++)
        {
            players[i].networkedPlayerData.nickName.Set(StrangeText.CleanName(Names[i]));
            players[i].networkedPlayerData.platformUserID.Set((ulong)i);
            // Spreads the numbers over 1 to 23 without chance: bot 5 gets 25 % 23 + 1 = 3.
            players[i].networkedPlayerData.playerLevel.Set(new PlayerLevel(0, (ulong)(i * i % 23 + 1)));
        }
    }

    private IEnumerator<Wait> Race(Machine other)
    {
        GameEvent race;
        using (stage!.Server.World.Enter())
        {
            race = GameEventManager.Instance!.gameEvents.First(static candidate => candidate.isRace);
            // BodyOnServer takes a turn of World within this turn of the server and gives it back,
            // so the race is activated on the server.
            race.Activate(BodyOnServer().Get<PlayerAvatar>()!.player!);
        }
        yield return Wait.RealSeconds(1.5f);
        yield return Wait.Run(Show("waiting for a race"));
        other.Keys.Tap(PlayerAction.Answer);
        yield return Wait.Run(Await(() => race.state == GameEventState.Started));
        yield return Wait.RealSeconds(1.2f);
        Rig.zips = 2;
        Rig.remainingSlowmoTime = 1.6f;
        yield return Wait.Run(Show("in a race"));
        // Otherwise the race would still be on the HUD during the fight that follows.
        GameEventManager.Instance!.shownEvent?.Quit();
    }

    private IEnumerator<Wait> FightGiant()
    {
        SendEnemies(LaserTemplates.Boss);
        Protect(true);
        yield return Wait.RealSeconds(7);
        var gaze = new Gaze(Rig, Player, degreesPerSecond: 900);
        for (int frame = 0; frame < 70; frame++)
        {
            // Done anew in each frame, or whatever pushes or pulls at him would carry him off
            // before the picture.
            Rig.StopPlayerImmediate(unhookGrapples: true);
            Rig.Object.Position = BeforeGiant;
            // Leaves the missile 40 of the 70 frames to come near.
            if (frame == 30)
                SendMissile();
            // World may not know the giant yet; then the gaze is simply not moved in this frame.
            if (EntityManager.Instance!.enemies.FirstOrDefault(static enemy => enemy.Object.Template == LaserTemplates.Boss) is { } seen)
                gaze.LookAt(seen.Position + new Vector3(-12, 4, 0));
            yield return Wait.Frame;
        }
        // No frame passes before he is protected again, so only this one hit of 8 falls into the
        // gap.
        Protect(false);
        using (stage!.Server.World.Enter())
        {
            BodyOnServer().Damage(null, DamageTypes.Projectile, 8);
            for (int i = 0; i < 5; i++)
                BodyOnServer().Get<PlayerAvatar>()!.controller!.xp.AddXP(450);
        }
        Protect(true);
        yield return Wait.RealSeconds(0.3f);
        yield return Wait.Run(Show("hurt before a giant"));
    }

    private void Protect(bool isSafe)
    {
        var body = BodyOnServer();
        body.invulnerable = body.immuneToFallThreshold = isSafe;
    }

    private void SendMissile()
    {
        using var turn = stage!.Server.World.Enter();
        // Starts at (25, 235, -230), above and behind him, since he looks from z = -120 toward the
        // giant at z = 10.
        HubGrounds.Instance!.all[0].Spawn(ZombieMissileTemplate.Template, BeforeGiant + new Vector3(25, 70, -110), Quaternion.Identity)!
            .Get<Missile>()!.target = BodyOnServer();
    }

    private IEnumerator<Wait> ReadOverFight()
    {
        var speaker = stage!.Clients[0].World;
        speaker.Microphone = new SpokenFile(SpokenFile.Read("story_zone2_2"), () => speaker.Clock.UnscaledTime);
        // Worked out before the speaker's turn begins, for within it Rig is the speaker himself.
        var beside = Rig.Position + new Vector3(10, 4, 24);
        using (speaker.Enter())
        {
            GameSettingsManager.talkMode = GameSettings.TalkModes.Always;
            Rig.Object.Position = beside;
        }
        VoiceChatController.Instance!.voiceComms.Players[5].IsMuted = true;
        yield return Wait.RealSeconds(1);
        yield return Wait.Run(Show("somebody speaks"));
        Pause.Pause();
        yield return Wait.RealSeconds(0.8f);
        yield return Wait.Run(Show("menu over a fight"));
        Pause.ShowSettings();
        yield return Wait.RealSeconds(0.8f);
        yield return Wait.Run(Show("settings"));
        // Only the settings are hidden here; Pause.Close comes in VisitShop, after the shop has
        // been shown from the same menu.
        Pause.fullscreenController!.Hide();
        yield return Wait.RealSeconds(0.6f);
    }

    private IEnumerator<Wait> VisitShop(Machine flyer)
    {
        PersistentData.data.credits = 25;
        Pause.ShowShop();
        yield return Wait.RealSeconds(0.8f);
        yield return Wait.Run(Show("shop"));
        var shop = (CosmeticsMenuController)Pause.fullscreenController!.shopController!;
        shop.activeMenu!.itemToggleGroup.SetToggled(2);
        yield return Wait.Frame;
        shop.BuySelectedItem();
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.Run(Show("shop after buying"));
        Pause.Close();
        yield return Wait.RealSeconds(0.8f);
        using (flyer.World.Enter())
        {
            PersistentData.data.credits = 10;
            Wardrobe.Buy(Trails.All[2]);
            Rig.Object.Position = new Vector3(-40, 150, -190);
            Rig.StartPlayerWithVelocity(new Vector3(34, 16, 22));
        }
        var eye = World.Create("Camera");
        eye.Add<Camera>().Priority = 10;
        for (int frame = 0; frame < 45; frame++)
        {
            yield return Wait.Frame;
            // Finds the flyer: not owned here, wearing a trail, and with a body. The player in
            // World has bought a trail too, and IsOwned leaves him out. Until the flyer's trail
            // has come over the camera stays put, and such frames count among the 45.
            if (EntityManager.Instance!.networkedPlayers.Find(static player => player is { IsOwned: false, networkedPlayerData.trailCosmetic.Value.Worn: not null })?.avatar is not { } body)
                continue;
            eye.Position = body.Position + new Vector3(9, 2, -15);
            eye.LookAt(body.Position + new Vector3(-5, -1, 0));
        }
        yield return Wait.Run(Show("a trail as others see it"));
    }

    private void SendEnemies(Template giant)
    {
        using var turn = stage!.Server.World.Enter();
        var ground = HubGrounds.Instance!.all[0];
        ground.Spawn(giant, new Vector3(0, 150, 10), Maths.Euler(0, 180, 0));
        for (int i = 0; i < Enemies; i++)
            ground.Spawn(i % 3 == 0 ? StingerTemplate.Template : GruntTemplates.Grunt, ground.GetSpawnPosition(SpawnWaveData.Position.Random), Quaternion.Identity);
    }

    private IEnumerator<Wait> LookAt(Vector3 place)
    {
        // The gaze turns with limited speed, so it is told the place again in each frame. At 60
        // frames a second, 30 frames allow 450 degrees, enough for any turn.
        var gaze = new Gaze(Rig, Player, degreesPerSecond: 900);
        for (int frame = 0; frame < 30; frame++)
        {
            gaze.LookAt(place);
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Reads the id in World and finds the body with that id on the server. It takes its own turn
    /// for the first step, so it can be called inside a turn of the server as well as outside.
    /// </summary>
    private PlayerBody BodyOnServer()
    {
        uint id;
        using (World.Enter())
            id = EntityManager.Instance!.localMultiplayerAvatar!.Identity!.NetId;
        return stage!.Server.World.Network!.Find(id)!.Get<PlayerBody>()!;
    }

    // Whoever hangs still and cannot be hurt soon has somebody sitting in his eyes.
    private void ClearView()
    {
        // Read while World still has the turn; after the next line Rig would be sought on the
        // server.
        var place = Rig.Position;
        using var turn = stage!.Server.World.Enter();
        // A copy, because Despawn may take enemies out of the list during the loop. The giant and
        // those that leave with a carrier stay at any distance.
        foreach (var enemy in EntityManager.Instance!.enemies.ToArray())
        {
            if (enemy.Object.Template != LaserTemplates.Boss && !enemy.leavesWithCarrier && Vector3.Distance(enemy.Position, place) < FreeView)
                enemy.Despawn(silent: true);
        }
    }

    /// <summary>
    /// Clears the view on the server, gives World 0.2 s to learn of it, and sets one mark per
    /// language, such as "at rest German". The two frames before a mark let the texts change, and
    /// the one after it keeps the next language out. English is set again at the end.
    /// </summary>
    private IEnumerator<Wait> Show(string what)
    {
        ClearView();
        yield return Wait.RealSeconds(0.2f);
        foreach (var language in Shot)
        {
            GameSettingsManager.language = language;
            yield return Wait.Frame;
            yield return Wait.Frame;
            Mark($"{what} {language}");
            yield return Wait.Frame;
        }
        GameSettingsManager.language = Language.English;
    }

    /// <summary>
    /// Waits at most 30 s of unscaled time and then returns whether the condition holds or not. If
    /// it holds from the start, no frame passes.
    /// </summary>
    private IEnumerator<Wait> Await(Func<bool> condition)
    {
        for (double end = World.Clock.UnscaledTime + 30; !condition() && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }
}
