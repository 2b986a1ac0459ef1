namespace Vorax.Content.Hud;

/// <summary>What is being said, on a dark ground at the lower edge. It stays through menus and intros.</summary>
internal sealed class Subtitles : HudText
{
    private const float Size = 34;
    private const float Widest = 1000;

    private string repeated = "";

    protected override float Shown => Text.Length > 0 && !IsCovered && !ReferenceEquals(repeated, Text) ? 1 : 0;

    // Whatever else holds the game speaks itself.
    private static bool IsCovered => EntityManager.Instance?.player.OrNone()?.pauseMenuController is { isPaused: true };

    // Whoever looks at another program while something is presented reads on when he is back.
    private static bool IsUnread => IsCovered || !World.Current.Headset.HasFocus;

    public static void Add(GameObject hud)
    {
        var words = Add<Subtitles>(hud, "Subtitles", Anchors.Bottom, new Vector2(0, -128), Size, MatchColors.Ink);
        var display = words.Object.Add<SubtitlesDisplayController>();
        (display.textComponent, display.isHeld) = (words, static () => IsUnread && TimeManager.isPaused);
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

    // Nobody wants to read the same words twice, nor once more when the line in the middle has gone.
    protected override void OnLateFrame()
    {
        if (Text.Length > 0 && Presence.Overlay > 0 && BeginsWith(Presence.News.Letters, Text))
            repeated = Text;
        base.OnLateFrame();
    }

    // Letters alone count: one of them has an exclamation mark, the other one points.
    private static bool BeginsWith(ReadOnlySpan<char> news, ReadOnlySpan<char> said)
    {
        bool isSame = false;
        while (NextLetter(ref said) is { } letter)
        {
            if (NextLetter(ref news) != letter)
                return false;
            isSame = true;
        }
        return isSame;
    }

    private static char? NextLetter(ref ReadOnlySpan<char> text)
    {
        bool isInTag = false;
        for (int i = 0; i < text.Length; i++)
        {
            char letter = text[i];
            isInTag = letter == '<' || isInTag && letter != '>';
            if (isInTag || !char.IsLetter(letter))
                continue;
            text = text[(i + 1)..];
            return char.ToLowerInvariant(letter);
        }
        text = default;
        return null;
    }

    protected override void Draw(Canvas canvas)
    {
        var style = Style with { WrapWidth = Widest };
        var size = TextMetrics.Measure(Text, style);
        canvas.Box(Rect.Around(Vector2.Zero, size.X + 44, size.Y + 36), Color.Black.WithAlpha(0.5f), corner: 10);
        canvas.Text(Text, Vector2.Zero, style);
    }
}
