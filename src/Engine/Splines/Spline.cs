namespace Vorax.Engine;

/// <summary>
/// A smooth way through control points, open or closed. Its object moves, turns and evenly scales it. Places on it are told
/// by their share of its length, 0 to 1; on a closed one the count begins anew after 1. Asking costs a look into a table,
/// however many ask.
/// </summary>
public sealed class Spline : Component
{
    private readonly SplineTable table = new();
    private SplinePoint[] points = [];
    private bool isClosed;
    private bool isOutdated = true;

    public bool IsClosed
    {
        get => isClosed;
        set
        {
            isOutdated |= isClosed != value;
            isClosed = value;
        }
    }

    /// <summary>
    /// The points have changed and the new curve is ready only in the next frame. Whoever cannot wait asks all the same and
    /// gets the new one at once.
    /// </summary>
    public bool IsRebuilding => isOutdated && ActiveAndEnabled;

    /// <summary>In metres of the world.</summary>
    public float Length => Table.Length * MathF.Abs(Object.Scale.X);

    private SplineTable Table
    {
        get
        {
            if (isOutdated)
                Rebuild();
            return table;
        }
    }

    public void SetPoints(params ReadOnlySpan<SplinePoint> all)
    {
        if (all.Length == points.Length)
            all.CopyTo(points);
        else
            points = all.ToArray();
        isOutdated = true;
    }

    public void SetPoint(int index, SplinePoint point)
    {
        points[index] = point;
        isOutdated = true;
    }

    /// <summary>Metres from the start, held within the length.</summary>
    public float DistanceAt(float share) => Math.Clamp(share, 0, 1) * Length;

    /// <summary>The opposite of <see cref="DistanceAt"/>.</summary>
    public float ShareAt(float distance) => Maths.InverseLerp(0, Length, distance);

    public Vector3 PositionAt(float share) => Object.TransformPoint(LocalPositionAt(share));

    public Vector3 LocalPositionAt(float share)
    {
        var (before, after, part) = Around(share);
        return Vector3.Lerp(before.Position, after.Position, part);
    }

    /// <summary>Where the curve goes, of length 1.</summary>
    public Vector3 DirectionAt(float share)
    {
        var (before, after, part) = Around(share);
        return Object.TransformDirection(Maths.NormalizeSafely(Vector3.Lerp(before.Direction, after.Direction, part)));
    }

    /// <summary>Turns with the curve and never flips over: not always the sky's up.</summary>
    public Vector3 UpAt(float share)
    {
        var (before, after, part) = Around(share);
        return Object.TransformDirection(Maths.NormalizeSafely(Vector3.Lerp(before.Up, after.Up, part)));
    }

    /// <summary>Looks along the curve.</summary>
    public Quaternion RotationAt(float share) => Maths.LookRotation(DirectionAt(share), UpAt(share));

    // One that waits in a pool is ready for its first user.
    protected override void OnCreate() => Rebuild();

    protected override void OnFrame()
    {
        if (isOutdated)
            Rebuild();
    }

    private void Rebuild()
    {
        table.Build(points, isClosed);
        isOutdated = false;
    }

    private (SplineSample Before, SplineSample After, float Part) Around(float share)
    {
        var samples = Table.Samples;
        int last = samples.Length - 1;
        float place = (isClosed ? Maths.Repeat(share, 1) : Math.Clamp(share, 0, 1)) * last;
        int index = Math.Clamp((int)place, 0, Math.Max(last - 1, 0));
        return (samples[index], samples[Math.Min(index + 1, last)], place - index);
    }
}
