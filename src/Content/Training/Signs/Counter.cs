using Vorax.Content.Match;

namespace Vorax.Content.Training;

/// <summary>How much of a step is done, at the upper edge.</summary>
internal sealed class Counter : Sign, ITextElement
{
    private const float Size = 66;
    private const float Line = 84;
    private const float NewsSeconds = 0.5f;

    private static readonly TextStyle Style = new(Size, MenuColors.Ink)
    {
        Align = TextAlign.Center, Anchor = TextAnchor.Middle, Outline = Color.Black.WithAlpha(0.7f), OutlineWidth = 0.06f,
    };

    private GameObject tokenSign = null!;
    private string text = "";
    private double changedAt;

    public string Text
    {
        get => text;
        set
        {
            if (text != value)
                changedAt = World.Clock.UnscaledTime;
            text = value;
        }
    }

    public static WallText Add(GameObject parent)
    {
        var counter = Add<Counter>(parent, "Counter", Anchors.Top, new Vector2(0, Line));
        counter.tokenSign = new GameObject("Token sign", counter.Object);
        counter.tokenSign.SetActive(false);
        return new WallText { text = counter, animator = counter.Animator, pickupIcon = counter.tokenSign };
    }

    protected override void Draw(Canvas canvas)
    {
        float news = Math.Clamp(1 - (float)(Clock.UnscaledTime - changedAt) / NewsSeconds, 0, 1);
        using var grown = canvas.Move(Vector2.Zero, scale: 1 + 0.25f * news * news);
        float width = TextMetrics.Measure(text, Style).X;
        canvas.Box(Rect.Around(Vector2.Zero, width + Size * 2, Size), new Paint(Color.Black.WithAlpha(0.35f), Color.Black.WithAlpha(0.35f)) { Blur = 30 });
        canvas.Text(text, Vector2.Zero, Style with { Color = Color.Lerp(MenuColors.Ink, MenuColors.Gold, news) });
        if (tokenSign.ActiveSelf)
            canvas.Ring(new Vector2(-width / 2 - Size * 0.6f, 0), Size * 0.3f, 6, Pickups.Treasure);
    }
}
