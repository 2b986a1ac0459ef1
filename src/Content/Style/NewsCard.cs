/*
 * Slides a card with icon, heading and text in from the right edge and out again. Show sets the
 * words and restarts the time; Draw, called per frame, advances it and paints until the seconds
 * are over.
 */
namespace Vorax.Content.Style;

/// <summary>Two lines in a corner, where they hide no enemy: they come, stay a while and go.</summary>
internal sealed class NewsCard(Icon icon, Color colour, float width, float seconds)
{
    private const float Coming = 0.35f;
    private const float Height = 92;
    private const float Margin = 36;
    private const float TextAt = 98;

    private readonly TextStyle small = new(19, colour) { Anchor = TextAnchor.Middle, Tracking = 0.12f };
    private readonly TextStyle large = new(30, MenuColors.Ink) { Anchor = TextAnchor.Middle };
    private string head = "";
    private string text = "";
    /// <summary>
    /// Starts past any duration, so nothing appears before the first Show.
    /// </summary>
    private float shown = float.MaxValue;

    public bool IsShown => shown < seconds;

    public void Show(string head, string text)
    {
        (this.head, this.text) = (head, text);
        shown = 0;
    }

    /// <summary>Call it in every frame.</summary>
    public void Draw(World world)
    {
        if (!IsShown)
            return;
        // Unscaled, so slow motion does not hold the card longer.
        shown += world.Clock.UnscaledDeltaTime;
        // The nearer end counts: with 4 seconds, at 3.825 there are 0.175 left, half of Coming,
        // which gives 0.5.
        float arrived = Maths.SmoothStep(0, 1, Math.Min(shown, seconds - shown) / Coming);
        if (arrived > 0)
            Draw(world.Overlay.Top, arrived);
    }

    private void Draw(Canvas canvas, float arrived)
    {
        // At 0 the card lies just outside the canvas, at 1 it stands Margin from the right edge.
        var area = new Rect(canvas.Width - (width + Margin) * arrived, Margin, width, Height);
        using var fade = canvas.Fade(arrived);
        canvas.Box(area, Paint.Down(MenuColors.Glass.WithAlpha(0.9f), MenuColors.DeepGlass.WithAlpha(0.95f)), 14);
        canvas.Frame(area, 2, colour.WithAlpha(0.7f), 14);
        canvas.Icon(icon, new Vector2(area.X + 50, area.Center.Y), 44, colour);
        canvas.Text(head, new Vector2(area.X + TextAt, area.Y + 28), small);
        canvas.Text(text, new Vector2(area.X + TextAt, area.Y + 62), large);
    }
}
