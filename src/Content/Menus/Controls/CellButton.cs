namespace Vorax.Content.Menus;

/// <summary>A flat button with a word: one of several choices, a key, a way on.</summary>
internal sealed class CellButton : ControlLook
{
    private const float Slant = 0.22f;

    private Vector2 size;

    /// <summary>Fills it instead of a word.</summary>
    public Color? Swatch;

    public MenuText Label { get; private set; } = null!;

    public static CellButton Add(GameObject parent, string textId, Vector2 place, Vector2 size, out UIButton button)
    {
        var look = Add<CellButton, UIButton>(parent, textId, place, size, out button);
        look.size = size;
        var style = new TextStyle(0.078f, MenuColors.Ink) { Align = TextAlign.Center, Tracking = 0.02f };
        var room = new Vector2(size.X - 0.09f, size.Y * 0.8f);
        // Numbers, sizes and names of languages stand as they are.
        look.Label = MenuText.SayOrWrite(look.Face, textId, Vector2.Zero, style, room);
        return look;
    }

    protected override void Draw(Canvas canvas)
    {
        float alpha = IsEnabled ? 1 : 0.35f;
        var area = Rect.Around(Vector2.Zero, size.X - 0.02f, size.Y - 0.02f);
        var color = Color.Lerp(MenuColors.Light, MenuColors.Gold, On);
        float glow = Math.Max(Math.Max(Light * 0.8f, On * 0.75f), Invitation);
        canvas.Box(area, Paint.Down(color.WithAlpha(0.05f + 0.3f * glow + 0.4f * Afterglow), color.WithAlpha(0.03f + 0.16f * glow)), 0.02f, Slant);
        if (Swatch is { } swatch)
            canvas.Box(area.Inset(0.03f), swatch, 0.012f, Slant);
        canvas.Frame(area, 0.006f, color.Lit(1 + glow).WithAlpha((0.28f + 0.72f * glow) * alpha), 0.02f, Slant);
        if (Focus > 0.01f)
            canvas.Frame(area.Inset(-0.026f), 0.01f, MenuColors.Ink.WithAlpha(Focus), 0.035f, Slant);
        Label.Text.Alpha = Swatch is null ? Shown * alpha * (0.78f + 0.22f * Math.Max(Light, On)) : 0;
    }
}
