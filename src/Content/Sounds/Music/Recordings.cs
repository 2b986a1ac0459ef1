using System.Buffers;
using System.Globalization;
using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Music;

/// <summary>
/// A real instrument: a few notes of it, and all others made from the nearest one. The folder Samples tells where they come
/// from.
/// </summary>
internal sealed class Recordings
{
    private const string Folder = "Samples/";

    /// <summary>Semitones that a recording is moved at most: further off it sounds like a toy.</summary>
    private const int Reach = 2;

    /// <summary>By how much the second side is higher, where the two ears hear different players.</summary>
    private const float Detuned = 0.0035f;

    private readonly (int Key, Lazy<SpeechFile> File)[] notes;
    private readonly float attack;
    private readonly float release;

    /// <param name="attack">Seconds until a note is there.</param>
    /// <param name="release">Seconds until it is gone after its end.</param>
    public Recordings(string name, float attack, float release)
    {
        this.attack = attack;
        this.release = release;
        string start = $"{Folder}{name}-";
        notes =
        [
            .. typeof(Recordings).Assembly.GetManifestResourceNames()
                .Where(resource => resource.StartsWith(start, StringComparison.Ordinal))
                .Select(resource => (int.Parse(resource[start.Length..], CultureInfo.InvariantCulture), new Lazy<SpeechFile>(() => Read(resource)))),
        ];
    }

    public bool Reaches(int key) => Array.Exists(notes, note => Math.Abs(note.Key - key) <= Reach);

    public void Play(Track track, float pitch, float seconds, int side)
    {
        float key = 69 + 12 * MathF.Log2(pitch / 440);
        var (recorded, file) = notes.MinBy(note => MathF.Abs(note.Key - key));
        // Several who play together are never quite together: that makes them many.
        float step = file.Value.Rate / (float)Track.Rate * pitch / Instrument.PitchOf(recorded) * (1 + side * Detuned);
        int wanted = (int)((seconds + release) * Track.Rate * step) + 4;
        short[] samples = ArrayPool<short>.Shared.Rent(wanted);
        int count = file.Value.Decode(samples.AsSpan(0, wanted));
        int length = Math.Min(track.Samples.Length, (int)((count - 3) / step));
        float end = Math.Min(seconds, length / (float)Track.Rate - release);
        for (int i = 0; i < length; i++)
        {
            float time = i / (float)Track.Rate;
            float level = Math.Min(1, time / attack) * Math.Clamp(1 - (time - end) / release, 0, 1);
            track.Samples[i] = level * Between(samples, i * step) / 32768;
        }
        ArrayPool<short>.Shared.Return(samples);
    }

    // A curve through four samples: straight lines would dull the highs.
    private static float Between(short[] samples, float place)
    {
        int at = (int)place;
        float share = place - at;
        float before = samples[Math.Max(0, at - 1)];
        float first = samples[at];
        float second = samples[at + 1];
        float after = samples[at + 2];
        float slope = (second - before) / 2;
        float bend = before - 2.5f * first + 2 * second - after / 2;
        float twist = (after - before) / 2 + 1.5f * (first - second);
        return ((twist * share + bend) * share + slope) * share + first;
    }

    private static SpeechFile Read(string resource)
    {
        using var stream = typeof(Recordings).Assembly.GetManifestResourceStream(resource)!;
        byte[] file = new byte[stream.Length];
        stream.ReadExactly(file);
        return new SpeechFile(file);
    }
}
