using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds;

/// <summary>What places do to players: each danger is heard before it is met.</summary>
public static class PlaceSounds
{
    private const string Hum = "Environment_Electric_Hum";
    private const float Near = 25;
    private const float Far = 400;

    internal static readonly SoundCue[] All =
    [
        // Old steel that begins to move, and a lot of air before it.
        Warning("Environment_Pendulum_Swing", 2.2f, static t => t
            .Tone(Wave.Saw, Glide(Notes.A1 * 0.75f, Notes.A1, 1.2f), Hold(0.1f, 0.7f, 0.6f) * 0.7f)
            .LowPass(Glide(240, 900, 1.2f), 3)
            .Add(t.Part(2).Whoosh(120, 900, 1.9f, 1.4f, 1.5f), 1, 0.2f)),

        // The crack first, then the roll.
        Warning("Environment_Lightning_Strike", 1.4f, static t => t
            .Snap(1, 0.02f)
            .Add(t.Part(0.3f).Crackle(Line(900, 200, 0.3f), Hit(0.25f)).HighPass(900), 1.2f)
            .Add(t.Part(1.3f).Noise(Hit(1.2f)).LowPass(Drop(1800, 120, 0.5f)), 1.1f, 0.03f)),

        // A breath, and something heavy and wet that leaves the ground.
        Warning("Environment_Lava_Spit", 0.9f, static t => t
            .Thud(130, 50, 0.3f, 1)
            .Add(t.Part(0.8f).Whoosh(300, 1800, 0.7f, 1.2f, 1.4f), 0.8f, 0.05f)),
        // Bronze: its overtones fit nowhere, and the low ones stay longest.
        Warning("Environment_Gong", 3, static t => t
            .Thud(180, 90, 0.2f, 0.8f)
            .Tone(Wave.Sine, Notes.A2, Hit(2.8f))
            .Tone(Wave.Sine, Notes.A2 * 1.52f, Hit(2.1f) * 0.7f)
            .Tone(Wave.Sine, Notes.A2 * 2.74f, Hit(1.3f) * 0.5f)
            .Tone(Wave.Sine, Notes.A2 * 4.1f, Hit(0.6f) * 0.35f)),
        Warning("Environment_Teleport", 0.8f, static t => t
            .Bent(Glide(Notes.A3, Notes.A5, 0.35f), 2, Line(4, 0, 0.5f), Hold(0.01f, 0.15f, 0.55f))
            .Add(t.Part(0.6f).Whoosh(900, 5200, 0.5f, 1.5f, 2), 0.7f)),
        Answer(Impacts.MetalSound, static (t, take) => t.Snap(0.5f, 0.006f).Clank(520 + 90 * take, 0.8f, 0.12f)),
        Answer(Impacts.StoneSound, static (t, take) => t.Snap(0.4f, 0.01f, 1400).Thud(210 + 25 * take, 90, 0.06f, 0.9f)),
        Answer(Impacts.GlassSound, static (t, take) => t.Snap(0.7f, 0.01f, 5000).Chime(2100 + 260 * take, 0.5f, 0.16f).ChimeAt(0.03f, 3150 + 200 * take, 0.4f, 0.12f)),
        new(Hum, Groups.Presence)
        {
            Clips = Recipe.Loop(2, static t => t
                .Tone(Wave.Saw, Notes.A1, 0.5f)
                .Tone(Wave.Saw, Notes.A2 * 1.004f, Sway(0.25f, 0.15f, 3))
                .LowPass(Sway(1400, 500, 2), 2)
                .Add(t.Part(2).Crackle(60, Sway(0.4f, 0.4f, 1.5f)).HighPass(1500), 0.6f)),
            Loops = true,
            FadeIn = 0.3f,
            FadeOut = 0.3f,
            Volume = 0.55f,
            Near = 14,
            Far = 180,
            AtOnce = 4,
        },
    ];

    /// <summary>Electricity is heard for as long as that object is there.</summary>
    public static void AddHum(GameObject on)
    {
        var hum = on.Add<SoundEvent>();
        hum.eventName = Hum;
        hum.triggerOnEnable = true;
        hum.stopOnDisable = true;
    }

    /// <summary>What a wall says that is shot at: quiet, and never many at once.</summary>
    private static SoundCue Answer(string name, Func<Track, int, Track> build) => new(name, Groups.Presence)
    {
        Clips = Recipe.Takes(3, 0.25f, build),
        Volume = 0.45f,
        PitchSpread = 0.08f,
        Near = 12,
        Far = 140,
        AtOnce = 3,
    };

    private static SoundCue Warning(string name, float seconds, Func<Track, Track> build) => new(name, Groups.Bosses)
    {
        Clips = Recipe.Once(seconds, build),
        Volume = 0.9f,
        PitchSpread = 0.04f,
        Near = Near,
        Far = Far,
        Importance = 4,
        AtOnce = 3,
    };
}
