/*
 * Draws a ring and a label near one corner of the HUD. Add makes the ring the fillImage of a
 * LoadingBar and returns the bar, which StoryScene hands to the story panel; OnLateFrame then
 * draws whatever fill and Text hold.
 */
namespace Vorax.Content.Story;

/// <summary>A ring that closes while a key is held, and a word about it for whoever presses one.</summary>
internal sealed class SkipRing : Component, IFillElement, ITextElement
{
    private const float Radius = 15;
    private const float HintSeconds = 2.5f;
    private const float FadeSeconds = 0.35f;

    private static readonly Vector2 FromCorner = new(-52, -46);

    private float hint;
    private float shown;

    public float fill { get; set; }

    public string Text { get; set; } = "";

    public static LoadingBar Add(GameObject root)
    {
        var holder = new GameObject("Skip", root);
        var ring = holder.Add<SkipRing>();
        holder.Add<TextLocalizationController>().localizableString = new LocalizableString("story_skip");
        var bar = holder.Add<LoadingBar>();
        bar.fillImage = ring;
        return bar;
    }

    protected override void OnLateFrame()
    {
        // Holding anything keeps the hint at its full 2.5 seconds; after release it runs down,
        // past zero, in unscaled time.
        hint = World.Actions.isAnythingHeld ? HintSeconds : hint - Clock.UnscaledDeltaTime;
        // A started fill keeps the ring visible even when the hint has run out. Otherwise it is
        // gone about 2.85 seconds after release.
        shown = Maths.MoveTowards(shown, hint > 0 || fill > 0 ? 1 : 0, Clock.UnscaledDeltaTime / FadeSeconds);
        if (shown <= 0)
            return;
        var canvas = World.Overlay.Hud;
        var place = new Vector2(canvas.Width, Canvas.Height) + FromCorner;
        using var fade = canvas.Fade(shown);
        canvas.Arc(place, Radius, line: 4, from: 0, to: 360, MenuColors.Ink.WithAlpha(0.2f));
        canvas.Arc(place, Radius, line: 4, from: 0, to: 360 * fill, MenuColors.Light);
        canvas.Text(Text, place - new Vector2(Radius + 16, 0), new TextStyle(24, MenuColors.Ink.WithAlpha(0.7f)) { Align = TextAlign.Right, Anchor = TextAnchor.Middle });
    }
}
