using Vorax.Content.Menus;

namespace Vorax.Content.Credits;

/// <summary>A pane of glass behind which a long text rises; it fades in at the lower edge and out at the upper one.</summary>
internal sealed class CreditsRoll : Appearing, IScrollingText
{
    private const float Margin = 0.15f;
    private const float Edge = 0.012f;
    private const float FadeHeight = 0.62f;

    /// <summary>Part of the fade where nothing at all is left: large bright letters shine through the thinnest veil.</summary>
    private const float Covered = 0.2f;

    private static readonly TextStyle Style = new(0.098f, MenuColors.Ink)
    {
        Align = TextAlign.Center,
        Anchor = TextAnchor.Bottom,
        LineSpacing = 1.12f,
    };

    /// <summary>As large as the units of a canvas that fills the view.</summary>
    private static readonly float MetresPerUnit =
        2 * MenuStage.Distance * MathF.Tan(MenuStage.FieldOfView * Maths.DegreesToRadians / 2) / Canvas.Height;

    private MenuControllerBase screen = null!;
    private Vector2 size;

    public override bool IsWanted => screen.isVisible || screen.isPlayingAnimation;

    public string Text { get; set; } = "";

    public Vector2 anchoredPosition { get; set; }

    public static CreditsRoll Add(GameObject parent, Vector2 place, Vector2 size, MenuControllerBase screen)
    {
        var roll = Add<CreditsRoll>(parent, "Roll", place);
        (roll.size, roll.screen) = (size, screen);
        return roll;
    }

    protected override void Draw(Canvas canvas)
    {
        GlassPanel.DrawPane(canvas, size, MenuColors.Light);
        var view = Rect.Around(Vector2.Zero, size.X, size.Y).Inset(Edge);
        using (canvas.Clip(view))
            canvas.Text(Text, new Vector2(anchoredPosition.X, -anchoredPosition.Y) * MetresPerUnit, Style with { WrapWidth = view.Width - 2 * Margin });
        var clear = MenuColors.DeepGlass.WithAlpha(0);
        canvas.Box(view with { Height = Covered }, MenuColors.DeepGlass);
        canvas.Box(view with { Y = view.Y + Covered, Height = FadeHeight - Covered }, Paint.Down(MenuColors.DeepGlass, clear));
        canvas.Box(view with { Y = view.Bottom - FadeHeight, Height = FadeHeight - Covered }, Paint.Down(clear, MenuColors.DeepGlass));
        canvas.Box(view with { Y = view.Bottom - Covered, Height = Covered }, MenuColors.DeepGlass);
    }
}
