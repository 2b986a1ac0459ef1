/*
 * Makes the cues of the music from the scores embedded in the assembly, along with four that
 * pause, resume, mute and unmute the whole group. Setting up All reads just the head of each
 * score, and each event named there gets its own cue for the same file. The full text is parsed by
 * Read, through the function that each cue hands to its Performance.
 */
namespace Vorax.Content.Sounds.Music;

/// <summary>The events that play the scores, and those that hold all music.</summary>
internal static class Songs
{
    public const float Volume = 0.6f;

    private const string Folder = "Scores/";

    public static readonly SoundCue[] All =
    [
        .. Files.SelectMany(Play),
        new("Music_Pause_All", Groups.Music) { Does = static (sounds, _) => sounds.Pause(Groups.Music, true) },
        new("Music_Resume_All", Groups.Music) { Does = static (sounds, _) => sounds.Pause(Groups.Music, false) },
        new("Music_Volume_Off", Groups.Music) { Does = static (sounds, _) => sounds.Mute(Groups.Music, true) },
        new("Music_Volume_On", Groups.Music) { Does = static (sounds, _) => sounds.Mute(Groups.Music, false) },
    ];

    /// <summary>The names of all scores.</summary>
    public static IEnumerable<string> Files => typeof(Songs).Assembly.GetManifestResourceNames()
        .Where(static name => name.StartsWith(Folder, StringComparison.Ordinal))
        .Select(static name => name[Folder.Length..]);

    /// <summary>The events that play a score.</summary>
    public static string[] EventsOf(string file) => ScoreReader.ReadHead(Open(file)).Events;

    public static MusicScore Read(string file) => ScoreReader.Read(file, Open(file));

    /// <summary>
    /// The file has to be a name as Files gives it, without the folder; for an unknown one there is
    /// no stream to read.
    /// </summary>
    private static StreamReader Open(string file) => new(typeof(Songs).Assembly.GetManifestResourceStream(Folder + file)!);

    private static IEnumerable<SoundCue> Play(string file)
    {
        var (events, key, isGiant) = ScoreReader.ReadHead(Open(file));
        return events.Select(name => Song(name, file, key, isGiant));
    }

    private static SoundCue Song(string name, string file, string key, bool isGiant) => new(name, Groups.Music)
    {
        Stream = () => new Performance(() => Read(file)),
        Layers = Layers.All,
        Follows = isGiant ? BossPhase.Group : null,
        Loops = true,
        Does = (sounds, _) =>
        {
            // Twelve semitones double the pitch: a shift of 12 gives 2, one of 3 about 1.19, and 0
            // leaves it as it is.
            sounds.Tuning = MathF.Pow(2, Scale.ShiftOfSounds(key) / 12f);
            sounds.StopGroup(Groups.Music);
            // Music_Pause_All may have left the group paused, which would hold back this song too.
            sounds.Pause(Groups.Music, false);
            // Sets the phase back to the hunt, whichever one the song before had reached.
            sounds.SetState(BossPhase.Group, BossPhase.Hunt);
        },
        FadeIn = 0.3f,
        FadeOut = 1.2f,
        Volume = Volume,
        Importance = 100,
        Meters = ["Freq_Data_Low", "Freq_Data_Med", "Freq_Data_Hi"],
    };
}
