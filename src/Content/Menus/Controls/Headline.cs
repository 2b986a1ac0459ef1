namespace Vorax.Content.Menus;

/// <summary>Large, thin letters that belong to a screen.</summary>
internal sealed class Headline : Appearing
{
    private static readonly Color Shade = MenuColors.DeepGlass.WithAlpha(0.6f);
    private static readonly Vector2 NotePlace = new(1.28f, 0.16f);
    private static readonly TextStyle Small = new(0.085f, MenuColors.Ink.WithAlpha(0.7f)) { Tracking = 0.05f };

    private MenuControllerBase screen = null!;
    private string text = "";
    private string note = "";
    private TextStyle style;

    public override bool IsWanted => screen.isVisible || screen.isPlayingAnimation;

    /// <param name="note">Small, below the end of the text.</param>
    public static void Add(GameObject parent, string text, Vector2 place, float size, MenuControllerBase screen, string note)
    {
        var headline = Add<Headline>(parent, text, place);
        headline.screen = screen;
        headline.text = text;
        headline.note = note;
        headline.style = new TextStyle(size, MenuColors.Ink)
        {
            Align = TextAlign.Center,
            Anchor = TextAnchor.Middle,
            Weight = TextWeight.Thin,
            Tracking = 0.28f,
            Glow = MenuColors.Light.WithAlpha(0.35f),
        };
    }

    protected override void Draw(Canvas canvas)
    {
        // Whatever burns or shines behind it steps back a little.
        canvas.Box(Rect.Around(Vector2.Zero, 2.3f, 0.3f), new Paint(Shade, Shade) { Blur = 0.45f });
        canvas.Text(text, Vector2.Zero, style);
        canvas.Text(note, NotePlace, Small);
    }
}
