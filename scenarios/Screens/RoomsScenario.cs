/*
 * Drives a crowded level menu through simulated devices to see that levels can be chosen, that a
 * long list draws with little garbage and that a closed board leaves the menu as it was. Build
 * connects the devices and loads the first scene; Script then fills the catalogue, loads the menu
 * again and adds the board to it. Visit walks through zones and levels with one hand and ends in
 * ReadBoard, which opens the board, answers its dialog, scrolls and goes back. The hands and the
 * handlers made in BuildBoard meet in the fields for the board, the list, the dialog and the
 * chosen entry.
 */
using Vorax.Content.Menus;
using Vorax.Content.Style;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>
/// The menu as full as it can get: five zones of five levels, tests, a board with ten thousand names and a dialog over it.
/// Somebody goes everywhere with the mouse, then with a gamepad.
/// </summary>
public sealed class RoomsScenario : Scenario
{
    private const int ZoneCount = 5;
    private const int LevelsInZone = 5;
    private const int Names = 10_000;
    private const int TurnsOfWheel = 40;
    private const float DegreesPerSecond = 40;

    /// <summary>Bytes a frame, for the script that waits.</summary>
    private const double MostGarbage = 8;

    private static readonly Mesh Body = new MeshBuilder { Color = Color.Hex("#4A5578") }
        .Crystal(new Vector3(0, 0, -0.5f), new Vector3(0, 0, 0.5f), radius: 0.3f)
        .Around(Vector3.UnitZ, 3, static wing => wing.Extrude([new(0.2f, 0.1f), new(0.75f, 0.3f), new(0.6f, 0)], depth: 0.05f))
        .Build("Model on a board");

    /// <summary>
    /// The strings are made once, so drawing a row has nothing to format. 7919 shares no factor
    /// with 10,000, so no two pilots get the same number: rank 1 is "Pilot 7919" with 9999 * 137 =
    /// 1369863 points, rank 2 is "Pilot 5838", and the last rank is "Pilot 0" with 0 points.
    /// </summary>
    private static readonly (string Rank, string Name, string Score)[] Pilots =
        [.. Enumerable.Range(1, Names).Select(static rank => ($"{rank}", $"Pilot {rank * 7919 % Names}", $"{(Names - rank) * 137}"))];

    private readonly Devices devices = new();
    private UIContainer board = null!;
    private UIScrollList list = null!;
    private Question question = null!;
    /// <summary>
    /// Entries count from 0, so -1 means that none has been pressed yet.
    /// </summary>
    private int chosen = -1;

    public override string Name => "rooms";

    public override string About => "a menu with 25 levels, a board of 10,000 names and a dialog over it, by mouse and by gamepad";

    public override float Seconds => 600;

    public override IReadOnlyList<(int Width, int Height)> PictureSizes => [(1280, 720), (3840, 2160)];

    /// <summary>
    /// Looked up at each use, because Script loads the menu a second time and a controller kept
    /// from before would belong to the old one. It needs a main menu that is loaded.
    /// </summary>
    private static GameSoloMenuController Levels => MainMenuManager.Instance!.gameSoloMenuController!;

    public override void Build()
    {
        PersistentData.RunOnStart();
        // The hands get this same Devices object, so what they report on it comes to the game as
        // its input.
        World.Actions.source = new DeviceActions(devices);
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        // LevelManager has to exist first, hence the wait above. The new catalogue and the menu to
        // start with are both set before the menu is loaded again, and so the hands begin at the
        // levels without using "menu_play".
        FillCatalogue();
        MainMenuManager.lastSelectedMenu = MainMenuManager.MenuType.GameSolo;
        LevelManager.Instance.LoadMainMenu();
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        // The board becomes a neighbour of the level menu in the scene, so it can be built only
        // after the last load of that menu.
        BuildBoard();
        yield return Wait.Run(Visit(new MouseHand(World, devices), "mouse"));
        // Without measuring, the mouse alone goes round; gamepad and sandbox are left out.
        if (!Measures)
            yield break;
        var pad = new PadHand(World, devices);
        yield return Wait.Run(Visit(pad, "gamepad"));
        Check("gamepad_reaches_all", pad.Unreached.Count == 0, string.Join(", ", pad.Unreached));
        yield return Wait.Run(VisitSandbox(guest));
    }

