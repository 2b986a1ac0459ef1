using Vorax.Content.Endless;
using Vorax.Content.Menus;

namespace Vorax.Content.Boards;

/// <summary>The weekly challenge: what it is, how long it lasts, who leads, and who led last week.</summary>
internal static class WeeklyScreen
{
    private const float Left = -2.82f;

    private static readonly Vector2 NamePlace = new(0.46f, 1.18f);
    private static readonly Vector2 InformationPlace = new(-1.95f, 0.2f);
    private static readonly Vector2 InformationSize = new(1.95f, 2.3f);
    private static readonly Vector2 BoardSize = new(1.85f, 2.3f);
    private static readonly Vector2 ThisWeek = new(0.03f, 0.2f);
    private static readonly Vector2 LastWeek = new(1.98f, 0.2f);

    private static readonly TextStyle Title = new(0.2f, MenuColors.Ink) { Weight = TextWeight.Light, Tracking = 0.04f };
    private static readonly TextStyle Words = new(0.084f, MenuColors.Faint);
    private static readonly TextStyle Figure = new(0.24f, MenuColors.Gold) { Weight = TextWeight.Light };

    public static EndlessWeeklyController Add(GameObject screens, MainMenuManager manager)
    {
        var root = new GameObject("Weekly challenge", screens);
        var screen = root.Add<EndlessWeeklyController>();
        screen.mainMenuManager = manager;
        screen.endlessLevelData = EndlessCatalogue.Build();
        screen.leaderboardController = ScoreTable.Add(root, "This week", ThisWeek, BoardSize, "endless_this_week");
        screen.priorLeaderboardController = ScoreTable.Add(root, "Last week", LastWeek, BoardSize, "endless_last_week");
        AddInformation(root, screen);
        AddStanding(root, screen);
        AddWays(root, screen);
        NameEntry.Add(screens, root, NamePlace, screen.levelInformationView, () => screen.SetVisible(true));
        return screen;
    }

    private static void AddInformation(GameObject root, EndlessWeeklyController screen)
    {
        var glass = GlassPanel.Add(root, "Glass", InformationPlace, InformationSize);
        screen.levelInformationView.Add(shown => glass.IsWanted = shown);
        var information = new Part(screen.levelInformationView);
        information.Keep(Caption.Say(root, "endless_weekly_title", new Vector2(Left, 1.18f), Title, new Vector2(1.75f, 0.24f)));
        information.Keep(Caption.Say(root, "endless_weekly_rules", new Vector2(Left, 0.86f), Words, new Vector2(1.75f, 0.34f)));
        var time = information.Keep(Caption.Say(root, "endless_weekly_countdown", new Vector2(Left, 0.58f), Words with { Color = MenuColors.Light }, new Vector2(1.75f, 0.12f)));
        var countdown = time.Words.Object.Add<EndlessWeeklyCountdown>();
        countdown.countdownText = time.Words.Object.Get<TextLocalizationController>()!;
        countdown.countdownText.localizableString.variables.Add(new LocalizableString.Variable("REMAINING_DAYS", ""));
        countdown.countdownText.localizableString.variables.Add(new LocalizableString.Variable("REMAINING_HOURS", ""));
    }

    private static void AddStanding(GameObject root, EndlessWeeklyController screen)
    {
        var loading = new Part(screen.loadingScoresText);
        loading.Keep(Caption.Say(root, "leaderboard_error_getting_scores", new Vector2(Left, 0.28f), Words, new Vector2(1.75f, 0.12f)));

        var standing = new Part(screen.levelReviewView);
        standing.Keep(Caption.Say(root, "menu_best_score", new Vector2(Left, 0.33f), Words, new Vector2(1.75f, 0.12f)));
        screen.highScoreText = Write("Best", 0.12f, Figure).Text;
        screen.rankText = Write("Rank", -0.1f, Words with { Color = MenuColors.Ink }).Object.Add<TextLocalizationController>();
        screen.furthestWaveText = Write("Wave", -0.25f, Words with { Color = MenuColors.Ink }).Object.Add<TextLocalizationController>();

        var prior = Caption.Write(root, "Prior rank", new Vector2(LastWeek.X, -1.1f), Words with { Align = TextAlign.Center }, new Vector2(1.8f, 0.12f));
        screen.levelInformationView.Add(shown => prior.IsWanted = shown);
        screen.priorRankText = prior.Words.Object.Add<TextLocalizationController>();

        MenuText Write(string name, float y, TextStyle style) =>
            standing.Keep(Caption.Write(root, name, new Vector2(Left, y), style, new Vector2(1.75f, style.Size * 1.3f))).Words;
    }

    private static void AddWays(GameObject root, EndlessWeeklyController screen)
    {
        HexButton.Add(root, "menu_back", new Vector2(-2.51f, -1.14f), 0.3f, Icons.Back, out screen.backButton);
        screen.backButton.leadsBack = true;
        HexButton.Add(root, "menu_fly", new Vector2(-1.95f, -0.3f), 0.5f, Icons.Play, out screen.largePlayButton).Color = MenuColors.Gold;
        HexButton.Add(root, "menu_fly", new Vector2(-1.5f, -0.62f), 0.3f, Icons.Again, out screen.playButton).Color = MenuColors.Gold;
        screen.largePlayButton.SetFocused(true);
        screen.playButton.SetFocused(true);
    }

    /// <summary>Words that come and go together.</summary>
    private sealed class Part
    {
        private readonly List<Caption> captions = [];

        public Part(AuthoredEvent<bool> shown) => shown.Add(wanted => captions.ForEach(caption => caption.IsWanted = wanted));

        public Caption Keep(Caption caption)
        {
            captions.Add(caption);
            return caption;
        }
    }
}
