namespace Vorax.Content.Hud;

/// <summary>A red bracket around a missile with its distance and the seconds that it has left. One that cannot be seen has an arrow.</summary>
internal sealed class MissileMark : Component, ITextElement
{
    private const float Size = 30;

    /// <summary>From the aim to the arrow, outside of what tells of a hit.</summary>
    private const float ToArrow = 236;
    private const float ArrowSize = 20;

    /// <summary>What its two lines take beside it.</summary>
    private const float LettersWidth = 84;

    private static readonly TextStyle Letters = new(22, MatchColors.Ink) { Anchor = TextAnchor.Middle, Outline = Color.Black.WithAlpha(0.75f), OutlineWidth = 0.16f };

    private readonly ChangingText text = new();
    private GameObject warning = null!;
    private bool isShown;

    public string Text
    {
        get => text.ToString();
        set => Write(value);
    }

    public void Write(ReadOnlySpan<char> value) => text.Set(value);

    public static HUDIndicator Add(GameObject hud)
    {
        var root = new GameObject("Missile mark", hud);
        var mark = root.Add<MissileMark>();
        mark.warning = new GameObject("Warning", root);
        var animator = root.Add<Animator>();
        var hidden = animator.Base.State("Hidden");
        var shown = animator.Base.State("Shown", new Clip(0.1f).Move(Animated.Switch(false, on => mark.isShown = on), static _ => true));
        hidden.To(shown).When("isVisible");
        shown.To(hidden).WhenNot("isVisible");
        var indicator = root.Add<HUDIndicator>();
        indicator.distanceText = mark;
        indicator.warningObject = mark.warning;
        return indicator;
    }

    protected override void OnLateFrame()
    {
        float shown = World.Shared<HudPresence>().Figures;
        if (!isShown || shown <= 0 || World.Drawing.MainCamera is not { } eye)
            return;
        var inView = eye.WorldToViewport(Position);
        bool isSeen = inView.Z > 0 && inView.X is > 0 and < 1 && inView.Y is > 0 and < 1;
        var canvas = World.Overlay.Hud;
        var way = WayTo(eye);
        var place = isSeen ? new Vector2(inView.X * canvas.Width, (1 - inView.Y) * Canvas.Height) : canvas.Center + way * ToArrow;
        float beat = warning.ActiveSelf ? 1 + 0.2f * MathF.Sin((float)Clock.UnscaledTime * 18) : 1;
        using var here = canvas.Move(place, scale: beat, alpha: shown);
        if (isSeen)
            canvas.Hexagon(Vector2.Zero, Size, MatchColors.Danger, line: 4);
        else
            DrawArrow(canvas, way);
        var room = new Rect(place.X - Size, place.Y - Size, 2 * Size + 12 + LettersWidth, 2 * Size);
        if (World.Shared<LabelRoom>().Ask(World, this, room, Vector3.Distance(Position, eye.Position)))
            canvas.Text(text.Letters, new Vector2(Size + 12, 0), Letters);
    }

    // Behind his back is below.
    private Vector2 WayTo(Camera eye)
    {
        var local = eye.Object.InverseTransformPoint(Position);
        var way = new Vector2(local.X, -local.Y);
        return way.LengthSquared() > 0.01f ? Vector2.Normalize(way) : Vector2.UnitY;
    }

    private static void DrawArrow(Canvas canvas, Vector2 way)
    {
        var aside = new Vector2(-way.Y, way.X);
        for (int i = 0; i < 2; i++)
        {
            var tip = way * (ArrowSize * (1 - i * 0.8f));
            canvas.Line(tip, tip + (aside - way) * ArrowSize, 6, MatchColors.Danger);
            canvas.Line(tip, tip - (aside + way) * ArrowSize, 6, MatchColors.Danger);
        }
    }
}
