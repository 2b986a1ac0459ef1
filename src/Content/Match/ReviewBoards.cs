using Vorax.Content.Boards;
using Vorax.Content.Menus;

namespace Vorax.Content.Match;

/// <summary>What stands before the player after a match: the result, its figures, the way on, and sometimes a question.</summary>
internal static class ReviewBoards
{
    private const float FigureWidth = 0.405f;
    private const float FigureGap = 0.035f;
    private const float FigureNameTop = -0.275f;
    private const float ButtonLine = -0.585f;

    /// <summary>Below the stars the best stunts are named.</summary>
    private const float FootOfObjectives = 0.32f;

    private static readonly Vector2 Size = new(2.5f, 1.5f);
    private static readonly Vector2 StandingPlace = new(2.2f, 0);
    private static readonly Vector2 StandingSize = new(1.7f, 1.5f);

    private static readonly TextStyle Headline = new(0.19f, MenuColors.Ink) { Align = TextAlign.Center, Weight = TextWeight.Light, Tracking = 0.04f };
    private static readonly TextStyle Score = new(0.26f, MenuColors.Light) { Align = TextAlign.Center, Weight = TextWeight.Light };
    private static readonly TextStyle Small = new(0.07f, MenuColors.Faint) { Align = TextAlign.Center };
    private static readonly TextStyle Figure = new(0.1f, MenuColors.Ink) { Align = TextAlign.Center };
    private static readonly TextStyle FigureName = Small with { Size = 0.062f };

    public static LevelReviewSequenceController Add(GameObject parent)
    {
        var root = new GameObject("Level review", parent);
        var panels = new GameObject("Panels", root);
        var review = panels.Add<ScoreReviewController>();

        var won = Board.Add(panels, "Success", Size, MenuColors.Light);
        Board.WriteText(won, "level_review_success_title", new Vector2(0, 0.5f), Headline);
        review.playerScoreText = Board.Write(won, "Score", new Vector2(0, 0.26f), Score);
        review.bestScoreText = Board.WriteText(won, "", new Vector2(0, 0.06f), Small with { Size = 0.08f, Color = MenuColors.Gold });
        review.gameDurationText = Board.Write(won, "Duration", new Vector2(0, -0.05f), Small with { Size = 0.09f });
        review.levelReviewSuccessAnimator = won.Get<Animator>()!;

        var lost = Board.Add(panels, "Game over", Size, MenuColors.Danger);
        Board.WriteText(lost, "level_review_failed_title", new Vector2(0, 0.48f), Headline);
        review.causeOfDeathText = Board.WriteText(lost, "", new Vector2(0, 0.31f), Small with { Size = 0.095f, Color = MenuColors.Ink });
        review.gameOverSubtitleText = Board.WriteText(lost, "", new Vector2(0, 0.2f), Small);
        review.gameOverPlayerScoreText = Board.Write(lost, "Score", new Vector2(0, 0.07f), Score with { Size = 0.17f, Color = MenuColors.Ink });
        review.gameOverDurationText = Board.Write(lost, "Duration", new Vector2(0, -0.06f), Small with { Size = 0.08f });
        review.levelReviewGameOverAnimator = lost.Get<Animator>()!;

#if DEBUG
        OnlineResults.Add(panels, review);
#endif
        AddStanding(panels, won, review);
        AddObjectives(panels, review);
        AddStats(panels, review);
        review.tipsController = Tips.Add(panels, -0.94f);
        review.menuButton = Board.AddButton(panels, "level_review_menu", new Vector2(-0.76f, ButtonLine), 0.7f);
        review.menuButton.leadsBack = true;
        review.retryButton = Board.AddButton(panels, "level_review_retry", new Vector2(0, ButtonLine), 0.7f);
        review.nextButton = Board.AddButton(panels, "level_review_next", new Vector2(0.76f, ButtonLine), 0.7f);

        var sequence = root.Add<LevelReviewSequenceController>();
        sequence.scoreReviewController = review;
        sequence.difficultyAdjustmentController = AddAdvice(root);
        return sequence;
    }

