namespace Vorax.Engine;

/// <summary>
/// A curve through control points, written down at even distances: whoever asks for a place on it reads two neighbours
/// instead of working the curve out.
/// </summary>
internal sealed class SplineTable
{
    /// <summary>For each stretch between two control points.</summary>
    private const int SamplesPerStretch = 64;

    private Vector3[] leaving = [];
    private Vector3[] arriving = [];

    // How far it is to each step of the curve itself, whose steps are not even.
    private float[] distances = [];
    private SplineSample[] samples = [];
    private int count;

    public float Length { get; private set; }

    public ReadOnlySpan<SplineSample> Samples => samples.AsSpan(0, count);

    /// <summary>Makes garbage only when there are more points than ever before.</summary>
    public void Build(ReadOnlySpan<SplinePoint> points, bool isClosed)
    {
        int stretches = isClosed ? points.Length : points.Length - 1;
        Length = 0;
        count = 0;
        if (points.Length < 2)
        {
            MakeRoom(1, 1);
            samples[count++] = new SplineSample(points.IsEmpty ? default : points[0].Position, Vector3.UnitZ, Vector3.UnitY);
            return;
        }
        MakeRoom(points.Length, stretches * SamplesPerStretch + 1);
        ChooseWays(points, isClosed);
        Measure(points, stretches);
        Sample(points, stretches);
        RaiseUps(isClosed);
    }

    private void MakeRoom(int points, int steps)
    {
        if (leaving.Length < points)
            (leaving, arriving) = (new Vector3[points], new Vector3[points]);
        if (samples.Length < steps)
            (samples, distances) = (new SplineSample[steps], new float[steps]);
    }

    private void ChooseWays(ReadOnlySpan<SplinePoint> points, bool isClosed)
    {
        int last = points.Length - 1;
        for (int i = 0; i <= last; i++)
        {
            if (points[i].Tangent != Vector3.Zero)
                leaving[i] = arriving[i] = points[i].Tangent;
            else if (isClosed || (i > 0 && i < last))
                PassSmoothly(points, i);
        }
        if (isClosed)
            return;
        bool isStraight = last == 1 && points[0].Tangent == Vector3.Zero && points[1].Tangent == Vector3.Zero;
        var way = points[last].Position - points[0].Position;
        if (points[0].Tangent == Vector3.Zero)
            leaving[0] = isStraight ? way / 3 : (points[1].Position - arriving[1] - points[0].Position) / 2;
        if (points[last].Tangent == Vector3.Zero)
            arriving[last] = isStraight ? way / 3 : (points[last].Position - points[last - 1].Position - leaving[last - 1]) / 2;
    }

    // The nearer neighbour has the larger say, so uneven distances make no loops.
    private void PassSmoothly(ReadOnlySpan<SplinePoint> points, int at)
    {
        var before = points[at].Position - points[(at + points.Length - 1) % points.Length].Position;
        var after = points[(at + 1) % points.Length].Position - points[at].Position;
        float come = before.Length();
        float go = after.Length();
        leaving[at] = arriving[at] = Vector3.Zero;
        if (come == 0 || go == 0)
            return;
        var slope = (before / come * go + after / go * come) / (come + go);
        arriving[at] = slope * (come / 3);
        leaving[at] = slope * (go / 3);
    }

    private void Measure(ReadOnlySpan<SplinePoint> points, int stretches)
    {
        var from = points[0].Position;
        for (int i = 1; i <= stretches * SamplesPerStretch; i++)
        {
            var to = Evaluate(points, stretches, i, out _);
            Length += Vector3.Distance(from, to);
            distances[i] = Length;
            from = to;
        }
    }

    private void Sample(ReadOnlySpan<SplinePoint> points, int stretches)
    {
        int last = stretches * SamplesPerStretch;
        int step = 0;
        var direction = Vector3.UnitZ;
        for (int i = 0; i <= last; i++)
        {
            float distance = Length * i / last;
            while (step < last - 1 && distances[step + 1] < distance)
                step++;
            float part = Maths.InverseLerp(distances[step], distances[step + 1], distance);
            var position = Evaluate(points, stretches, step + part, out var slope);
            if (slope.LengthSquared() > 1e-10f)
                direction = Vector3.Normalize(slope);
            samples[count++] = new SplineSample(position, direction, default);
        }
    }

    // Up is handed on from sample to sample and turns only as much as the curve bends, so nothing that rides along flips over.
    private void RaiseUps(bool isClosed)
    {
        var up = Vector3.Transform(Vector3.UnitY, Maths.LookRotation(samples[0].Direction));
        for (int i = 0; i < count; i++)
        {
            var next = Maths.NormalizeSafely(Maths.ProjectOnPlane(up, samples[i].Direction));
            up = next == Vector3.Zero ? up : next;
            samples[i] = samples[i] with { Up = up };
        }
        if (!isClosed)
            return;
        // Back at the start it has turned a little: everybody on the way takes a share of it.
        float twist = Maths.SignedAngle(up, samples[0].Up, samples[0].Direction) * Maths.DegreesToRadians;
        for (int i = 0; i < count; i++)
        {
            var turn = Quaternion.CreateFromAxisAngle(samples[i].Direction, twist * i / (count - 1));
            samples[i] = samples[i] with { Up = Vector3.Transform(samples[i].Up, turn) };
        }
    }

    private Vector3 Evaluate(ReadOnlySpan<SplinePoint> points, int stretches, float step, out Vector3 slope)
    {
        int from = Math.Min((int)(step / SamplesPerStretch), stretches - 1);
        int to = (from + 1) % points.Length;
        float t = step / SamplesPerStretch - from;
        float rest = 1 - t;
        var a = points[from].Position;
        var b = a + leaving[from];
        var d = points[to].Position;
        var c = d - arriving[to];
        slope = (b - a) * (rest * rest) + (c - b) * (2 * rest * t) + (d - c) * (t * t);
        return a * (rest * rest * rest) + b * (3 * rest * rest * t) + c * (3 * rest * t * t) + d * (t * t * t);
    }
}
