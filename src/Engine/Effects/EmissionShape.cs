namespace Vorax.Engine;

/// <summary>Where particles are born and which way they leave, in the space of the emitter. Its axis is z, forward.</summary>
public readonly struct EmissionShape
{
    private readonly Kind kind;
    private readonly Vector3 size;
    private readonly float spread;

    private EmissionShape(Kind kind, Vector3 size, float spread = 0)
    {
        this.kind = kind;
        this.size = size;
        this.spread = spread;
    }

    private enum Kind
    {
        Sphere,
        Shell,
        Cone,
        Ring,
        Box,
        Line,
    }

    /// <summary>From one point, every way.</summary>
    public static EmissionShape Point => default;

    /// <summary>From anywhere in a ball, away from its middle.</summary>
    public static EmissionShape Sphere(float radius) => new(Kind.Sphere, new Vector3(radius));

    /// <summary>From the skin of a ball, away from its middle.</summary>
    public static EmissionShape Shell(float radius) => new(Kind.Shell, new Vector3(radius));

    /// <summary>From a disc, forward, up to so many degrees off the axis.</summary>
    public static EmissionShape Cone(float degrees, float radius = 0) => new(Kind.Cone, new Vector3(radius), degrees * Maths.DegreesToRadians);

    /// <summary>From a circle around the axis, outward.</summary>
    public static EmissionShape Ring(float radius) => new(Kind.Ring, new Vector3(radius));

    /// <summary>From anywhere in a box, forward.</summary>
    public static EmissionShape Box(Vector3 size) => new(Kind.Box, size);

    /// <summary>From a line along the axis, away from it on all sides.</summary>
    public static EmissionShape Line(float length) => new(Kind.Line, new Vector3(0, 0, length));

    /// <summary>A place and a direction of length 1.</summary>
    public (Vector3 Place, Vector3 Direction) Pick(Rng chance)
    {
        switch (kind)
        {
            case Kind.Cone:
                var disc = chance.InsideUnitCircle;
                float angle = spread * disc.Length();
                var side = new Vector3(disc, 0) is var flat && flat != Vector3.Zero ? Vector3.Normalize(flat) : Vector3.Zero;
                return (new Vector3(disc * size.X, 0), side * MathF.Sin(angle) + Vector3.UnitZ * MathF.Cos(angle));
            case Kind.Ring:
                var outward = Around(chance);
                return (outward * size.X, outward);
            case Kind.Box:
                var share = new Vector3(chance.Value, chance.Value, chance.Value) - new Vector3(0.5f);
                return (share * size, Vector3.UnitZ);
            case Kind.Line:
                return (Vector3.UnitZ * (chance.Value * size.Z), Around(chance));
            default:
                var direction = chance.OnUnitSphere;
                float depth = kind == Kind.Shell ? 1 : MathF.Cbrt(chance.Value);
                return (direction * depth * size.X, direction);
        }
    }

    private static Vector3 Around(Rng chance)
    {
        var (sin, cos) = MathF.SinCos(chance.Range(0, MathF.Tau));
        return new Vector3(cos, sin, 0);
    }
}
