namespace Vorax.Engine;

/// <summary>
/// A stretch of time in which values move and operations are called. It belongs to the object whose values it moves.
/// </summary>
public sealed class Clip(float length, bool loops = false)
{
    private readonly List<Track> tracks = [];
    private readonly List<KeyedCall> calls = [];

    /// <summary>Seconds.</summary>
    public float Length { get; } = MathF.Max(0, length);

    public bool Loops { get; } = loops && length > 0;

    internal List<KeyedCall> Calls => calls;

    /// <summary>Moves a value; the function gets the seconds since the clip's start.</summary>
    public Clip Move<T>(Animated<T> value, Func<float, T> over) where T : struct
    {
        tracks.Add(new Track<T>(value, over));
        return this;
    }

    public Clip Move(Animated<float> value, Curve over) => Move(value, over.Evaluate);

    /// <summary>The gradient lies over the whole clip.</summary>
    public Clip Move(Animated<Color> value, ColorGradient over) =>
        Move(value, seconds => over.Evaluate(Length > 0 ? seconds / Length : 1));

    /// <summary>
    /// Calls an operation when the clip passes that moment: once each time, however long the frame. All values have been
    /// written by then. The operation may destroy or pool the object; nothing more of this clip is called then.
    /// </summary>
    public Clip Call(float seconds, Action operation)
    {
        seconds = Math.Clamp(seconds, 0, Length);
        int place = calls.Count;
        while (place > 0 && calls[place - 1].Time > seconds)
            place--;
        calls.Insert(place, new KeyedCall(seconds, operation));
        return this;
    }

    public Clip CallAtEnd(Action operation) => Call(Length, operation);

    internal void Aim(float seconds)
    {
        foreach (var track in tracks)
            track.Aim(seconds);
    }

    internal void AddValuesTo(ICollection<Animated> values)
    {
        foreach (var track in tracks)
        {
            if (!values.Contains(track.Target))
                values.Add(track.Target);
        }
    }

    internal readonly record struct KeyedCall(float Time, Action Operation);

    private abstract class Track
    {
        public abstract Animated Target { get; }

        public abstract void Aim(float seconds);
    }

    private sealed class Track<T>(Animated<T> value, Func<float, T> over) : Track where T : struct
    {
        public override Animated Target => value;

        public override void Aim(float seconds) => value.AimAt(over(seconds));
    }
}
