namespace Vorax.Content.Menus;

/// <summary>A side objective in one line: gold once it was reached.</summary>
internal sealed class ObjectiveStar : Appearing
{
    private const float StarSize = 0.1f;
    private const float Indent = 0.16f;

    private static readonly TextStyle Style = new(0.07f, MenuColors.Ink) { Align = TextAlign.Left };
    private static readonly Color Missing = MenuColors.Faint.WithAlpha(0.4f);

    private Animator states = null!;
    private MenuText words = null!;

    public override bool IsWanted => states.GetBool(AnimatorHashes.Visible);

    /// <param name="place">Of its left end.</param>
    public static UIObjectiveStar Add(GameObject parent, Vector2 place, Vector2 room)
    {
        var row = Add<ObjectiveStar>(parent, "Objective", place);
        row.states = row.Object.Add<Animator>();
        row.states.KeepStateWhileDisabled = true;
        row.states.Begin("Visible", 0);
        row.states.Begin("Achieved", 0);
        row.words = MenuText.Write(row.Face, "Words", new Vector2(Indent, 0), Style, room - new Vector2(Indent, 0));
        var star = row.Object.Add<UIObjectiveStar>();
        star.labelText = row.words.Object.Add<TextLocalizationController>();
        return star;
    }

    protected override void Draw(Canvas canvas)
    {
        bool isReached = states.GetBool(AnimatorHashes.Achieved);
        words.Text.Alpha = Shown;
        words.Text.Style = words.Text.Style with { Color = isReached ? MenuColors.Gold : MenuColors.Ink };
        canvas.Icon(Icons.Star, new Vector2(StarSize / 2, 0), StarSize, isReached ? MenuColors.Gold.Lit(1.6f) : Missing);
    }
}
