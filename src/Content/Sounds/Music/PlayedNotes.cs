using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Music;

/// <summary>
/// Makes each different note once, keeps it as long as the music comes back to it, and builds new ones from what forgotten
/// ones leave: music that runs for hours leaves no garbage.
/// </summary>
internal sealed class PlayedNotes
{
    /// <summary>Bars that a note is kept after it was struck last. The longest one rings for less.</summary>
    private const int Patience = 4;

    private const float ShortestDesk = 0.2f;
    private const float LongestDesk = 4.6f;
    private const float DeskGrowth = 1.3f;

    /// <summary>Tracks to make notes on, each a little longer than the one before.</summary>
    private readonly Track[] desks = [.. Desks()];
    private readonly Dictionary<(Instrument Instrument, int Key, int Length), PlayedNote> notes = [];
    private readonly Stack<short[]> spare = [];

    public PlayedNote Get(Instrument instrument, int key, int length, float stepSeconds, int bar)
    {
        var name = (instrument, key, instrument.IsStruck ? 0 : length);
        if (!notes.TryGetValue(name, out var note))
            notes[name] = note = Make(instrument, Instrument.PitchOf(key), instrument.IsStruck ? instrument.Tail : length * stepSeconds);
        note.LastBar = bar;
        return note;
    }

    public void Forget(int bar)
    {
        foreach (var (name, note) in notes)
        {
            if (bar - note.LastBar <= Patience)
                continue;
            notes.Remove(name);
            foreach (short[] block in note.Left)
                spare.Push(block);
            foreach (short[] block in note.Right)
                spare.Push(block);
        }
    }

    private PlayedNote Make(Instrument instrument, float pitch, float seconds)
    {
        float whole = instrument.SecondsOf(seconds);
        var note = new PlayedNote((int)(whole * Track.Rate));
        var desk = Array.Find(desks, desk => desk.Seconds >= whole)!;
        float peak = 0;
        for (int side = 0; side < (instrument.IsWide ? 2 : 1); side++)
        {
            instrument.Play(desk.Clear(), pitch, seconds, side);
            if (side == 0)
                peak = MathF.Max(1e-6f, desk.Peak() * (instrument.IsWide ? 1.1f : 1));
            Pack(desk.Samples.AsSpan(0, note.Length), short.MaxValue / peak, side == 0 ? note.Left : note.Right);
        }
        note.Gain = peak / short.MaxValue;
        return note;
    }

    private void Pack(ReadOnlySpan<float> samples, float gain, List<short[]> blocks)
    {
        while (samples.Length > 0)
        {
            short[] block = spare.TryPop(out short[]? used) ? used : new short[PlayedNote.BlockLength];
            int count = Math.Min(samples.Length, block.Length);
            for (int i = 0; i < count; i++)
                block[i] = (short)Math.Clamp(samples[i] * gain, short.MinValue, short.MaxValue);
            blocks.Add(block);
            samples = samples[count..];
        }
    }

    private static IEnumerable<Track> Desks()
    {
        for (float seconds = ShortestDesk; seconds < LongestDesk * DeskGrowth; seconds *= DeskGrowth)
            yield return new Track(seconds);
    }
}
