namespace Vorax.Tests;

/// <summary>Subtitles of whatever plays by itself: a sound on an object, a film.</summary>
public sealed class SubtitlesTriggerTests : IDisposable
{
    private readonly World world = new();
    private readonly GameObject screen = new("Screen");
    private readonly Words words;

    public SubtitlesTriggerTests()
    {
        var texts = new GameObject("Texts").Add<LocalizationManager>();
        texts.file = "\"Id\";\"English\"\n\"first\";\"One\"\n\"second\";\"Two\"\n\"third\";\"Three\"\n";
        texts.Object.Enter();
        GameSettingsManager.language = LocalizationManager.Language.English;
        words = screen.Add<Words>();
        screen.Add<SubtitlesDisplayController>().textComponent = words;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_film_shows_each_line_when_it_is_due_and_takes_the_last_one_along()
    {
        var film = screen.Add<Film>();
        Follow(screen.Add<SubtitlesTriggerVideoPlayer>());
        Play(film, 1.4);
        Assert.Equal("", words.Text);
        // Due at 1.2 s, and the whole track begins 0.3 s later.
        Play(film, 1.6);
        Assert.Contains("One", words.Text);
        Play(film, 3.6);
        Assert.Contains("Two", words.Text);
        film.IsPlaying = false;
        world.Frame(0.1f);
        Assert.Equal("", words.Text);
    }

    [Fact]
    public void A_sound_on_an_object_is_read_along_and_its_words_end_with_it()
    {
        var source = screen.Add<SoundSource>();
        source.Sound = new SoundCue("Speech", new SoundGroup("Voice")) { Clips = [new Speech()] };
        Follow(screen.Add<SubtitlesTriggerAudiosource>());
        source.Play();
        for (int i = 0; i < 18; i++)
            world.Frame(0.1f);
        Assert.Contains("One", words.Text);
        source.Stop();
        world.Frame(0.1f);
        world.Frame(0.1f);
        Assert.Equal("", words.Text);
    }

    private void Follow(SubtitlesTrigger trigger)
    {
        trigger.displayController = screen.Get<SubtitlesDisplayController>()!;
        trigger.data = new SubtitlesData
        {
            timeOffset = 0.3f,
            subtitles = [new() { time = 1.2f, timeOut = 9, stringId = "first" }, new() { time = 3.2f, timeOut = 9, stringId = "second" }, new() { time = 7, stringId = "third" }],
        };
        screen.Enter();
        world.Frame(0.01f);
    }

    private void Play(Film film, double until)
    {
        (film.IsPlaying, film.PlaySeconds) = (true, until);
        world.Frame(0.01f);
        world.Frame(0.1f);
        world.Frame(0.1f);
    }

    // Nobody hears it here, so it is never made.
    private sealed class Speech : SoundClip
    {
        public override float Seconds => 8;

        protected override Pcm Make() => throw new NotSupportedException();
    }

    private sealed class Film : Component, IPlayback
    {
        public bool IsPlaying { get; set; }

        public double PlaySeconds { get; set; }
    }

    private sealed class Words : Component, ITextElement
    {
        public string Text { get; set; } = "";
    }
}
