using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Music;

/// <summary>Where the parts of one mood sound together: notes ring on from beat to beat, and so does the room around them.</summary>
internal sealed class Stage(int mostFrames)
{
    private const float RoomSeconds = 2.2f;
    private const float RoomCutoff = 4200;

    private readonly float[] left = new float[mostFrames];
    private readonly float[] right = new float[mostFrames];
    private readonly float[] send = new float[mostFrames];
    private readonly float[] wet = new float[mostFrames];
    private readonly Reverb leftRoom = new(RoomSeconds, RoomCutoff, 0);
    private readonly Reverb rightRoom = new(RoomSeconds, RoomCutoff, 1);
    private readonly List<Ringing> notes = new(64);

    /// <param name="at">Where it begins, counted from the start of the next beat.</param>
    /// <param name="pan">-1 is left, 1 is right.</param>
    /// <param name="room">How much of it the room gives back.</param>
    public void Place(PlayedNote note, int at, float volume, float pan, float room)
    {
        float angle = (Math.Clamp(pan, -1, 1) + 1) * MathF.PI / 4;
        notes.Add(new Ringing(note, at, volume * MathF.Cos(angle), volume * MathF.Sin(angle), volume * room));
    }

    /// <summary>The next beat, left and right in turn.</summary>
    public void Mix(Span<short> stereo, float volume)
    {
        int frames = stereo.Length / 2;
        left.AsSpan(0, frames).Clear();
        right.AsSpan(0, frames).Clear();
        send.AsSpan(0, frames).Clear();
        for (int i = notes.Count - 1; i >= 0; i--)
        {
            var ringing = notes[i];
            Add(ringing, frames);
            notes[i] = ringing with { At = ringing.At - frames };
            if (notes[i].At + ringing.Note.Length > 0)
                continue;
            notes[i] = notes[^1];
            notes.RemoveAt(notes.Count - 1);
        }
        Finish(left, leftRoom, stereo, 0, volume);
        Finish(right, rightRoom, stereo, 1, volume);
    }

    private void Add(in Ringing ringing, int frames)
    {
        var note = ringing.Note;
        int from = Math.Max(0, -ringing.At);
        int start = Math.Max(0, ringing.At);
        int count = Math.Min(note.Length - from, frames - start);
        if (count <= 0)
            return;
        var otherSide = note.Right.Count > 0 ? note.Right : note.Left;
        note.AddTo(left.AsSpan(start, count), note.Left, from, ringing.Left);
        note.AddTo(right.AsSpan(start, count), otherSide, from, ringing.Right);
        if (ringing.Room > 0)
            note.AddTo(send.AsSpan(start, count), note.Left, from, ringing.Room);
    }

    private void Finish(float[] dry, Reverb room, Span<short> stereo, int side, float volume)
    {
        int frames = stereo.Length / 2;
        room.Process(send.AsSpan(0, frames), wet);
        for (int i = 0; i < frames; i++)
            stereo[2 * i + side] = (short)(Mastering.Limit((dry[i] + wet[i]) * volume) * short.MaxValue);
    }

    private readonly record struct Ringing(PlayedNote Note, int At, float Left, float Right, float Room);
}
