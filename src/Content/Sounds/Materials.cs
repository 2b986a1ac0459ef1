using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds;

/// <summary>What many sounds are made of.</summary>
internal static class Materials
{
    /// <summary>The first instant of anything hard: a few milliseconds of bright noise.</summary>
    public static Track Snap(this Track track, float volume, float decay = 0.012f, float cutoff = 3000) =>
        track.Add(track.Part(decay * 2).Noise(volume * Hit(decay, 0.0003f)).HighPass(cutoff));

    /// <summary>Weight: a sine that falls from a knock to a rumble.</summary>
    public static Track Thud(this Track track, float from, float to, float decay, float volume) =>
        track.Tone(Wave.Sine, Drop(from, to, decay * 0.4f), volume * Hit(decay));

    /// <summary>Air that something tears through, its middle moving from one pitch to another.</summary>
    public static Track Whoosh(this Track track, float from, float to, float seconds, float volume, float sharpness = 1.2f) =>
        track.Add(track.Part(seconds)
            .Noise(volume * Hold(seconds * 0.3f, seconds * 0.15f, seconds * 0.55f))
            .BandPass(Glide(from, to, seconds), sharpness));

    /// <summary>Small steel parts that meet.</summary>
    public static Track Clank(this Track track, float pitch, float volume, float decay = 0.08f) =>
        track.Strike(pitch, volume, (1, 0.6f, decay), (1.51f, 0.4f, decay * 0.8f), (2.42f, 0.35f, decay * 0.6f), (3.93f, 0.2f, decay * 0.4f));

    /// <summary>A clear tone as of a soft mallet, for what is good for the player.</summary>
    public static Track Chime(this Track track, float pitch, float volume, float decay = 0.4f) =>
        track.Strike(pitch, volume, (1, 0.7f, decay), (2, 0.22f, decay * 0.6f), (3.01f, 0.12f, decay * 0.35f), (5.4f, 0.05f, decay * 0.12f));

    public static Track ChimeAt(this Track track, float at, float pitch, float volume, float decay = 0.4f) =>
        track.Add(track.Part(Math.Min(decay * 1.1f, track.Seconds - at)).Chime(pitch, volume, decay), 1, at);

    /// <summary>A blast: a pressure wave, a roar that darkens, and debris.</summary>
    public static Track Blast(this Track track, float size, float volume)
    {
        track.Thud(190 / size, 38, 0.45f * size, 1.5f * volume);
        track.Add(track.Part(0.9f * size)
            .Noise(volume * 1.3f * Hit(0.6f * size))
            .LowPass(Drop(4800, 260, 0.3f * size), 0.9f));
        return track.Add(track.Part(0.5f * size)
            .Crackle(Line(900, 60, 0.4f * size), 1.2f * volume * Hit(0.6f * size))
            .BandPass(1800, 0.8f), 0.7f, 0.03f);
    }

    /// <summary>Electricity: a hum full of edges, torn by noise.</summary>
    public static Track Arc(this Track track, float pitch, float volume) =>
        track.Add(track.Part()
            .Tone(Wave.Saw, pitch, 0.5f)
            .Tone(Wave.Square, pitch * 1.007f, 0.35f)
            .Crackle(700, 1.5f)
            .HighPass(500)
            .Drive(2.5f), volume);
}
