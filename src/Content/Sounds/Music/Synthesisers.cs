/*
 * Builds the notes of the synthesised instruments, each method layering tones on the track it is
 * given and shaping them with filters. The methods share no state and do not call one another.
 * Many detune or shift their tones by side, so that sides 0 and 1 differ.
 */
using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds.Music;

/// <summary>The synthesisers.</summary>
internal static class Synthesisers
{
    /// <summary>
    /// About a hundredth of a semitone, as a share of the pitch: 2^(1/1200) is 1.00058. Multiplying
    /// it by a count is close enough for the few cents used here.
    /// </summary>
    private const float Cent = 0.00058f;

    /// <summary>Wide, slow and warm: the ground that everything stands on.</summary>
    public static void Pad(Track track, float pitch, float seconds, int side)
    {
        // The limits serve short notes: at 0.2 seconds the first two values are 0.1 and 0, where
        // the plain difference would be negative.
        var level = Hold(Math.Min(0.35f, seconds / 2), Math.Max(0, seconds - 0.35f), PadTail);
        // Side 0 is detuned by -8, -1 and 6 cents, side 1 by -5, 2 and 9, so no two of the six
        // voices are alike.
        for (int voice = 0; voice < 3; voice++)
            track.Tone(Wave.Saw, pitch * (1 + Cent * (7 * voice - 8 + 3 * side)), 0.3f * level, 0.23f * voice + 0.4f * side);
        // The rate follows the length, so the filter makes half a swing in a note of 1 second as
        // in one of 4. The seconds must not be 0.
        track.LowPass(Sway(1700, 700, 0.5f / seconds, 0.75f), 0.8f).HighPass(130);
    }

    /// <summary>
    /// Comes on top of the note: one of 2 seconds takes 0.35 + 1.65 + 1.2 = 3.2.
    /// </summary>
    public const float PadTail = 1.2f;

    /// <summary>A pad with a breath of glass, for quiet places.</summary>
    public static void Glass(Track track, float pitch, float seconds, int side)
    {
        var level = Hold(0.06f, Math.Max(0, seconds - 0.06f), GlassTail);
        track
            .Bent(pitch * (1 + Cent * 4 * side), 2, Sway(0.7f, 0.4f, 0.2f, 0.5f * side), 0.7f * level)
            .Tone(Wave.Triangle, pitch * (1 - Cent * 5), 0.5f * level)
            .HighPass(140);
    }

    public const float GlassTail = 1.2f;

    /// <summary>Short and pointed: runs through the chord.</summary>
    public static void Pluck(Track track, float pitch, float seconds, int side) => track
        .Tone(Wave.Saw, pitch * (1 + Cent * 4), 0.5f * Hit(0.5f, 0.002f))
        .Tone(Wave.Pulse, pitch * (1 - Cent * 4), 0.4f * Hit(0.45f, 0.002f), 0.3f * side)
        .LowPass(Drop(Math.Min(pitch * 16, 14000), pitch * 2.2f, 0.2f), 1.3f);

    /// <summary>A thin, squelching pluck.</summary>
    public static void Acid(Track track, float pitch, float seconds, int side) => track
        .Tone(Wave.Saw, pitch, Hold(0.002f, Math.Min(seconds, 0.3f), 0.1f))
        .LowPass(Drop(Math.Max(3600, pitch * 8), Math.Max(320, pitch * 1.5f), 0.16f), 4)
        .Drive(1.6f);

    /// <summary>
    /// The seconds are not used: the bell dies away in its own time, however long the note is
    /// written.
    /// </summary>
    public static void Bell(Track track, float pitch, float seconds, int side) => track
        .Bent(pitch, 3.5f, 1.3f * Hit(0.5f), 0.6f * Hit(1.5f, 0.002f))
        .Tone(Wave.Sine, pitch * (1 + Cent * 6 * side), 0.5f * Hit(1.4f));

    /// <summary>Carries the tune: two saws an octave apart with a slow vibrato.</summary>
    public static void Lead(Track track, float pitch, float seconds, int side)
    {
        // The tone stays straight until t is 0.2, then the vibrato grows and is full at about
        // 0.53, with 0.6 percent up and down.
        var vibrato = new Contour(static t => 1 + 0.006f * Math.Clamp(t * 3 - 0.6f, 0, 1) * MathF.Sin(t * 34));
        var level = Hold(0.012f, seconds * 0.9f, 0.14f);
        track
            .Tone(Wave.Saw, pitch * (1 + Cent * (4 - 8 * side)) * vibrato, 0.45f * level)
            .Tone(Wave.Square, pitch / 2 * vibrato, 0.2f * level)
            .LowPass(Drop(8500, 4200, 0.2f), 1.1f);
    }

    /// <summary>Round and long, for quiet passages. Its overtones let small loudspeakers tell the note as well.</summary>
    public static void DeepBass(Track track, float pitch, float seconds, int side)
    {
        var level = Hold(0.02f, Math.Max(0, seconds - 0.04f), 0.15f);
        track
            .Tone(Wave.Saw, pitch, 0.7f * level)
            .LowPass(Drop(pitch * 9, pitch * 4, 0.3f), 0.8f)
            .Tone(Wave.Sine, pitch, 0.5f * level);
    }

    /// <summary>Growling and short, for fights.</summary>
    public static void DriveBass(Track track, float pitch, float seconds, int side)
    {
        // Holding 0.8 of the note leaves a gap before the next: at 0.5 seconds, 0.002 + 0.4 + 0.06
        // ends at about 0.46.
        var level = Hold(0.002f, seconds * 0.8f, 0.06f);
        track
            .Tone(Wave.Saw, pitch * (1 + Cent * 5), 0.5f * level)
            .Tone(Wave.Square, pitch * (1 - Cent * 4), 0.35f * level)
            .LowPass(Drop(3600, 750, 0.12f), 1.4f)
            .Tone(Wave.Sine, pitch, 0.45f * level)
            .Drive(1.5f);
    }
}
