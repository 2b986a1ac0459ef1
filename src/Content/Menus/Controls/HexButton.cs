namespace Vorax.Content.Menus;

/// <summary>A hexagon of light with a sign and a word.</summary>
internal sealed class HexButton : ControlLook
{
    private const float SmallestLetters = 0.074f;

    /// <summary>What is closed has a name that one may want to read.</summary>
    private const float ClosedLetters = 0.68f;

    /// <summary>Of the radius: below a name of two lines.</summary>
    private const float BelowName = 0.73f;

    private static readonly Color Shade = Color.Black.WithAlpha(0.5f);

    private float radius;
    private Icon? icon;
    private MenuText? label;
    private UIButton button = null!;

    public Color Color = MenuColors.Light;

    /// <summary>Stands in place of a sign.</summary>
    public string Numeral = "";

    public static HexButton Add(GameObject parent, string textId, Vector2 place, float radius, Icon? icon, out UIButton button) =>
        Add<UIButton>(parent, textId, place, radius, icon, out button);

    public static HexButton Add<T>(GameObject parent, string textId, Vector2 place, float radius, Icon? icon, out T button)
        where T : UIButton, new()
    {
        var look = AddSign(parent, textId, place, radius, icon, out button);
        if (textId.Contains('_'))
            look.Name(textId);
        return look;
    }

    /// <summary>Writes a word on it: a text by its id, or the word itself.</summary>
    public void Name(string idOrName)
    {
        float letters = Math.Max(SmallestLetters, radius * 0.19f);
        label = MenuText.SayOrWrite(
            Face, idOrName, new Vector2(0, -radius * 0.36f),
            new TextStyle(letters, MenuColors.Ink) { Align = TextAlign.Center, Tracking = 0.03f },
            new Vector2(radius * 1.52f, letters * 2.2f));
    }

    /// <summary>Without a word; its hover text explains it.</summary>
    public static HexButton AddSign<T>(GameObject parent, string name, Vector2 place, float radius, Icon? icon, out T button)
        where T : UIButton, new()
    {
        var size = new Vector2(Canvas.HexagonWidth * 2, 1.6f) * radius;
        var look = Add<HexButton, T>(parent, name, place, size, out button);
        (look.radius, look.icon, look.button) = (radius, icon, button);
        return look;
    }

    protected override void Draw(Canvas canvas)
    {
        float alpha = IsEnabled ? 1 : 0.42f;
        var color = Color.Lerp(Color, MenuColors.Gold, On);
        float glow = Math.Max(Math.Max(Light, On * 0.6f), Invitation);
        DrawPlate(canvas, color, glow, alpha);
        DrawSign(canvas, Color.Lerp(color, MenuColors.Ink, 0.3f + 0.7f * Light).WithAlpha(alpha));
        if (label is not null)
            label.Text.Alpha = Shown * (IsEnabled ? 1 : ClosedLetters);
    }

    private void DrawPlate(Canvas canvas, Color color, float glow, float alpha)
    {
        const float corner = 0.02f;
        canvas.Hexagon(Vector2.Zero, radius * 1.02f, new Paint(Shade, Shade) { Blur = 0.08f });
        canvas.Hexagon(Vector2.Zero, radius, Paint.Down(MenuColors.Glass.WithAlpha(0.92f), MenuColors.DeepGlass.WithAlpha(0.97f)), corner: corner);
        canvas.Hexagon(Vector2.Zero, radius, Paint.Outward(color.WithAlpha(0.06f * glow), color.WithAlpha((0.1f + 0.42f * glow + 0.3f * Afterglow) * alpha)), corner: corner);
        canvas.Hexagon(Vector2.Zero, radius, color.Lit(1 + 1.4f * glow).WithAlpha((0.5f + 0.5f * glow) * alpha), line: 0.008f + 0.006f * glow, corner: corner);
        if (Afterglow > 0)
            canvas.Hexagon(Vector2.Zero, radius * (1.35f - 0.35f * Afterglow), color.WithAlpha(Afterglow), line: 0.01f, corner: corner);
        if (Focus > 0.01f)
            canvas.Hexagon(Vector2.Zero, radius + 0.05f, MenuColors.Ink.WithAlpha(Focus), line: 0.012f, corner: corner);
    }

    private void DrawSign(Canvas canvas, Color color)
    {
        var place = new Vector2(0, label is null ? 0 : -radius * 0.17f);
        float size = radius * (label is null ? 0.8f : 0.62f);
        if (button is UILevelSelectButton { locked: true })
            canvas.Icon(Icons.Lock, place, size * 0.75f, color, TextWeight.Light);
        else if (icon is not null)
            canvas.Icon(icon, place, size, color, TextWeight.Light);
        else
            canvas.Text(Numeral, place, new TextStyle(size, color) { Align = TextAlign.Center, Anchor = TextAnchor.Middle, Weight = TextWeight.Light });
        if (button is UILevelSelectButton { topScore: { Length: > 0 } best })
            canvas.Text(best, new Vector2(0, radius * BelowName), new TextStyle(radius * 0.16f, MenuColors.Gold) { Align = TextAlign.Center, Anchor = TextAnchor.Middle });
    }
}
