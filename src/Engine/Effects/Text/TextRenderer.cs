namespace Vorax.Engine;

/// <summary>A text in the world. Whoever looks the way that its object's forward points can read it.</summary>
public sealed class TextRenderer : Component, ITextElement
{
    private readonly TextLayout layout = new();
    private readonly ChangingText text = new();
    private TextStyle style = new(0.3f) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };
    private Vector3[] offsets = new Vector3[8];
    private bool isLaid;
    private FrontLayer? front;

    public string Text
    {
        get => text.ToString();
        set => Write(value);
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            if (style == value)
                return;
            style = value;
            isLaid = false;
        }
    }

    public Color Color
    {
        get => style.Color;
        set => Style = style with { Color = value };
    }

    /// <summary>Fades the whole text, tags and all, without laying it anew.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Turns towards the eye wherever it is.</summary>
    public bool FacesEye { get; set; }

    /// <summary>
    /// Share of the picture's height that a letter may take when the text faces the eye: close by it shrinks instead of
    /// standing in the way.
    /// </summary>
    public float MostInView { get; set; } = 1;

    /// <summary>Shows through what stands before it.</summary>
    public bool IsOnTop { get; set; }

    /// <summary>The order of the <see cref="FrontLayer"/> that it stands on.</summary>
    public int FrontOrder => front?.Order ?? 0;

    /// <summary>Room that it takes, in the object's own space.</summary>
    public Vector2 Extent => new(Layout.Width, Layout.Height);

    public int LetterCount => Layout.Letters.Length;

    public ReadOnlySpan<PlacedLetter> Letters => Layout.Letters;

    private TextLayout Layout
    {
        get
        {
            if (!isLaid)
            {
                layout.Lay(text.Letters, style);
                isLaid = true;
                ClearOffsets();
            }
            return layout;
        }
    }

    public void Write(ReadOnlySpan<char> value)
    {
        if (text.Set(value))
            isLaid = false;
    }

    /// <summary>Moves one letter out of its place, in the object's own space, until the text changes.</summary>
    public void SetOffset(int letter, Vector3 offset)
    {
        int count = LetterCount;
        if (offsets.Length < count)
            Array.Resize(ref offsets, count);
        offsets[letter] = offset;
    }

    public Vector3 OffsetOf(int letter) => letter < offsets.Length ? offsets[letter] : Vector3.Zero;

    public void ClearOffsets() => Array.Clear(offsets);

    protected override void OnEnable()
    {
        front = Object.GetInParents<FrontLayer>(includeInactive: true);
        World.Effects.Texts.Add(this);
    }

    protected override void OnDisable() => World.Effects.Texts.Remove(this);
}
