/*
 * Leads one client through the menus by script while the others duel, and gathers texts that do
 * not fit. ReadMenus fixes the order: FillUp and Shelter prepare the bench, Tour runs once per
 * hand as a routine in the reader's world, then ReadHud, Buy, MoveSettings and BeginAnew step the
 * bench themselves. The purchases lean on one another, since the credits given at the start pay
 * for each trail exactly once. BeginAnew must stay last, because it wipes the progress and takes
 * the reader off the server.
 */
using Vorax.Content.Menus;
using Vorax.Content.Online;
using Language = Vorax.LocalizationManager.Language;
using State = Vorax.Player.GrapplePlayer.PlayerState;

namespace Vorax.Scenarios;

// One of them reads everything that there is to read, first with a mouse, then with a gamepad alone, while the others fight.
public sealed partial class TogetherScenario
{
    private const double LongestTour = 900;
    private const double LongestToSee = 0.5;

    /// <summary>Two clicks that follow each other faster are one wish.</summary>
    private const float SecondsToLook = 0.6f;

    /// <summary>
    /// Width to height, from narrow to wide. ReadAll and ReadHud leave Shapes[1], 16:9, behind
    /// them, so its place in the list matters.
    /// </summary>
    private static readonly float[] Shapes = [4f / 3, 16f / 9, 32f / 9];

    /// <summary>
    /// Filled by ReadAll and ReadHud. An entry from ReadAll names screen, language and text but not
    /// the shape, so a text that overflows in all three shapes, or in both tours, counts once.
    /// </summary>
    private readonly HashSet<string> overflowing = [];

    private void ReadMenus()
    {
        using var bench = Gather(IsShort ? 4 : Bench.MostClients);
        FillUp(bench);
        foreach (var other in bench.Clients.Skip(1))
            other.Play((rig, keys) => new DuelBot(rig, keys, 0).Play);
        var reader = bench.Clients[0].World;
        var devices = new Devices();
        var bought = new Samples();
        Shelter(bench, reader);
        using (reader.Enter())
        {
            reader.Actions.source = new DeviceActions(devices);
            // Exactly the price of all trails together, so that CheckRestart can expect 0 credits
            // once each is bought.
            PersistentData.data.credits = (ulong)Trails.All.Sum(static trail => (long)trail.price);
        }
        foreach (var (hand, name) in ((MenuHand, string)[])[(new MouseHand(reader, devices), "mouse"), (new PadHand(reader, devices), "gamepad")])
        {
            Routine tour;
            // The routine only starts here; it moves on while RunUntil steps the bench, and has to
            // end within LongestTour.
            using (reader.Enter())
                tour = ScriptRunner.Start(reader, Tour(reader, hand, name));
            Check($"{name}_comes_through", bench.RunUntil(() => !tour.IsRunning, LongestTour), "he is still in the menus");
            if (hand is PadHand pad)
                Check("gamepad_reaches_all", pad.Unreached.Count == 0, string.Join(", ", pad.Unreached));
        }
        ReadHud(bench, reader);
        // Two of these trails were bought and taken off during the tours; Buy puts them on again,
        // so each trail brings a change that the others can see.
        foreach (var trail in Trails.All)
            bought.Add(Buy(bench, trail));
        Bar("overflowing_texts", overflowing.Count, 0, "texts");
        Check("texts_fit", overflowing.Count == 0, string.Join("; ", overflowing.Take(12)));
        Bar("bought", bought.Within(1), LongestToSee, "s until all others see a new trail");
        CheckRestart(reader);
        MoveSettings(bench);
        BeginAnew(bench);
    }

