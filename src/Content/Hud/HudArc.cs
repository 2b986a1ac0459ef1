namespace Vorax.Content.Hud;

/// <summary>A stretch of the ring around the aim. It lights up when it changes.</summary>
internal sealed class HudArc : HudPart, IFillElement
{
    private const float Line = 4;
    private const float Rest = 0.5f;
    private const float CalmAfter = 1.4f;
    private const float WorthTelling = 0.01f;

    // Light lines must be seen before a bright sky as well.
    private const float Shade = 5;

    private static readonly Color ShadeColor = Color.Black.WithAlpha(0.16f);


    private float from;
    private float to;
    private float told = 1;
    private double changedAt = double.NegativeInfinity;

    public Color Color;
    public float Radius = HudRing.Radius;

    /// <summary>Bright for a moment after each change, then faint.</summary>
    public bool Flashes;

    /// <summary>Grows from its last degree back to its first.</summary>
    public bool FillsFromEnd;

    public float fill { get; set; } = 1;

    /// <summary>Degrees run clockwise from the top.</summary>
    public static HudArc Add(GameObject parent, string name, float from, float to)
    {
        var arc = new GameObject(name, parent).Add<HudArc>();
        (arc.from, arc.to) = (from, to);
        return arc;
    }

    /// <summary>Lights it up.</summary>
    public void Tell() => changedAt = World.Clock.UnscaledTime;

    protected override void Draw(Canvas canvas)
    {
        if (MathF.Abs(fill - told) > WorthTelling)
        {
            told = fill;
            Tell();
        }
        float news = Math.Clamp(1 - (float)(Clock.UnscaledTime - changedAt) / CalmAfter, 0, 1);
        // What is not full stays plainer to see than what is.
        float rest = fill < 1 ? 0.75f : Rest;
        var color = Flashes ? Color.WithAlpha(Color.A * Maths.Lerp(rest, 1, news * 2)) : Color;
        float length = (to - from) * fill;
        float start = FillsFromEnd ? to - length : from;
        if (length <= 0.1f)
            return;
        canvas.Arc(Vector2.Zero, Radius + Shade / 2, Line + Shade, from, to, new Paint(ShadeColor, ShadeColor) { Blur = Shade });
        canvas.Arc(Vector2.Zero, Radius + news * (Flashes ? 3 : 0), Line + (Flashes ? news * 2 : 0), start, start + length, color);
    }
}
