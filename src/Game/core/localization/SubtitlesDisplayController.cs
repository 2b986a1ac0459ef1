namespace Vorax;

/// <summary>Shows one spoken line at a time, as long as it takes to hear or to read it.</summary>
public sealed class SubtitlesDisplayController : Component
{
    private const float SecondsBetweenLines = 0.025f;

    public ITextElement textComponent = null!;
    public Color colorDefault = Color.White;
    public Color colorCorvin = Color.White;
    public Color colorTessaly = Color.White;
    public Color colorHiveMind = Color.White;

    /// <summary>While nobody can read it, a line waits. Unless told otherwise, that is when time stands still.</summary>
    public Func<bool> isHeld = static () => World.Current.Clock.Scale == 0;

    private Routine? display;

    protected override void OnCreate()
    {
        textComponent ??= Get<ITextElement>() ?? throw new InvalidOperationException($"{Object.Name} shows no text.");
        textComponent.Text = "";
    }

    /// <summary>Replaces the line on show. Without a duration the number of words decides.</summary>
    public void Show(string text, float duration, SubtitlesData.SubtitleElement.ColorValue color)
    {
        StopRoutine(display);
        display = StartRoutine(Display(text, duration, color));
    }

    public void Stop()
    {
        StopRoutine(display);
        textComponent.Text = "";
    }

    // Slow motion does not change how long people need to read.
    private IEnumerator<Wait> Display(string text, float duration, SubtitlesData.SubtitleElement.ColorValue color)
    {
        textComponent.Text = "";
        yield return Wait.RealSeconds(SecondsBetweenLines);
        textComponent.Text = SubtitleFormat.Lay(text, ColorOf(color), colorDefault);
        float left = duration > 0 ? duration : SubtitleFormat.ReadingSeconds(text);
        for (; left > 0; left -= isHeld() ? 0 : Clock.UnscaledDeltaTime)
            yield return Wait.Frame;
        textComponent.Text = "";
    }

    private Color ColorOf(SubtitlesData.SubtitleElement.ColorValue speaker) => speaker switch
    {
        SubtitlesData.SubtitleElement.ColorValue.Corvin => colorCorvin,
        SubtitlesData.SubtitleElement.ColorValue.Tessaly => colorTessaly,
        SubtitlesData.SubtitleElement.ColorValue.HiveMind => colorHiveMind,
        _ => colorDefault,
    };
}
