namespace Vorax.Content.Hud;

/// <summary>What is being said, on a dark ground at the lower edge. It stays through menus and intros.</summary>
internal sealed class Subtitles : HudText
{
    private const float Size = 34;
    private const float Widest = 1000;

    protected override float Shown => Text.Length > 0 && !PauseMenuController.HoldsView ? 1 : 0;

    public static void Add(GameObject hud)
    {
        var words = Add<Subtitles>(hud, "Subtitles", Anchors.Bottom, new Vector2(0, -128), Size, MatchColors.Ink);
        var display = words.Object.Add<SubtitlesDisplayController>();
        display.textComponent = words;
        words.Object.Add<SubtitlesTriggerSoundEvent>().displayController = display;
    }

    protected override void OnStart()
    {
        if (AudioManager.Instance is { } audio)
            audio.announcerSubtitles = Get<SubtitlesTriggerSoundEvent>();
        World.Scenes.Loaded += EndWithVoice;
    }

    protected override void OnDestroy() => World.Scenes.Loaded -= EndWithVoice;

    // Whoever leaves in the middle of a sentence does not take it along.
    private void EndWithVoice(string scene)
    {
        if (Get<SubtitlesTriggerSoundEvent>() is { } voice && !World.Sound.IsPlaying(voice.playingId))
            voice.Stop();
    }

    protected override void Draw(Canvas canvas)
    {
        var style = Style with { WrapWidth = Widest };
        var size = TextMetrics.Measure(Text, style);
        canvas.Box(Rect.Around(Vector2.Zero, size.X + 44, size.Y + 36), Color.Black.WithAlpha(0.5f), corner: 10);
        canvas.Text(Text, Vector2.Zero, style);
    }
}
