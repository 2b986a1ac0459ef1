using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Music;

/// <summary>Where the parts of one mood sound together: notes ring on from beat to beat, and so does the room around them.</summary>
internal sealed class Stage(MixBuffers buffers)
{
    private const float RoomSeconds = 2.2f;
    private const float RoomCutoff = 4200;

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
        buffers.Clear(frames);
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
        Finish(buffers.Left, leftRoom, stereo, 0, volume);
        Finish(buffers.Right, rightRoom, stereo, 1, volume);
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
        note.AddTo(buffers.Left.AsSpan(start, count), note.Left, from, ringing.Left);
        note.AddTo(buffers.Right.AsSpan(start, count), otherSide, from, ringing.Right);
        if (ringing.Room > 0)
            note.AddTo(buffers.Send.AsSpan(start, count), note.Left, from, ringing.Room);
    }

    private void Finish(float[] dry, Reverb room, Span<short> stereo, int side, float volume)
    {
        int frames = stereo.Length / 2;
        room.Process(buffers.Send.AsSpan(0, frames), buffers.Wet);
        for (int i = 0; i < frames; i++)
            stereo[2 * i + side] = (short)(Mastering.Limit((dry[i] + buffers.Wet[i]) * volume) * short.MaxValue);
    }

    private readonly record struct Ringing(PlayedNote Note, int At, float Left, float Right, float Room);
}

/// <summary>What stages mix on. They do it one after the other, so all of a piece share it.</summary>
internal sealed class MixBuffers(int mostFrames)
{
    public readonly float[] Left = new float[mostFrames];
    public readonly float[] Right = new float[mostFrames];

    /// <summary>What goes into the room.</summary>
    public readonly float[] Send = new float[mostFrames];

    /// <summary>What comes back from it.</summary>
    public readonly float[] Wet = new float[mostFrames];

    public void Clear(int frames)
    {
        Left.AsSpan(0, frames).Clear();
        Right.AsSpan(0, frames).Clear();
        Send.AsSpan(0, frames).Clear();
    }
}
