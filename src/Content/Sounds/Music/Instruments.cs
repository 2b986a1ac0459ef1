using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds.Music;

/// <summary>Plays one note. The side, 0 or 1, detunes it a little differently for each ear.</summary>
internal delegate Track Instrument(float pitch, float seconds, int side);

internal static class Instruments
{
    private const float Cent = 0.00058f;

    /// <summary>Wide, slow and warm: the ground that everything stands on.</summary>
    public static Track Pad(float pitch, float seconds, int side)
    {
        var track = new Track(seconds + 1.6f, seed: side);
        var level = Hold(0.5f, seconds - 0.4f, 1.5f);
        for (int voice = 0; voice < 4; voice++)
            track.Tone(Wave.Saw, pitch * (1 + Cent * (5 * voice - 8 + 3 * side)), 0.25f * level, 0.23f * voice + 0.4f * side);
        return track.LowPass(Sway(1700, 700, 0.5f / seconds, 0.75f), 0.8f).HighPass(130);
    }

    /// <summary>A pad with a breath of glass, for the places without enemies.</summary>
    public static Track Glass(float pitch, float seconds, int side)
    {
        var track = new Track(seconds + 2, seed: side);
        var level = Hold(0.8f, seconds - 0.6f, 1.8f);
        return track
            .Bent(pitch * (1 + Cent * 4 * side), 2, Sway(0.7f, 0.4f, 0.2f, 0.5f * side), 0.7f * level)
            .Tone(Wave.Triangle, pitch * (1 - Cent * 5), 0.5f * level)
            .HighPass(140);
    }

    /// <summary>Short and pointed: runs through the chord.</summary>
    public static Track Pluck(float pitch, float seconds, int side) => new Track(0.5f, seed: side)
        .Tone(Wave.Saw, pitch * (1 + Cent * 4), 0.5f * Hit(0.5f, 0.002f))
        .Tone(Wave.Pulse, pitch * (1 - Cent * 4), 0.4f * Hit(0.45f, 0.002f), 0.3f * side)
        .LowPass(Drop(pitch * 16, pitch * 2.2f, 0.2f), 1.3f);

    /// <summary>A thin, squelching pluck.</summary>
    public static Track Acid(float pitch, float seconds, int side) => new Track(0.3f, seed: side)
        .Tone(Wave.Saw, pitch, Hold(0.002f, 0.11f, 0.12f))
        .LowPass(Drop(3600, 320, 0.16f), 6)
        .Drive(1.6f);

    public static Track Bell(float pitch, float seconds, int side) => new Track(1.6f, seed: side)
        .Bent(pitch, 3.5f, 1.6f * Hit(0.5f), 0.6f * Hit(1.5f, 0.002f))
        .Tone(Wave.Sine, pitch * (1 + Cent * 6 * side), 0.5f * Hit(1.4f));

    /// <summary>Carries the tune: two saws an octave apart with a slow vibrato.</summary>
    public static Track Lead(float pitch, float seconds, int side)
    {
        var vibrato = new Contour(t => 1 + 0.006f * Math.Clamp(t * 3 - 0.6f, 0, 1) * MathF.Sin(t * 34));
        var level = Hold(0.012f, seconds * 0.9f, 0.16f);
        return new Track(seconds * 0.9f + 0.2f, seed: side)
            .Tone(Wave.Saw, pitch * (1 + Cent * (4 - 8 * side)) * vibrato, 0.45f * level)
            .Tone(Wave.Square, pitch / 2 * vibrato, 0.25f * level)
            .LowPass(Drop(7500, 3600, 0.2f), 1.1f);
    }

    /// <summary>Round and long, for quiet passages.</summary>
    public static Track DeepBass(float pitch, float seconds, int side) => new Track(seconds + 0.3f)
        .Tone(Wave.Sine, pitch, Hold(0.03f, seconds - 0.05f, 0.3f))
        .Tone(Wave.Triangle, pitch * 2, 0.25f * Hold(0.03f, seconds - 0.05f, 0.3f));

    /// <summary>Growling and short, for fights.</summary>
    public static Track DriveBass(float pitch, float seconds, int side) => new Track(seconds + 0.08f)
        .Tone(Wave.Saw, pitch * (1 + Cent * 5), 0.5f * Hold(0.002f, seconds * 0.8f, 0.06f))
        .Tone(Wave.Square, pitch * (1 - Cent * 4), 0.35f * Hold(0.002f, seconds * 0.8f, 0.06f))
        .LowPass(Drop(3600, 750, 0.12f), 1.4f)
        .Tone(Wave.Sine, pitch, 0.45f * Hold(0.002f, seconds * 0.8f, 0.06f))
        .Drive(1.5f);
}
