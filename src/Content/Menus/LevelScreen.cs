/*
 * Builds the level screen: a column of zone tabs, a honeycomb of level buttons for each zone, and
 * around them the description, the ways out and the hints. AddZone adds one tab and, through
 * AddLevels, one button group and one list of entries, so the same index means the same zone in
 * all three lists. The later steps read what the earlier ones left in the controller:
 * LevelDescription needs the navigation buttons from AddWays, and AddHints needs the finished
 * zones.
 */
using System.Globalization;
using Vorax.Content.Boards;

namespace Vorax.Content.Menus;

/// <summary>The levels as a honeycomb, zone by zone; beside them what the chosen one asks and by which rules it is played.</summary>
internal static class LevelScreen
{
    private const float ZoneRadius = 0.24f;
    private const float LevelRadius = 0.43f;

    /// <summary>In the column of zones, above the first.</summary>
    private const int LineOfTests = -1;

    private static readonly Vector2 FirstZone = new(-2.62f, 0.98f);
    private static readonly Vector2 FirstLevel = new(-1.73f, 0.72f);
    private static readonly Vector2 BoardPlace = new(1.32f, -1.14f);
    private static readonly Vector2 PanelPlace = new(1.42f, 0.43f);
    private static readonly Vector2 PanelSize = new(2.3f, 2.34f);

    /// <summary>In hexagons from the first one, as they lie in a honeycomb.</summary>
    private static readonly Vector2[] Comb = [new(0, 0), new(1, 0), new(0.5f, 1), new(1.5f, 1), new(1, 2)];

    /// <summary>For more levels than a zone of the story has.</summary>
    private static readonly Vector2[] FullComb =
        [new(0, 0), new(1, 0), new(2, 0), new(0.5f, 1), new(1.5f, 1), new(0, 2), new(1, 2), new(2, 2)];

    private static readonly Vector2 NamePlace = new(-1.06f, 1.33f);
    private static readonly TextStyle NameStyle = new(0.13f, MenuColors.Ink) { Align = TextAlign.Center, Weight = TextWeight.Light, Tracking = 0.12f };

    public static GameSoloMenuController Add(GameObject screens, MainMenuManager manager)
    {
        var root = new GameObject("Levels", screens);
        var screen = root.Add<GameSoloMenuController>();
        screen.mainMenuManager = manager;
        var tabs = new GameObject("Zones", root).Add<UIButtonGroup>();
        // The screen gets the group's own list while it is still empty; AddZone fills it through
        // tabs.
        screen.zoneTabToggles = tabs.buttons;
        foreach (var zone in LevelManager.Instance.zones)
            AddZone(root, screen, tabs, tabs.buttons.Count, (tabs.buttons.Count + 1).ToString(CultureInfo.InvariantCulture), zone);
        bool hasTests = LevelManager.Instance.showsTestLevels;
        // Added after the others, so its index is the last although it stands on top. NewestTests
        // gives at most eight levels, one generated and seven from the list, as many as FullComb
        // has places.
        if (hasTests)
            AddZone(root, screen, tabs, LineOfTests, "X", NewestTests());
        // Whoever opens the game for its makers sees their levels at once.
        var makers = root.Add<GameModeToggle>();
        makers.enabledGameMode = GameSettingsManager.GameModes.Debug;
        makers.onToggle.Add(isOpen =>
        {
            // hasTests is kept from the time of building. Without it the menu is loaded anew so
            // that the zone can be added; with it there is nothing to do, and opening does not
            // load again.
            if (isOpen && !hasTests)
                LevelManager.Instance.LoadMainMenu();
        });
        // Has to come before LevelDescription, which takes navigationButtons[0].
        AddWays(root, screen);
        LevelDescription.Add(root, screen, PanelPlace, PanelSize);
        AddHints(root, screen);
        BoardDialog.Add(screens, root, screen, BoardPlace);
        return screen;
    }

    // Whoever tries out levels has added the last ones just now.
    private static ZoneData NewestTests() => new()
    {
        zoneDisplayName = "zone_name_x",
        levelList =
        [
            Endless.EndlessCatalogue.Build().GenerateLevelData(Environment.TickCount),
            .. LevelManager.Instance.levelTestLevels.levelList.TakeLast(FullComb.Length - 1),
        ],
    };

