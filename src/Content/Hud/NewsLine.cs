namespace Vorax.Content.Hud;

/// <summary>The line above the aim that says what has just happened.</summary>
internal sealed class NewsLine : HudText
{
    private const float Size = 54;
    private const float Widest = 1100;
    private const float AboveMiddle = 245;
    private const float ShadeBlur = 44;

    private static readonly Color Shade = Color.Black.WithAlpha(0.42f);

    protected override float Shown => PauseMenuController.holdsView ? 0 : Presence.Overlay;

    public static TextLocalizationController Add(GameObject hud)
    {
        var line = Add<NewsLine>(hud, "News", Anchors.Middle, new Vector2(0, -AboveMiddle), Size, MatchColors.Ink);
        return line.Object.Add<TextLocalizationController>();
    }

    /// <summary>Whether something at that place of the view would be read together with the line.</summary>
    public static bool Covers(Vector3 inView) =>
        inView.Z > 0 && MathF.Abs(inView.X - 0.5f) < 0.32f && MathF.Abs(inView.Y - 0.5f - AboveMiddle / Canvas.Height) < 0.1f;

    protected override void Draw(Canvas canvas)
    {
        Presence.News.Set(Text);
        float arriving = 1 - Presence.Overlay;
        var style = Style with
        {
            Tracking = 0.08f + 0.3f * arriving * arriving,
            Glow = MatchColors.Light.WithAlpha(0.45f),
            WrapWidth = Widest,
        };
        // It must be read before a bright sky and before a lattice as well.
        var size = TextMetrics.Measure(Text, style);
        canvas.Box(Rect.Around(Vector2.Zero, size.X, size.Y * 0.6f), new Paint(Shade, Shade) { Blur = ShadeBlur });
        canvas.Text(Text, Vector2.Zero, style);
    }
}
