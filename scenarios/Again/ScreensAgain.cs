/*
 * Opens the menu's screens in pairs, then plays two matches and visits a lesson, and checks that
 * each screen shows the same panels as when it was first seen. All of it meets in Look, which
 * stores the first list of panels under a screen's name and compares later ones with it. The pairs
 * therefore come first: they supply the lists for "levels" and "training" that the return from a
 * match or lesson is held against.
 */
using Vorax.Content.Hud;

namespace Vorax.Scenarios;

/// <summary>All screens of the menu, each after each other, and once more after a match: always the same is seen.</summary>
internal sealed class ScreensAgain : SecondVisit
{
    /// <summary>Until all parts of a screen have come.</summary>
    private const float Arrival = 1.3f;

    private readonly Dictionary<string, List<string>> firstSeen = [];

    public override string Name => "screens";

    /// <summary>
    /// Bound to the menu that exists when this is read. A list taken before a match would still
    /// call the old menu, so later steps ask for Instance again.
    /// </summary>
    private static (string Name, Action Show)[] Screens
    {
        get
        {
            var menu = MainMenuManager.Instance!;
            return
            [
                ("main", menu.SetMainMenu), ("levels", menu.SetGameSolo), ("training", menu.SetTraining), ("settings", menu.SetSettings),
                ("weekly", menu.SetEndless), ("codex", menu.SetCodex), ("credits", menu.SetCredits), ("online", menu.SetLabs),
            ];
        }
    }

    public override IEnumerator<Wait> Try()
    {
        var screens = Screens;
        foreach (var before in screens)
        {
            foreach (var next in screens)
            {
                // Of 8 screens a full run takes all 56 ordered pairs; a short one takes only the
                // 14 that begin or end with "main".
                if (before == next || (IsShort && before != screens[0] && next != screens[0]))
                    continue;
                yield return Wait.Run(Open(before));
                yield return Wait.Run(Open(next));
            }
        }
        yield return Wait.Run(ComeBackFromMatch());
        yield return Wait.Run(ComeBackFromLesson());
        MainMenuManager.Instance!.SetMainMenu();
        yield return Wait.RealSeconds(Arrival);
        Mark("main menu");
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> Open((string Name, Action Show) screen)
    {
        screen.Show();
        yield return Wait.RealSeconds(Arrival);
        Look(screen.Name);
    }

    private void Look(string screen)
    {
        // Only names are kept, so a panel that moved or changed its text still counts as the same.
        var seen = World.Effects.Panels.Where(static panel => panel.IsOnTop).Select(CoveredPanels.NameOf).ToList();
        Covered.AddRange(CoveredPanels.In(World).Select(what => $"{screen}: {what}"));
        // TryAdd succeeds only for a new name, so the first look is stored without a comparison.
        if (!firstSeen.TryAdd(screen, seen))
            CompareAll(screen, firstSeen[screen], seen);
    }

    private IEnumerator<Wait> ComeBackFromMatch()
    {
        MainMenuManager.Instance!.SetGameSolo();
        yield return Wait.RealSeconds(Arrival);
        Mark("levels at first");
        for (int match = 0; match < 2; match++)
        {
            yield return Wait.Run(Mouse.Click("menu_fly"));
            yield return Wait.Run(Guest.WaitForPopup());
            yield return Wait.Run(Guest.GetReady());
            yield return Wait.Run(ReadInPause());
            yield return Wait.Run(Mouse.Click("pause_menu_quit"));
            yield return Wait.Run(Guest.WaitForMenu());
            yield return Wait.RealSeconds(Arrival);
            // Held against the list from the pairs, before any match was played.
            Look("levels");
            Compare("words of the match in the menu", "", World.FindAny<Subtitles>()!.Text);
            Mark($"levels after match {match + 1}");
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> ReadInPause()
    {
        Player.Tap(PlayerAction.Pause);
        yield return Wait.RealSeconds(Arrival);
        // The first pause sets the measure; the looks after each page, and those of the second
        // match, are compared with it.
        Look("pause");
        // Settings come twice with the codex between them, so a trace that the codex leaves there
        // shows within one pause.
        foreach (string screen in (string[])["menu_settings", "menu_codex", "menu_settings"])
        {
            yield return Wait.Run(Mouse.Click(screen));
            yield return Wait.RealSeconds(Arrival + 1);
            // The name differs from that of the menu's own screen, because other panels stand
            // around it in a pause.
            Look($"{screen} in a pause");
            yield return Wait.Run(Mouse.Click("menu_back"));
            yield return Wait.RealSeconds(Arrival + 1);
            Look("pause");
        }
    }

    private IEnumerator<Wait> ComeBackFromLesson()
    {
        MainMenuManager.Instance!.SetTraining();
        yield return Wait.RealSeconds(Arrival);
        yield return Wait.Run(Mouse.Click("menu_fly"));
        yield return Wait.Run(Await(() => Mouse.Find("lesson_begin") is not null && SceneLoader.Instance is { loadingScene: false }));
        yield return Wait.RealSeconds(Arrival);
        // This name is used once, so only the search for covered panels can find something here.
        Look("start menu of a lesson");
        yield return Wait.Run(Mouse.Click("lesson_skip"));
        yield return Wait.Run(Guest.WaitForMenu());
        yield return Wait.RealSeconds(Arrival);
        Look("training");
        Mark("training after a lesson");
        yield return Wait.Frame;
    }
}