    private IEnumerator<Wait> VisitSandbox(MatchGuest guest)
    {
        // The game's own shows no board at all.
        yield return Wait.Run(guest.Enter(new LevelData { levelName = "Playground", gameMode = GameManager.GameMode.Sandbox }));
        yield return Wait.Run(guest.WaitForReady());
        // The pattern also fails when there is no match at all. The popup must still be visible
        // while the match is already Ready.
        Check("sandbox_waits_for_nobody", guest.Match is { state: GameManager.GameState.Ready, levelStartPopup.isVisible: true }, "its board had to be closed");
    }

    private static void FillCatalogue()
    {
        var levels = LevelManager.Instance;
        // Level names are unique, while the titles share three keys: number % 3 + 1 gives 2, 3, 1,
        // 2, 3 for the five levels of a zone. "Level_2-4" is thus shown as "level_name_1_2".
        levels.SetZones([.. Enumerable.Range(1, ZoneCount).Select(static zone => new ZoneData
        {
            zoneDisplayName = $"zone_name_{zone}",
            levelList = [.. Enumerable.Range(1, LevelsInZone).Select(number => MakeLevel($"Level_{zone}-{number}", $"level_name_1_{number % 3 + 1}"))],
        })]);
        levels.levelTestLevels.levelList = [.. Enumerable.Range(1, 12).Select(static number => MakeLevel($"Test_{number:00}", $"Trial {number}"))];
        GameSettingsManager.gameMode = GameSettingsManager.GameModes.Debug;
    }

    private static LevelData MakeLevel(string name, string title) => new() { levelName = name, levelDisplayName = title };

    private IEnumerator<Wait> Visit(MenuHand hand, string name)
    {
        var missed = new List<string>();
        // Counts the tabs that the menu really shows, not ZoneCount, so a tab beyond the five
        // zones is visited as well.
        for (int zone = 0; zone < Levels.zoneTabToggles.Count; zone++)
        {
            // What is toggled already is left alone, here and for the level buttons below; the
            // check after it still covers that level.
            if (!Levels.zoneTabToggles[zone].toggled)
                yield return Wait.Run(hand.Use(Levels.zoneTabToggles[zone]));
            yield return Wait.RealSeconds(0.5f);
            Mark($"zone {zone + 1}");
            foreach (var (button, level) in Levels.zoneLevelButtons[zone])
            {
                if (!button.toggled)
                    yield return Wait.Run(hand.Use(button));
                // The controller is asked which level is active, so a press that lights the button
                // but chooses nothing counts as missed. A button without level data is listed by
                // the name of its object.
                if (Levels.GetActiveLevelButton()?.levelData != level)
                    missed.Add(level?.levelName ?? button.Object.Name);
            }
        }
        Check($"{name}_chooses_every_level", missed.Count == 0, string.Join(", ", missed));
        yield return Wait.Run(ReadBoard(hand, name));
    }

    private IEnumerator<Wait> ReadBoard(MenuHand hand, string name)
    {
        // Kept to compare at the end: opening and leaving the board must not change the chosen
        // level.
        var before = Levels.GetActiveLevelButton();
        board.SetVisible(true);
        yield return Wait.RealSeconds(0.6f);
        Mark("board");
        // Using the list presses an entry; its handler stores the number in chosen and shows the
        // dialog that is answered below.
        yield return Wait.Run(hand.Use(list));
        Check($"{name}_uses_an_entry", chosen >= 0, "no entry was told");
        yield return Wait.RealSeconds(0.4f);
        Mark("dialog");
        yield return Wait.Run(hand.Use("questions_no"));
        yield return Wait.RealSeconds(0.4f);
        devices.ReportWheel(-TurnsOfWheel);
        yield return Wait.RealSeconds(0.1f);
        // The meter starts after the dialog is gone and the wheel has been reported, so the second
        // that follows holds frames of the list and not the work of closing the dialog.
        var meter = Measure();
        yield return Wait.RealSeconds(1);
        double garbage = meter.Read().Bytes;
        Figure($"list_garbage_by_{name}", garbage, "bytes a frame");
        Check($"{name}_scrolls_without_garbage", garbage < MostGarbage, "drawing a list must not allocate");
        Mark("scrolled");
        yield return Wait.Run(hand.Use("menu_back"));
        yield return Wait.RealSeconds(0.4f);
        // Two things must hold: no layer is left on top, so both dialog and board are closed, and
        // the same level button is active as before.
        Check($"{name}_leaves_the_board", World.Shared<UIElements>().topLayer is null && Levels.GetActiveLevelButton() == before, "the screen below has changed");
    }