    // What the result is worth beside those of others.
    private static void AddStanding(GameObject panels, GameObject won, ScoreReviewController review)
    {
        var board = ScoreTable.Add(panels, "Level board", StandingPlace, StandingSize);
        board.updateOnLeaderboardCapture = true;
        var weekly = new GameObject("Weekly challenge", won).Add<EndlessWeeklyLevelReviewController>();
        weekly.newHighScoreText = Board.WriteText(weekly.Object, "", new Vector2(0, 0.655f), Small with { Color = MenuColors.Gold, Size = 0.08f });
        weekly.bestScoreLabelText = Board.WriteText(weekly.Object, "", new Vector2(-0.02f, 0.655f), Small with { Align = TextAlign.Right });
        weekly.bestScoreText = Board.Write(weekly.Object, "Best", new Vector2(0.04f, 0.655f), Small with { Align = TextAlign.Left, Color = MenuColors.Ink });
        weekly.rankText = Board.WriteText(weekly.Object, "", new Vector2(-0.65f, 0), Small with { Size = 0.08f });
        weekly.furthestWaveText = Board.WriteText(weekly.Object, "", new Vector2(0.65f, 0), Small with { Size = 0.08f });
        review.onShow.Add(record =>
        {
            bool isKept = record?.levelData is { trackPlayerScore: true };
            board.SetScoreboardActive(isKept);
            if (isKept)
                board.UpdateScores(record!.levelData, record.difficulty);
            bool isEndless = record?.levelData is { gameMode: GameManager.GameMode.Endless };
            weekly.Object.SetActive(isEndless);
            if (isEndless)
                weekly.UpdateView(record!);
        });
    }

    private static void AddObjectives(GameObject panels, ScoreReviewController review)
    {
        var objectives = ObjectivesPane.Add(panels, new Vector2(-StandingPlace.X, 0), StandingSize, FootOfObjectives);
        review.levelObjectivesMenuController = objectives;
        objectives.Object.Add<StarFall>().Follow(review, objectives);
        var place = new Vector2(0, (FootOfObjectives - StandingSize.Y) / 2 + 0.04f);
        var stunts = Caption.Write(objectives.Object, "Stunts", place, Small with { Color = MenuColors.Light }, new Vector2(StandingSize.X - 0.24f, FootOfObjectives));
        review.onShow.Add(_ =>
        {
            string best = string.Join(", ", StuntManager.Instance?.GetBestStunts().Select(static stunt => stunt.reviewName.GetValue()) ?? []);
            stunts.IsWanted = objectives.visible && best != "";
            var text = new LocalizableString("level_review_stunts") { variables = [new LocalizableString.Variable("stunts", best)] };
            stunts.Words.Text.Text = text.GetValue();
        });
    }

    // On both boards alike: what was played, and its figures.
    private static void AddStats(GameObject panels, ScoreReviewController review)
    {
        var row = new GameObject("Figures", panels);
        var stats = review.gameStatsController = panels.Add<GameStatsController>();
        stats.textContainer = row;
        review.levelNameText = Board.WriteText(row, "", new Vector2(-1.14f, 0.65f), Small with { Align = TextAlign.Left, Color = MenuColors.Light }, 0.8f);
        review.difficultyText = Board.WriteText(row, "", new Vector2(1.14f, 0.65f), Small with { Align = TextAlign.Right, Color = MenuColors.Light }, 0.6f);
        int column = 0;
        review.killsText = Add("kills");
        stats.waveText = Add("waves");
        stats.shardsText = Add("shards");
        stats.pistolShotsLeftText = Add("shots_left");
        stats.pistolShotsRightText = Add("shots_right");
        stats.averageSpeedText = Add("speed");

        ITextElement Add(string figure)
        {
            float x = FigureWidth * (column++ - 2.5f);
            var name = Board.WriteText(row, "level_review_stat_" + figure, new Vector2(x, FigureNameTop), FigureName, FigureWidth - FigureGap).Get<TextRenderer>()!;
            // Some names take two lines: all begin at the same height.
            name.Style = name.Style with { Anchor = TextAnchor.Top };
            return Board.Write(row, figure, new Vector2(x, -0.19f), Figure, FigureWidth);
        }
    }

    private static DifficultyAdjustmentController AddAdvice(GameObject parent)
    {
        var root = new GameObject("Difficulty advice", parent);
        var board = Board.Add(root, "Board", new Vector2(2.3f, 1.1f), MenuColors.Light);
        var advice = root.Add<DifficultyAdjustmentController>();
        advice.animator = board.Get<Animator>()!;
        advice.titleText = Write("difficulty_advice_title", new Vector2(0, 0.25f), Headline with { Size = 0.13f });
        advice.subtitleText = Write("difficulty_advice_subtitle", new Vector2(0, 0.06f), Small with { Size = 0.08f });
        advice.buttonNo = Board.AddButton(board, "difficulty_advice_no", new Vector2(-0.7f, -0.25f), 0.62f);
        advice.buttonNo.leadsBack = true;
        advice.buttonYes = Board.AddButton(board, "difficulty_advice_yes", new Vector2(0, -0.25f), 0.62f);
        advice.buttonNeverShowThis = Board.AddButton(board, "difficulty_advice_never", new Vector2(0.7f, -0.25f), 0.62f);
        return advice;

        TextLocalizationController Write(string id, Vector2 place, TextStyle style)
        {
            var text = Board.WriteText(board, id, place, style);
            text.localizableString.variables.Add(new LocalizableString.Variable("difficulty", ""));
            return text;
        }
    }
}