    // Whoever gives up all he has reached leaves the others first.
    private void BeginAnew(Bench bench)
    {
        var reader = bench.Clients[0].World;
        using (reader.Enter())
            Pause.Pause();
        bench.Run(0.2);
        using (reader.Enter())
            Pause.ShowSettings();
        bench.Run(0.4);
        using (reader.Enter())
        {
            var settings = (GameSettingsController)Pause.fullscreenController!.settingsController;
            settings.AskForReset();
            settings.ResetProgress();
            settings.AcceptProgressReset();
        }
        // He has left when his network is gone, a scene stands again and the server counts one
        // connection fewer: 3 when 4 clients were gathered. The bots that FillUp made are not in
        // this sum.
        bool hasLeft = bench.RunUntil(() => reader is { Network: null, Scenes.ActiveName: not "" } && bench.Server.Session.Connections.Count == bench.Clients.Count - 1, 20);
        Check("reset_leaves_first", hasLeft, $"he is in {reader.Scenes.ActiveName}, and {bench.Server.Session.Connections.Count} are still here");
        using var turn = reader.Enter();
        Check("reset_takes_all", PersistentData.data is { credits: 0, cosmeticsOwned.Count: 0 }, "something is left");
    }

    // Whoever has no machine of his own only stands there.
    private static void FillUp(Bench bench)
    {
        using (bench.Server.World.Enter())
        {
            // Makes up the number with bots; with Bench.MostClients clients the loop does nothing.
            for (int i = bench.Clients.Count; i < Bench.MostClients; i++)
                bench.Server.Session.CreateBot();
        }
        bench.Run(0.5);
        // Only somebody whom one knows again can be muted.
        using (bench.Server.World.Enter())
        {
            // NetId differs from player to player, so it serves as a distinct id for whoever still
            // has 0. The run before lets the new bots settle in, and the one after lets the
            // clients learn the ids.
            foreach (var player in EntityManager.Instance!.networkedPlayers.Where(static player => player.networkedPlayerData.platformUserID == 0))
                player.networkedPlayerData.platformUserID.Set(player.Identity!.NetId);
        }
        bench.Run(0.5);
    }

    // A death would close what he reads.
    private static void Shelter(Bench bench, World reader)
    {
        uint id;
        using (reader.Enter())
        {
            EntityManager.Instance!.player!.StopPlayerImmediate(unhookGrapples: true);
            // The same NetId names him in both worlds, so the id read on the client finds his body
            // on the server, and the flags are set on that one.
            id = EntityManager.Instance.localMultiplayerAvatar!.Identity!.NetId;
        }
        using var turn = bench.Server.World.Enter();
        var body = bench.Server.World.Network!.Find(id)!.Get<PlayerBody>()!;
        body.invulnerable = body.immuneToFallThreshold = true;
    }

