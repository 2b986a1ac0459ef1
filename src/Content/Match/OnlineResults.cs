#if DEBUG
using Vorax.Content.Menus;

namespace Vorax.Content.Match;

/// <summary>
/// What a review shows of a match against others. No level of this version ends in one: only those who build the game look at it.
/// </summary>
internal static class OnlineResults
{
    private static readonly Vector2 Size = new(2.5f, 1.5f);
    private static readonly TextStyle Headline = new(0.19f, MenuColors.Ink) { Align = TextAlign.Center, Weight = TextWeight.Light };
    private static readonly TextStyle Small = new(0.08f, MenuColors.Faint) { Align = TextAlign.Center };
    private static readonly TextStyle Score = new(0.24f, MenuColors.Light) { Align = TextAlign.Center, Weight = TextWeight.Light };

    public static void Add(GameObject panels, ScoreReviewController review)
    {
        var own = Board.Add(panels, "Online result", Size, MenuColors.Light);
        review.levelReviewMultiplayerAnimator = own.Get<Animator>();
        (review.multiplayerTitleText, review.multiplayerSubtitleText) = AddWords(own);
        review.multiplayerScoreText = Board.Write(own, "Score", new Vector2(0, 0.2f), Score);
        (review.multiplayerXPEarnedText, review.multiplayerCreditsEarnedText, review.multiplayerLevelUI) = AddRewards(own);

        var team = Board.Add(panels, "Team result", Size, MenuColors.Light);
        review.levelReviewMultiplayerTeamAnimator = team.Get<Animator>();
        (review.multiplayerTeamTitleText, review.multiplayerTeamSubtitleText) = AddWords(team);
        review.multiplayerTeamRedScoreText = Board.Write(team, "Red", new Vector2(-0.5f, 0.2f), Score with { Color = MenuColors.Danger });
        review.multiplayerTeamBlueScoreText = Board.Write(team, "Blue", new Vector2(0.5f, 0.2f), Score);
        (review.multiplayerTeamXPEarnedText, review.multiplayerTeamCreditsEarnedText, review.multiplayerTeamLevelUI) = AddRewards(team);
    }

    private static (TextLocalizationController Title, TextLocalizationController Subtitle) AddWords(GameObject board) =>
        (Board.WriteText(board, "", new Vector2(0, 0.52f), Headline), Board.WriteText(board, "", new Vector2(0, 0.36f), Small));

    private static (TextLocalizationController XP, TextLocalizationController Credits, PlayerLevelUI Level) AddRewards(GameObject board)
    {
        var level = board.Add<PlayerLevelUI>();
        level.levelText = With("online_level_reached", "LEVEL", 0);
        level.levelBarFill = board.Add<Bar>();
        return (With("online_xp_gained", "XP", -0.8f), With("level_review_credits", "CREDITS", 0.8f), level);

        TextLocalizationController With(string id, string variable, float x)
        {
            var text = Board.WriteText(board, id, new Vector2(x, -0.07f), Small with { Size = 0.062f }, 0.76f);
            text.localizableString.variables.Add(new LocalizableString.Variable(variable, "0"));
            return text;
        }
    }

    private sealed class Bar : Component, IFillElement
    {
        private static readonly Rect Room = new(-0.6f, -0.04f, 1.2f, 0.02f);

        public float fill { get; set; }

        protected override void OnLateFrame()
        {
            var sheet = Get<CanvasPanel>()!;
            using var metres = sheet.Canvas.Move(sheet.Canvas.Center, 1 / sheet.MetresPerUnit);
            sheet.Canvas.Box(Room, MenuColors.Faint.WithAlpha(0.3f), 0.01f);
            sheet.Canvas.Box(Room with { Width = Room.Width * fill }, MenuColors.Gold, 0.01f);
        }
    }
}
#endif