    private void BuildBoard()
    {
        var screens = Levels.Object.Parent!;
        var layer = UILayer.Add(screens, "Board");
        var root = layer.Object;
        board = root.Add<UIContainer>();
        // Showing the board opens its layer and hiding it closes the layer, so callers need
        // nothing but board.SetVisible.
        board.onVisible.Add(layer.SetOpen);
        var shade = Shade.Add(root);
        var glass = GlassPanel.Add(root, "Glass", Vector2.Zero, new Vector2(4.6f, 2.6f));
        glass.IsThick = true;
        list = ScrollList.Add(root, "Names", new Vector2(0.9f, 0), new Vector2(2.5f, 2.2f), 11, DrawName);
        list.SetEntries(Names);
        list.onPressed.Add(entry =>
        {
            chosen = entry;
            question.Pane.SetVisible(true);
        });
        HexButton.Add(root, "menu_back", new Vector2(-2.05f, -0.95f), 0.3f, Icons.Back, out var back);
        back.leadsBack = true;
        back.onPressed.Add(() => board.SetVisible(false));
        var model = new GameObject("Model", root) { LocalPosition = new Vector3(-1.3f, 0.1f, -0.4f) };
        model.Add<MeshRenderer>().Show(Body, new Material(Shaders.Lit), new Material(Shaders.Outline));
        model.Add<Turning>();
        // A second listener hands the state on to the parts. Whatever is added to the board has to
        // be switched here too, or it may stay behind when the board is hidden.
        board.onVisible.Add(visible =>
        {
            shade.IsWanted = glass.IsWanted = visible;
            list.SetVisible(visible);
            back.SetVisible(visible);
            model.SetActive(visible);
        });
        // The dialog hangs beside the board and not inside it, so "questions_no" hides the dialog
        // and leaves the board open.
        question = new Question(screens, "questions_phobia", new Vector2(2.9f, 1.3f));
        question.Answer("questions_no", 0, () => question.Pane.SetVisible(false)).leadsBack = true;
        root.Get<FrontLayer>()!.Hold(model);
        // Comes after the listeners are in place, so that hiding the board can reach them and the
        // parts start hidden with it.
        board.SetVisible(false);
        question.Pane.SetVisible(false);
    }

    /// <summary>
    /// Draws one row; entry counts from 0, so entry 0 shows rank 1. This runs while ReadBoard
    /// measures garbage, so it must not build strings or other objects: the texts come ready from
    /// Pilots.
    /// </summary>
    private static void DrawName(Canvas canvas, int entry, Rect row, bool isHovered)
    {
        var style = new TextStyle(0.1f, isHovered ? MenuColors.Ink : MenuColors.Faint) { Anchor = TextAnchor.Middle };
        var (rank, pilot, score) = Pilots[entry];
        canvas.Text(rank, new Vector2(row.X + 0.1f, row.Center.Y), style);
        canvas.Text(pilot, new Vector2(row.X + 0.6f, row.Center.Y), style);
        canvas.Text(score, new Vector2(row.Right - 0.1f, row.Center.Y), style with { Align = TextAlign.Right, Color = MenuColors.Gold });
    }

    private sealed class Turning : Component
    {
        /// <summary>
        /// Follows unscaled time, so the model turns on when the game's time is slowed or stopped.
        /// At 40 degrees a second a full turn takes 9 seconds.
        /// </summary>
        protected override void OnFrame() => Object.LocalRotation = Maths.Euler(20, (float)Clock.UnscaledTime * DegreesPerSecond, 0);
    }
}
