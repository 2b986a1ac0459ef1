/*
 * Draws the two black bands of a story picture and fades the spoken words in and out within one of
 * them. Add joins the text, its display controller and the sound trigger on one object and hands
 * the trigger back to the caller. The controller gets this component as its text, and OnLateFrame
 * draws from what Text holds in that frame.
 */
namespace Vorax.Content.Story;

/// <summary>What is said, written into one of the dark bands that frame the picture.</summary>
internal sealed class StoryWords : Component, ITextElement
{
    private const float Band = 128;
    private const float Size = 33;
    private const float Widest = 1380;

    /// <summary>Parts of a second in which words come and go.</summary>
    private const float FadeSeconds = 0.3f;

    /// <summary>Whether a text has room in its band.</summary>
    public static bool Fits(string text) => TextMetrics.Measure(text, Style).Y <= Band;

    private static readonly TextStyle Style = new(Size, MenuColors.Ink)
    {
        Align = TextAlign.Center,
        Anchor = TextAnchor.Middle,
        WrapWidth = Widest,
    };

    private string written = "";
    private float shown;

    public string Text { get; set; } = "";

    public static SubtitlesTriggerSoundEvent Add(GameObject root)
    {
        var words = new GameObject("Words", root);
        var text = words.Add<StoryWords>();
        var display = words.Add<SubtitlesDisplayController>();
        display.textComponent = text;
        display.colorDefault = display.colorTessaly = MenuColors.Ink;
        display.colorCorvin = PlayerColors.Heat;
        display.colorHiveMind = EnemyPalette.Rose;
        var trigger = words.Add<SubtitlesTriggerSoundEvent>();
        trigger.displayController = display;
        return trigger;
    }

    protected override void OnLateFrame()
    {
        var canvas = World.Overlay.Hud;
        canvas.Box(new Rect(0, 0, canvas.Width, Band), Color.Black);
        canvas.Box(new Rect(0, Canvas.Height - Band, canvas.Width, Band), Color.Black);
        // Unscaled time keeps the fade at 0.3 seconds even when the game's clock is slowed: a
        // frame of 0.03 seconds moves shown by 0.1.
        shown = Maths.MoveTowards(shown, Text.Length > 0 ? 1 : 0, Clock.UnscaledDeltaTime / FadeSeconds);
        // The last words are kept because Text is already empty while they fade out.
        if (Text.Length > 0)
            written = Text;
        if (shown <= 0)
            return;
        using (canvas.Fade(shown))
            canvas.Text(written, new Vector2(canvas.Width / 2, Canvas.Height - Band / 2), Style);
    }
}
