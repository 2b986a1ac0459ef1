namespace Vorax.Content.Hud;

/// <summary>Words or a number on the HUD. What has just changed is bright and a little larger; then it calms down.</summary>
internal class HudText : HudPart, ITextElement
{
    private const float CalmAfter = 1.6f;
    private const float SignRoom = 1.15f;
    private const float OutlineUnits = 4;

    /// <summary>Share of the size: a wider one would fill the letters of small texts.</summary>
    private const float WidestOutline = 0.15f;

    /// <summary>Heights of a line that it has to itself: what comes near has faded before it is there.</summary>
    private const float LineRoom = 2;

    /// <summary>Keeps letters readable before the sun and lit windows.</summary>
    private const float ShadeBlur = 22;
    private static readonly Color Shade = Color.Black.WithAlpha(0.3f);
    private static readonly Color Plate = Color.Black.WithAlpha(0.6f);

    private readonly ChangingText text = new();
    private double changedAt = double.NegativeInfinity;

    public TextStyle Style;

    /// <summary>Stands before the text.</summary>
    public Icon? Sign;

    /// <summary>How bright it is while nothing changes.</summary>
    public float Rest = 0.85f;

    /// <summary>How much larger it gets when it changes.</summary>
    public float Hop;

    /// <summary>It changes all the time, which is no news.</summary>
    public bool IsRestless;

    /// <summary>On a dark plate: to be answered, not only read.</summary>
    public bool HasPlate;

    /// <summary>Longer texts are drawn smaller; 0 for any length.</summary>
    public float Room;

    /// <summary>Says whether it belongs on the HUD at all.</summary>
    public Func<HudPresence, bool>? IsWanted;

    public string Text
    {
        get => text.ToString();
        set => Write(value);
    }

    /// <summary>1 right after a change, 0 when it has calmed down.</summary>
    protected float News => Math.Clamp(1 - (float)(Clock.UnscaledTime - changedAt) / CalmAfter, 0, 1);

    protected override float Shown => IsWanted?.Invoke(Presence) ?? true ? base.Shown : 0;

    public static HudText Add(GameObject hud, string name, Anchors anchor, Vector2 place, float size, Color color, TextAlign align = TextAlign.Center) =>
        Add<HudText>(hud, name, anchor, place, size, color, align);

    protected static T Add<T>(GameObject hud, string name, Anchors anchor, Vector2 place, float size, Color color, TextAlign align = TextAlign.Center)
        where T : HudText, new()
    {
        var part = new GameObject(name, hud).Add<T>();
        (part.Anchor, part.Place) = (anchor, place);
        part.Style = new TextStyle(size, color)
        {
            Align = align, Anchor = TextAnchor.Middle, Outline = Color.Black.WithAlpha(0.75f), OutlineWidth = Math.Min(OutlineUnits / size, WidestOutline),
        };
        return part;
    }

    public void Write(ReadOnlySpan<char> value)
    {
        if (text.Set(value) && !IsRestless)
            changedAt = World.Clock.UnscaledTime;
    }

    protected override void Draw(Canvas canvas)
    {
        if (text.Letters.Length == 0)
            return;
        float hop = News * News * News;
        var size = TextMetrics.Measure(text.Letters, Style);
        float fit = Room > 0 && size.X > Room ? Room / size.X : 1;
        KeepRoom(canvas, fit * (size.X + Style.Size), Style.Size * LineRoom);
        using var grown = canvas.Move(Vector2.Zero, scale: fit * (1 + Hop * hop), alpha: Maths.Lerp(Rest, 1, News * 2));
        if (HasPlate)
            canvas.Box(Rect.Around(Vector2.Zero, size.X + Style.Size * 1.4f, Style.Size * 1.8f), Plate, corner: 12);
        else
            canvas.Box(Rect.Around(Vector2.Zero, size.X + Style.Size, Style.Size * 0.7f), new Paint(Shade, Shade) { Blur = ShadeBlur });
        canvas.Text(text.Letters, Vector2.Zero, Style);
        if (Sign is not null)
        {
            var place = new Vector2(-size.X / 2 - Style.Size * SignRoom * 0.75f, 0);
            canvas.Icon(Sign, place, Style.Size * 0.9f, Color.Black.WithAlpha(0.6f), TextWeight.Heavy * 1.6f);
            canvas.Icon(Sign, place, Style.Size * 0.9f, Style.Color);
        }
    }
}
