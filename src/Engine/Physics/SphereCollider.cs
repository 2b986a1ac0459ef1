/*
 * Fits one ball to the matrix that places the collider, and hands it on as the only shape.
 */
using Jitter2.Collision.Shapes;

namespace Vorax.Engine;

/// <summary>A sphere; an uneven scale counts by its largest side.</summary>
public sealed class SphereCollider : Collider
{
    private readonly PlacedSphere sphere;
    private readonly RigidBodyShape[] shapes;

    public SphereCollider() => shapes = [sphere = new PlacedSphere(this)];

    /// <summary>
    /// The starting value goes straight to the field, so Reshape is not called during construction.
    /// </summary>
    public float Radius
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = 0.5f;

    private protected override RigidBodyShape[] Shapes => shapes;

    /// <summary>
    /// A radius of 0.5 under a scale of (1, 2, 3) becomes 1.5. False when nothing is left of the
    /// ball.
    /// </summary>
    private protected override bool Fit(in Matrix4x4 placement)
    {
        var scale = Placement.ScaleOf(placement);
        float radius = Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        sphere.Set(placement.Translation, radius);
        return radius > 0;
    }
}