    /// <summary>
    /// Runs in the reader's world and waits by yielding, so the bench goes on between the steps.
    /// Each screen is opened from the pause menu and left by GoBack, because the next hand.Use
    /// looks for its button there. The checks carry the name of the hand, which keeps the two tours
    /// apart.
    /// </summary>
    private IEnumerator<Wait> Tour(World reader, MenuHand hand, string name)
    {
        var rig = EntityManager.Instance!.player!;
        var place = rig.Position;
        yield return Wait.Run(OpenMenu(hand));
        // In a shared game the menu must not slow his clock, hence the scale of 1.
        Check($"{name}_opens_menu", rig.state == State.PauseMenu && reader.Clock.Scale == 1, $"he is in {rig.state}, time runs at {reader.Clock.Scale}");
        yield return Wait.Run(ReadAll(reader, "menu"));
        yield return Wait.Run(hand.Use("menu_settings"));
        yield return Wait.RealSeconds(0.4f);
        var settings = new SettingsTour(hand, (GameSettingsController)rig.pauseMenuController!.fullscreenController!.settingsController, page => ReadAll(reader, page));
        yield return Wait.Run(settings.ChangeAll());
        Check($"{name}_changes_settings", settings is { Unchanged.Count: 0, Changed: > 20 }, $"{settings.Changed} changed, but not {string.Join(", ", settings.Unchanged)}");
        yield return Wait.Run(GoBack(hand));
        yield return Wait.Run(hand.Use("menu_codex"));
        yield return Wait.RealSeconds(0.4f);
        yield return Wait.Run(ReadAll(reader, "codex"));
        yield return Wait.Run(GoBack(hand));
        yield return Wait.Run(hand.Use("menu_shop"));
        yield return Wait.RealSeconds(0.4f);
        yield return Wait.Run(ReadAll(reader, "shop"));
        // A different trail for each hand, since the first tour leaves its own bought: shop_buy
        // has to buy here, not merely put on.
        var trail = Trails.All[name == "mouse" ? 4 : 1];
        yield return Wait.Run(hand.Use(trail.Name));
        yield return Wait.Run(hand.Use("shop_buy"));
        Check($"{name}_buys", trail.isOwned && trail.isEquipped, $"{trail.displayName} is not his");
        // Without this wait both uses of shop_buy could pass as one wish, and the trail would stay
        // on.
        yield return Wait.RealSeconds(SecondsToLook);
        yield return Wait.Run(hand.Use("shop_buy"));
        Check($"{name}_takes_off", trail.isOwned && !trail.isEquipped, $"he still wears {trail.displayName}");
        yield return Wait.Run(GoBack(hand));
        // Counted before the button is used. Any difference passes, up or down, because the second
        // tour may find somebody muted whom the first one left so.
        var voices = VoiceChatController.Instance!.voiceComms.Players;
        int muted = voices.Count(static voice => voice.IsMuted);
        yield return Wait.Run(hand.Use("Microphones"));
        Check($"{name}_mutes", voices.Count(static voice => voice.IsMuted) != muted, "nobody was muted");
        Check($"{name}_stays_in_place", Vector3.Distance(place, rig.Position) < 0.1f, $"his body went from {place} to {rig.Position}");
        // Stands for a running event. The restart button has to quit it and close the menu, which
        // is why OpenMenu comes again before the resume button is tried.
        var board = new KillBoard();
        rig.hudController!.gameEvent = board;
        yield return Wait.Frame;
        yield return Wait.Run(hand.Use("pause_menu_restart"));
        yield return Wait.RealSeconds(0.4f);
        Check($"{name}_leaves_event", board.HasQuit && rig.state == State.Play, $"quit: {board.HasQuit}, and he is in {rig.state}");
        rig.hudController.gameEvent = null;
        yield return Wait.Run(OpenMenu(hand));
        yield return Wait.Run(hand.Use("pause_menu_resume"));
        yield return Wait.RealSeconds(0.4f);
        Check($"{name}_plays_on", rig.state == State.Play, $"he is in {rig.state}");
    }

    // A death closes it again.
    private static IEnumerator<Wait> OpenMenu(MenuHand hand)
    {
        yield return Wait.Run(hand.Press(hand.PauseKey));
        yield return Wait.RealSeconds(0.4f);
    }

    private static IEnumerator<Wait> GoBack(MenuHand hand)
    {
        yield return Wait.Run(hand.Use("menu_back"));
        yield return Wait.RealSeconds(0.5f);
    }

    /// <summary>What the player sees, in all languages and on displays of all shapes.</summary>
    private IEnumerator<Wait> ReadAll(World reader, string screen)
    {
        // Kept to be set back at the end together with the aspect, for the tour goes on in the
        // same world. Between, each shape is tried with each language but Undefined, or with
        // German alone in the short form.
        var chosen = GameSettingsManager.language;
        foreach (float shape in Shapes)
        {
            reader.Drawing.Aspect = shape;
            foreach (var language in IsShort ? [Language.German] : Enum.GetValues<Language>().Where(static language => language != Language.Undefined))
            {
                GameSettingsManager.language = language;
                // Two frames for the texts to follow the new language and shape before they are
                // measured.
                yield return Wait.Frame;
                yield return Wait.Frame;
                overflowing.UnionWith(MenuTexts.FindOverflowing(reader).Select(text => $"{screen}, {language}: {text}"));
            }
        }
        GameSettingsManager.language = chosen;
        reader.Drawing.Aspect = Shapes[1];
        yield return Wait.Frame;
    }

