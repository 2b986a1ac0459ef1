namespace Vorax.Engine;

/// <summary>
/// A point of a <see cref="Curve"/> with the slopes at which the curve comes in and goes out. An infinite slope holds the
/// value until the next key.
/// </summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);

/// <summary>A value over time, drawn smoothly through keys. Outside its keys it holds its end values.</summary>
public sealed class Curve
{
    private readonly CurveKey[] keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        this.keys = keys.ToArray();
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public ReadOnlySpan<CurveKey> Keys => keys;

    /// <summary>Begins anew after its last key instead of holding its value.</summary>
    public bool Repeats { get; init; }

    public float LastTime => keys.Length == 0 ? 0 : keys[^1].Time;

    public static Curve Constant(float value) => new(new CurveKey(0, value));

    public static Curve Linear(float fromTime, float fromValue, float toTime, float toValue)
    {
        float slope = toTime == fromTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
        return new Curve(new CurveKey(fromTime, fromValue, slope, slope), new CurveKey(toTime, toValue, slope, slope));
    }

    public static Curve EaseInOut(float fromTime, float fromValue, float toTime, float toValue) =>
        new(new CurveKey(fromTime, fromValue), new CurveKey(toTime, toValue));

    /// <summary>A smooth line through points in order of time, that never swings beyond them.</summary>
    public static Curve Through(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            float slope = i == 0 || i == keys.Length - 1 ? 0 : SlopeBetween(Rise(points, i), Rise(points, i + 1));
            keys[i] = new CurveKey(points[i].Time, points[i].Value, slope, slope);
        }
        if (keys.Length > 1)
        {
            keys[0] = keys[0] with { SlopeOut = Rise(points, 1) };
            keys[^1] = keys[^1] with { SlopeIn = Rise(points, keys.Length - 1) };
        }
        return new Curve(keys);
    }

    public float Evaluate(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (Repeats && LastTime > 0)
            time = Maths.Repeat(time, LastTime);
        if (!(time > keys[0].Time))
            return keys[0].Value;
        if (time >= keys[^1].Time)
            return keys[^1].Value;
        int next = 1;
        while (keys[next].Time <= time)
            next++;
        return Between(keys[next - 1], keys[next], time);
    }

    /// <summary>The time, from 0 to the last key, at which the curve comes nearest to a value; the earliest of equals.</summary>
    public float TimeOfNearest(float value, int samples = 1000)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(samples, 1);
        int nearest = 0;
        float least = float.PositiveInfinity;
        for (int i = 0; i <= samples; i++)
        {
            float distance = MathF.Abs(Evaluate(LastTime * i / samples) - value);
            if (distance >= least)
                continue;
            least = distance;
            nearest = i;
        }
        return LastTime * nearest / samples;
    }

    private static float Between(in CurveKey a, in CurveKey b, float time)
    {
        if (float.IsInfinity(a.SlopeOut) || float.IsInfinity(b.SlopeIn))
            return a.Value;
        float length = b.Time - a.Time;
        float t = (time - a.Time) / length;
        float t2 = t * t;
        float t3 = t2 * t;
        float rise = 3 * t2 - 2 * t3;
        return a.Value + (b.Value - a.Value) * rise
            + length * ((t3 - 2 * t2 + t) * a.SlopeOut + (t3 - t2) * b.SlopeIn);
    }

    private static float Rise(ReadOnlySpan<(float Time, float Value)> points, int to)
    {
        float length = points[to].Time - points[to - 1].Time;
        return length > 0 ? (points[to].Value - points[to - 1].Value) / length : 0;
    }

    // The harmonic mean: flat at a peak, and never steep enough to overshoot.
    private static float SlopeBetween(float before, float after) =>
        before * after <= 0 ? 0 : 2 * before * after / (before + after);
}
