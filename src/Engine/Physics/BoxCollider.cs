using Jitter2.Collision.Shapes;

namespace Vorax.Engine;

public sealed class BoxCollider : Collider
{
    private readonly PlacedBox box;
    private readonly RigidBodyShape[] shapes;

    public BoxCollider() => shapes = [box = new PlacedBox(this)];

    public Vector3 Size
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = Vector3.One;

    private protected override RigidBodyShape[] Shapes => shapes;

    private protected override bool Fit(in Matrix4x4 placement)
    {
        var size = Size * Placement.ScaleOf(placement);
        box.Set(placement.Translation, Vector3.Abs(size), Placement.RotationOf(placement));
        return size.X != 0 && size.Y != 0 && size.Z != 0;
    }
}
