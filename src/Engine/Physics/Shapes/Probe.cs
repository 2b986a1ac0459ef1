using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Vorax.Engine;

/// <summary>A ray, or a sphere on its way along one.</summary>
internal struct Probe
{
    // Closer than this counts as touching, a little more far away from the origin, where numbers are coarser.
    private const float Skin = 1e-4f;
    private const float SkinPerMetre = 5e-7f;

    private const float LeastApproach = 1e-5f;
    private const int MostSteps = 32;

    private readonly Vector3 origin;
    private readonly Vector3 direction;
    private readonly Vector3 perAxis;
    private readonly float radius;

    public Probe(Vector3 origin, Vector3 direction, float radius, float distance)
    {
        this.origin = origin;
        this.radius = radius;
        this.direction = Maths.NormalizeSafely(direction);
        Longest = this.direction == Vector3.Zero ? 0 : distance;
        perAxis = new Vector3(Inverse(this.direction.X), Inverse(this.direction.Y), Inverse(this.direction.Z));
    }

    /// <summary>How far it still matters what the probe meets.</summary>
    public float Longest { get; set; }

    // A huge number instead of infinity, because zero times infinity is not a number.
    private static float Inverse(float part) => MathF.Abs(part) < 1e-20f ? 1e20f : 1 / part;

    /// <summary>How far the probe gets before it may meet what is in a box; more than <see cref="Longest"/> if it never does.</summary>
    public readonly float Reach(in TreeBox box)
    {
        var toMin = ((Vector3)box.Min - new Vector3(radius) - origin) * perAxis;
        var toMax = ((Vector3)box.Max + new Vector3(radius) - origin) * perAxis;
        var near = Vector3.Min(toMin, toMax);
        var far = Vector3.Max(toMin, toMax);
        float enter = MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0));
        float leave = MathF.Min(MathF.Min(far.X, far.Y), far.Z);
        return enter <= leave ? enter : float.PositiveInfinity;
    }

    /// <summary>
    /// Goes on by as much as nothing can be in the way, again and again: the plane through the nearest point of a convex
    /// shape has the whole shape behind it. What the probe begins in is not met.
    /// </summary>
    public readonly bool Meets(RigidBodyShape shape, out float travelled, out Vector3 normal)
    {
        ref var carrier = ref shape.RigidBody.Data;
        Quaternion rotation = carrier.Orientation;
        var back = Quaternion.Conjugate(rotation);
        var start = Vector3.Transform(origin - (Vector3)carrier.Position, back);
        var way = Vector3.Transform(direction, back);
        var triangle = shape as MeshTriangle;
        travelled = 0;
        normal = triangle?.Normal ?? Vector3.Zero;
        if (triangle is not null && Vector3.Dot(normal, way) >= 0)
            return false;
        float skin = Skin + start.Length() * SkinPerMetre;
        for (int step = 0; step < MostSteps; step++)
        {
            var center = start + way * travelled;
            var away = center - ShapeSpace.ClosestPoint(shape, center);
            float gap = away.Length() - radius;
            if (gap <= skin)
            {
                normal = Vector3.Transform(normal, rotation);
                return step > 0 || triangle is not null;
            }
            normal = away / (gap + radius);
            float approach = -Vector3.Dot(way, normal);
            if (approach < LeastApproach)
                return false;
            travelled += gap / approach;
            if (travelled > Longest)
                return false;
        }
        return false;
    }

    public readonly Hit HitOn(Collider collider, float travelled, Vector3 normal) => new()
    {
        Collider = collider,
        Point = origin + direction * travelled - normal * radius,
        Normal = normal,
        Distance = travelled,
    };
}
