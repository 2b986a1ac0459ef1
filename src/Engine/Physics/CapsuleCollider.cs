using Jitter2.Collision.Shapes;

namespace Vorax.Engine;

/// <summary>A cylinder with round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    private readonly PlacedCapsule capsule;
    private readonly RigidBodyShape[] shapes;

    public CapsuleCollider() => shapes = [capsule = new PlacedCapsule(this)];

    public float Radius
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = 0.5f;

    /// <summary>From end to end, the round ends included.</summary>
    public float Height
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = 2;

    /// <summary>Which way the capsule lies in its object.</summary>
    public Vector3 Axis
    {
        get;
        set
        {
            field = Maths.NormalizeSafely(value);
            Reshape();
        }
    } = Vector3.UnitY;

    private protected override RigidBodyShape[] Shapes => shapes;

    private protected override bool Fit(in Matrix4x4 placement)
    {
        var scale = Placement.ScaleOf(placement);
        var across = scale * (Vector3.One - Vector3.Abs(Axis));
        float radius = Radius * MathF.Max(across.X, MathF.Max(across.Y, across.Z));
        var toEnd = Vector3.TransformNormal(Axis, placement) * (Height / 2);
        float straight = Math.Max(0, toEnd.Length() - radius);
        capsule.Set(placement.Translation, Maths.NormalizeSafely(toEnd) * straight, radius);
        return radius > 0;
    }
}
