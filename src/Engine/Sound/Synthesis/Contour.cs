namespace Vorax.Engine.Synthesis;

/// <summary>A value that changes in the course of a sound. Seconds go in.</summary>
public readonly struct Contour(Func<float, float> value)
{
    public float At(float seconds) => value(seconds);

    public static implicit operator Contour(float constant) => new(_ => constant);

    public static Contour operator *(Contour a, Contour b) => new(t => a.At(t) * b.At(t));

    public static Contour operator +(Contour a, Contour b) => new(t => a.At(t) + b.At(t));

    /// <summary>Up at once, then away: <paramref name="decay"/> is the time to a thousandth (60 dB).</summary>
    public static Contour Hit(float decay, float attack = 0.001f) =>
        new(t => (t < attack ? t / attack : 1) * MathF.Exp(-6.9f * Math.Max(0, t - attack) / decay));

    /// <summary>Rises, holds and falls in straight lines.</summary>
    public static Contour Hold(float rise, float hold, float fall) =>
        new(t => t < rise ? t / rise : t < rise + hold ? 1 : Math.Max(0, 1 - (t - rise - hold) / fall));

    /// <summary>From one value to another, fast at first, nearly there after the given time.</summary>
    public static Contour Drop(float from, float to, float seconds) =>
        new(t => to + (from - to) * MathF.Exp(-4 * t / seconds));

    /// <summary>The same musical distance in the same time, then it stays.</summary>
    public static Contour Glide(float from, float to, float seconds) =>
        new(t => t >= seconds ? to : from * MathF.Pow(to / from, t / seconds));

    /// <summary>Straight from one value to another, then it stays. A power above 1 keeps the change for the end.</summary>
    public static Contour Line(float from, float to, float seconds, float power = 1) =>
        new(t => from + (to - from) * MathF.Pow(Math.Min(t / seconds, 1), power));

    /// <summary>Swings around a middle.</summary>
    public static Contour Sway(float middle, float width, float perSecond, float phase = 0) =>
        new(t => middle + width * MathF.Sin(MathF.Tau * (t * perSecond + phase)));

    /// <summary>Values one after the other, each held for the same time.</summary>
    public static Contour Steps(float secondsEach, params float[] values) =>
        new(t => values[Math.Clamp((int)(t / secondsEach), 0, values.Length - 1)]);
}
