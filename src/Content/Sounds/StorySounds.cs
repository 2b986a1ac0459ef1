using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds;

/// <summary>What is heard behind the voice that tells the story.</summary>
internal static class StorySounds
{
    public const string Lamp = "Story_Lamp";
    public const string Thunder = "Story_Thunder";
    public const string Wind = "Story_Wind";
    public const string Sea = "Story_Sea";
    public const string Rain = "Story_Rain";
    public const string Fire = "Story_Fire";

    /// <summary>Teeth that turn against each other, and a breath.</summary>
    public const string Maw = "Story_Maw";

    private static readonly float[] LampNotes = [Notes.E4, Notes.G4, Notes.A4, Notes.D4];

    public static readonly SoundCue[] All =
    [
        // Glass, a little flame, and the room that it lights.
        Moment(Lamp, 0.5f, Recipe.Takes(LampNotes.Length, 2.6f, static (t, take) => t
            .Strike(LampNotes[take], 0.5f, (1, 1, 1.6f), (2.01f, 0.4f, 0.9f), (5.4f, 0.12f, 0.25f))
            .Add(t.Part(0.7f).Whoosh(300, 1500, 0.6f, 0.5f, 1.2f), 0.5f)
            .Room(1.8f, 0.4f))),
        Moment(Thunder, 0.8f, Recipe.Takes(2, 3.2f, static (t, take) => t
            .Add(t.Part(0.25f).Crackle(Line(900, 200, 0.25f), Hit(0.2f)).HighPass(900), 0.7f)
            .Add(t.Part(3).Noise(Hit(2.2f + 0.5f * take)).LowPass(Drop(900, 70, 1.1f)), 1.4f, 0.05f))),
        Loop(Wind, 0.5f, static t => t.Noise(Sway(0.55f, 0.3f, 0.25f)).BandPass(Sway(420, 170, 0.125f), 1.6f)),
        Loop(Sea, 0.55f, static t => t
            .Noise(Sway(0.5f, 0.42f, 0.25f)).LowPass(Sway(700, 420, 0.25f))
            .Add(t.Part().Noise(Sway(0.16f, 0.15f, 0.125f)).HighPass(2600), 0.5f)),
        Loop(Rain, 0.5f, static t => t
            .Noise(0.22f).HighPass(2400)
            .Add(t.Part().Crackle(700, 0.5f).HighPass(1200), 0.6f)
            .Add(t.Part().Noise(Sway(0.5f, 0.2f, 0.25f)).LowPass(260), 0.7f)),
        Loop(Fire, 0.55f, static t => t
            .Noise(Sway(0.6f, 0.25f, 0.375f)).LowPass(Sway(190, 80, 0.25f), 2)
            .Add(t.Part().Crackle(Sway(45, 30, 0.25f), 0.8f).BandPass(1300, 1), 0.7f)),
        Loop(Maw, 0.6f, static t => t
            .Tone(Wave.Saw, Notes.A1 / 2, Sway(0.4f, 0.2f, 0.5f))
            .Tone(Wave.Saw, Notes.A1 * 0.753f, 0.25f)
            .Add(t.Part().Noise(Sway(0.5f, 0.45f, 0.25f)).BandPass(Sway(300, 140, 0.25f), 2), 1.3f)
            .LowPass(Sway(420, 160, 0.25f), 2)),
    ];

    private static SoundCue Moment(string name, float volume, SoundClip[] clips) => new(name, Groups.Story) { Clips = clips, Volume = volume };

    private static SoundCue Loop(string name, float volume, Func<Track, Track> build) => new(name, Groups.Story)
    {
        Clips = Recipe.Loop(8, build),
        Loops = true,
        FadeIn = 1.2f,
        FadeOut = 0.8f,
        Volume = volume,
        AtOnce = 2,
    };
}