    private static void AddZone(GameObject root, GameSoloMenuController screen, UIButtonGroup tabs, int line, string sign, ZoneData zone)
    {
        var place = FirstZone + new Vector2(line % 2 == 0 ? -0.11f : 0.11f, -0.38f * line);
        var look = HexButton.Add(tabs.Object, $"Zone {sign}", place, ZoneRadius, null, out var tab);
        look.Numeral = sign;
        look.Delay = 0.03f * tabs.buttons.Count;
        tab.toggleable = true;
        tabs.buttons.Add(tab);
        AddLevels(root, screen, sign, zone);
        var name = Caption.Say(root, zone.zoneDisplayName, NamePlace, NameStyle, new Vector2(2.2f, 0.16f));
        // AddLevels has just appended this zone's entries, hence the last list. It has at least
        // one entry, even for an empty zone, so the name can follow the first button.
        screen.zoneLevelButtons[^1][0].button.onVisible.Add(visible => name.IsWanted = visible);
    }

    private static void AddLevels(GameObject root, GameSoloMenuController screen, string sign, ZoneData zone)
    {
        var group = new GameObject($"Levels of zone {sign}", root).Add<UIButtonGroup>();
        var entries = new List<GameSoloMenuController.LevelButton>();
        // An empty zone still shows five closed cells, seven levels give seven, and of twelve only
        // the first eight are shown.
        int count = zone.levelList.Count > 0 ? Math.Min(zone.levelList.Count, FullComb.Length) : Comb.Length;
        var comb = count > Comb.Length ? FullComb : Comb;
        // From the centre of one cell to the next in its row, with a gap of 0.05.
        float width = LevelRadius * Canvas.HexagonWidth * 2 + 0.05f;
        for (int i = 0; i < count; i++)
        {
            // Null means a closed cell: the zone is empty, or the level is not offered here.
            var level = zone.levelList.ElementAtOrDefault(i) is { } made && IsOffered(made) ? made : null;
            var place = FirstLevel + new Vector2(comb[i].X, -comb[i].Y * Canvas.HexagonWidth) * width;
            string title = level?.levelDisplayName ?? "campaign_menu_level_tooltip_3";
            var look = HexButton.AddSign<UILevelSelectButton>(group.Object, title, place, LevelRadius, null, out var button);
            look.Name(title);
            look.Numeral = level is null ? "" : $"{sign}-{i + 1}";
            look.Delay = 0.04f * i;
            button.toggleable = true;
            group.buttons.Add(button);
            // Closed cells are entered as well, with a null level, so that buttons and entries
            // keep the same index.
            entries.Add(new GameSoloMenuController.LevelButton(button, level));
        }
        screen.levelButtonGroups.Add(group);
        screen.zoneLevelButtons.Add(entries);
    }

    /// <summary>
    /// A demo offers only levels that the manager has an index for; the other modes offer all.
    /// </summary>
    private static bool IsOffered(LevelData level) =>
        GameSettingsManager.gameMode != GameSettingsManager.GameModes.Demo || LevelManager.Instance.GetLevelIndex(level) >= 0;

    private static void AddWays(GameObject root, GameSoloMenuController screen)
    {
        HexButton.Add(root, "menu_back", new Vector2(-2.05f, -1.42f), 0.28f, Icons.Back, out var back);
        back.leadsBack = true;
        back.onPressed.Add(screen.BackToMainMenu);
        HexButton.Add(root, "menu_fly", new Vector2(2.1f, -1.22f), 0.44f, Icons.Play, out var play).Color = MenuColors.Gold;
        play.SetFocused(true);
        play.onPressed.Add(screen.PlaySelectedLevel);
        // The order matters: LevelDescription relies on the back button being first.
        screen.navigationButtons = [back, play];
    }

    // Why a level is closed.
    private static void AddHints(GameObject root, GameSoloMenuController screen)
    {
        // It stands before the sun of some places.
        var style = new TextStyle(0.1f, MenuColors.Ink) { Align = TextAlign.Center, Outline = Color.Black.WithAlpha(0.9f), OutlineWidth = 0.16f };
        var words = MenuText.Write(root, "Hint", new Vector2(-0.85f, -1.22f), style, new Vector2(2.2f, 0.12f));
        screen.hoverElementText = words.Object.Add<UIHoverElementText>();
        screen.hoverElementText.textMesh = words.Text;
        // The buttons are copied into a new list at this moment, so a zone added afterwards would
        // have no hints.
        screen.hoverElementText.hoverElements = [.. screen.zoneTabToggles, .. screen.zoneLevelButtons.SelectMany(static zone => zone.Select(static entry => entry.button))];
    }
}
