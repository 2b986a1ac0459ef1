using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Music;

/// <summary>Two looping tracks, left and right, on which notes are placed. The same note is only played once.</summary>
internal sealed class Stage(int length)
{
    private readonly Track left = Track.OfLength(length, loops: true);
    private readonly Track right = Track.OfLength(length, loops: true);
    private readonly Dictionary<(float Pitch, int Length), (Track Left, Track Right)> played = [];

    public Track[] Sides => [left, right];

    public void Play(Instrument instrument, float pitch, int at, int duration, float pan)
    {
        if (!played.TryGetValue((pitch, duration), out var note))
        {
            float seconds = duration / (float)Track.Rate;
            note = played[(pitch, duration)] = (instrument(pitch, seconds, 0), instrument(pitch, seconds, 1));
        }
        Place(note.Left, note.Right, at, 1, pan);
    }

    /// <param name="pan">-1 is left, 1 is right.</param>
    public void Place(Track onLeft, Track onRight, int at, float volume, float pan)
    {
        float angle = (pan + 1) * MathF.PI / 4;
        left.Add(onLeft, volume * MathF.Cos(angle), at);
        right.Add(onRight, volume * MathF.Sin(angle), at);
    }

    /// <summary>Repeats that jump from side to side.</summary>
    public void Echo(float seconds, float volume)
    {
        if (volume <= 0)
            return;
        left.Echo(seconds, volume, volume, 3500);
        right.Echo(seconds * 4 / 3, volume, volume, 3500);
    }

    public void Room(float seconds, float volume)
    {
        if (volume <= 0)
            return;
        left.Room(seconds, volume, 4200, 0);
        right.Room(seconds, volume, 4200, 1);
    }
}
