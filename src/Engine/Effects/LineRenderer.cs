/*
 * Holds points that callers set or replace, and on each Write computes them afresh as world-space
 * ribbon points with width, colour and length so far; the base class enrols it among the world's
 * ribbons while enabled.
 */
namespace Vorax.Engine;

/// <summary>A line through given points.</summary>
public sealed class LineRenderer : Ribbon
{
    private readonly List<Vector3> points = [];

    /// <summary>Points are places of the world instead of the object's own space.</summary>
    public bool UsesWorldSpace { get; set; } = true;

    public override int PointCount => points.Count;

    public Vector3 this[int index]
    {
        get => points[index];
        set => points[index] = value;
    }

    /// <summary>Replaces the whole line.</summary>
    public void SetPoints(params ReadOnlySpan<Vector3> places)
    {
        points.Clear();
        foreach (var place in places)
            points.Add(place);
    }

    public void Clear() => points.Clear();

    public override void Write(Span<RibbonPoint> into)
    {
        float along = 0;
        for (int i = 0; i < points.Count; i++)
        {
            var place = UsesWorldSpace ? points[i] : Object.TransformPoint(points[i]);
            // Measured between places already in world space, so the object's scale counts towards
            // the length.
            if (i > 0)
                along += Vector3.Distance(place, into[i - 1].Position);
            // The floor of 1 keeps a lone point from dividing 0 by 0; five points get 0, 0.25,
            // 0.5, 0.75 and 1.
            float share = i / Math.Max(1f, points.Count - 1);
            into[i] = new RibbonPoint
            {
                Position = place,
                Width = WidthFactor * Width.Evaluate(share),
                Color = Colors.Evaluate(share),
                Along = along,
            };
        }
    }
}
