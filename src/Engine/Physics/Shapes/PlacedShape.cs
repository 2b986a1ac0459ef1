using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Vorax.Engine;

/// <summary>
/// A convex shape at its place in the space of whatever carries it, scale included, so that the solver meets it without
/// another transformation.
/// </summary>
internal abstract class PlacedShape(Collider owner) : RigidBodyShape, IDynamicTreeProxy
{
    public readonly Collider Owner = owner;

    /// <summary>Metres all around it, on top of the way ahead.</summary>
    private const float Margin = 0.1f;

    /// <summary>More of it for who flies far, in shares of the way ahead: he seldom flies straight.</summary>
    private const float MarginOfWay = 0.1f;

    /// <summary>For so many frames the tree of shapes need not hear of who keeps his course.</summary>
    private const int FramesOfRoom = 12;

    // What moves farther in a frame was put there and leads nowhere.
    private const float LongestFrame = 4;

    private JBoundingBox room;

    /// <summary>
    /// What the simulation's tree knows. To sort a shape in anew is dear: whoever is moved by hand in each frame gets room for several.
    /// </summary>
    JBoundingBox IDynamicTreeProxy.WorldBoundingBox => FitsRoom ? room : WorldBoundingBox;

    private bool FitsRoom => JBoundingBox.Contains(room, WorldBoundingBox);

    /// <summary>Looks at where it is now. False: it has left its room and taken another, of which the tree has to hear.</summary>
    public bool StaysInRoom()
    {
        Vector3 before = WorldBoundingBox.Min;
        UpdateWorldBoundingBox();
        if (FitsRoom)
            return true;
        var way = WorldBoundingBox.Min - (JVector)before;
        TakeRoom(way.LengthSquared() < LongestFrame * LongestFrame ? way * FramesOfRoom : JVector.Zero);
        return false;
    }

    private void TakeRoom(Vector3 ahead)
    {
        Vector3 min = WorldBoundingBox.Min;
        Vector3 max = WorldBoundingBox.Max;
        var margin = new Vector3(Margin + ahead.Length() * MarginOfWay);
        room = new JBoundingBox(Vector3.Min(min, min + ahead) - margin, Vector3.Max(max, max + ahead) + margin);
    }

    public Vector3 Center { get; protected set; }

    /// <summary>The point of the shape nearest to another one, which itself comes back from inside.</summary>
    public abstract Vector3 ClosestPoint(Vector3 point);

    /// <summary>Size of the box around the shape, along axes of its own.</summary>
    protected abstract Vector3 Extent { get; }

    protected virtual Quaternion Turn => Quaternion.Identity;

    public override void GetCenter(out JVector point) => point = Center;

    /// <summary>As a solid box of the same size: close enough for whatever tumbles.</summary>
    public override void CalculateMassInertia(out JSymmetricMatrix inertia, out JVector com, out float mass)
    {
        var squares = Extent * Extent;
        mass = Extent.X * Extent.Y * Extent.Z;
        var around = new JSymmetricMatrix(squares.Y + squares.Z, 0, 0, squares.X + squares.Z, 0, squares.X + squares.Y);
        inertia = JSymmetricMatrix.Transform(around * (mass / 12), JMatrix.CreateFromQuaternion(Turn));
        com = Center;
        var aside = JSymmetricMatrix.Identity * Center.LengthSquared() - JSymmetricMatrix.Outer(com);
        inertia += aside * mass;
    }
}