    // Everything that the HUD can say, at once.
    private void ReadHud(Bench bench, World reader)
    {
        // Kept through all the runs and destroyed at the end. It gathers while the bench runs, so
        // its sums are read only after the last run.
        HudSheet sheet;
        using (reader.Enter())
        {
            var rig = EntityManager.Instance!.player!;
            rig.Get<Crosshair>()!.Enabled = false;
            rig.hudController!.gameEvent = new KillBoard();
            rig.hudController.PlayCountdown($"{Names[1]}\n{new LocalizableString("online_respawning").GetValue()}", 600);
            sheet = reader.Create("Sheet").Add<HudSheet>();
        }
        foreach (float shape in Shapes)
        {
            foreach (var language in Enum.GetValues<Language>().Where(static language => language != Language.Undefined))
            {
                using (reader.Enter())
                {
                    reader.Drawing.Aspect = shape;
                    GameSettingsManager.language = language;
                    var hud = EntityManager.Instance!.player!.hudController!;
                    hud.PlayOverlayNotification(new LocalizableString("hud_overlay_notification_kill_streak"));
                    // GetValue gives the text in the language of now, so the language has to be
                    // set before it, and the status anew for each language.
                    hud.status = new LocalizableString("online_event_outside").GetValue();
                }
                // Names the language and shape for what the sheet finds in the following 0.3 s.
                sheet.Moment = $"{language}, {shape:0.0}";
                bench.Run(0.3);
            }
        }
        using var turn = reader.Enter();
        GameSettingsManager.language = Language.English;
        reader.Drawing.Aspect = Shapes[1];
        EntityManager.Instance!.player!.hudController!.StopCountdown();
        sheet.Object.Destroy();
        Check("hud_says_much", sheet.Letters > 100, $"it shows {sheet.Letters} letters");
        Bar("hidden_aim", sheet.Covered, 0, "of the middle tenth");
        Check("aim_is_free", sheet.Covering.Count == 0, string.Join("; ", sheet.Covering.Take(6)));
        overflowing.UnionWith(sheet.Outside);
    }

    /// <summary>Seconds until all others see it.</summary>
    private static double Buy(Bench bench, TrailCosmeticData trail)
    {
        // The result is time on the bench's clock. If somebody still does not see the trail after
        // 5 s the wait ends, and about 5 is returned, far above LongestToSee.
        var reader = bench.Clients[0].World;
        uint id;
        using (reader.Enter())
        {
            id = EntityManager.Instance!.networkedPlayer!.Identity!.NetId;
            // A trail that he bought on his tour is not bought again but put on.
            if (!Wardrobe.Buy(trail))
                Wardrobe.PutOn(trail);
        }
        double paid = bench.Now;
        // Looks at each other client's own copy of the reader's data, found by his NetId, so the
        // slowest of them sets the time.
        bench.RunUntil(() => bench.Clients.Skip(1).All(other => other.World.Network!.Find(id)!.Get<NetworkedPlayerData>()!.trailCosmetic.Value.Worn == trail), 5);
        return bench.Now - paid;
    }

    private void CheckRestart(World reader)
    {
        // A fresh world on the same storage stands for a program started again: it can know only
        // what was saved. This has to come after the last purchase and before BeginAnew.
        using var next = new World { Storage = reader.Storage };
        using var turn = next.Enter();
        // Distinct keeps a trail stored twice from making up for a missing one.
        int owned = PersistentData.data.cosmeticsOwned.Distinct().Count();
        Check("owned_after_restart", owned == Trails.All.Count && PersistentData.data.credits == 0, $"{owned} trails and {PersistentData.data.credits} credits are there");
    }
}
