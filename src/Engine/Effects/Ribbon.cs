namespace Vorax.Engine;

/// <summary>A band through a row of points that always shows its broad side: the base of trails, lines and ropes.</summary>
public abstract class Ribbon : Component
{
    private static readonly ColorGradient White = new((0, Color.White));

    /// <summary>Metres across, before the curve.</summary>
    public float WidthFactor { get; set; } = 1;

    /// <summary>Width from the first point (0) to the last (1).</summary>
    public Curve Width { get; set; } = Curve.Constant(1);

    /// <summary>Colour from the first point (0) to the last (1).</summary>
    public ColorGradient Colors { get; set; } = White;

    public RibbonLook Look { get; set; }

    /// <summary>1 adds light to what is behind, 0 covers it.</summary>
    public float Glow { get; set; } = 1;

    /// <summary>How many points there are to draw now; below two there is nothing to see.</summary>
    public abstract int PointCount { get; }

    /// <summary>Writes <see cref="PointCount"/> points for drawing, in world space.</summary>
    public abstract void Write(Span<RibbonPoint> into);

    protected override void OnEnable() => World.Effects.Ribbons.Add(this);

    protected override void OnDisable() => World.Effects.Ribbons.Remove(this);
}
