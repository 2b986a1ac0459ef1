namespace Vorax.Engine;

/// <summary>
/// Objects along which a <see cref="MeshRenderer"/> bends its mesh: bones of a tentacle, segments of a snake. The mesh lies
/// straight along z, from the first joint to the last, and is as wide at each as that joint's scale.
/// </summary>
/// <param name="joints">Read anew for each picture: it may grow, shrink and hold what is gone.</param>
public sealed class Spine(IReadOnlyList<GameObject> joints)
{
    internal const int RowsOfJoint = 2;

    // The curve needs one more joint beyond each end.
    private const int Ends = 2;

    private Vector4[] rows = [];
    private int count;

    /// <summary>The joint before all others, such as the head that the segments follow.</summary>
    public GameObject? Head { get; init; }

    /// <summary>Joints of the whole body: with fewer than that, the mesh ends where they do. 0 always shows all of it.</summary>
    public int Length { get; init; }

    /// <summary>The way in the first joint's own space that is up in the mesh; across the body, not along it.</summary>
    public Vector3 Up { get; init; } = Vector3.UnitY;

    /// <summary>For each joint place and width, then up.</summary>
    internal ReadOnlySpan<Vector4> Rows => rows.AsSpan(0, (count + Ends) * RowsOfJoint);

    /// <summary>Reads where the joints are. Returns the box in the world around the mesh.</summary>
    internal Bounds Read(Mesh mesh)
    {
        ReadPlaces();
        if (count == 0)
            return default;
        RaiseUps();
        var size = Vector3.Max(Vector3.Abs(mesh.Bounds.Min), Vector3.Abs(mesh.Bounds.Max));
        float radius = MathF.Sqrt(size.X * size.X + size.Y * size.Y);
        var bounds = new Bounds(PlaceOf(0), Vector3.Zero);
        for (int i = 0; i < count; i++)
        {
            var reach = new Vector3(radius * rows[RowOf(i)].W);
            bounds.Encapsulate(PlaceOf(i) - reach);
            bounds.Encapsulate(PlaceOf(i) + reach);
        }
        return bounds;
    }

    /// <summary>Where the shader finds it, given the first of its rows.</summary>
    internal Vector4 Describe(Mesh mesh, int firstRow)
    {
        float length = Math.Max(mesh.Bounds.Size.Z, float.Epsilon);
        return new Vector4(firstRow, count, mesh.Bounds.Min.Z, (Math.Max(count, Length) - 1) / length);
    }

    private static int RowOf(int joint) => (joint + 1) * RowsOfJoint;

    private Vector3 PlaceOf(int joint) => rows[RowOf(joint)].AsVector3();

    private void ReadPlaces()
    {
        int most = (joints.Count + 1 + Ends) * RowsOfJoint;
        if (rows.Length < most)
            rows = new Vector4[most];
        count = 0;
        Add(Head);
        for (int i = 0; i < joints.Count; i++)
            Add(joints[i]);
        if (count == 0)
            return;
        int last = count - 1;
        rows[0] = count > 1 ? rows[RowOf(0)] * 2 - rows[RowOf(1)] : rows[RowOf(0)];
        rows[RowOf(count)] = count > 1 ? rows[RowOf(last)] * 2 - rows[RowOf(last - 1)] : rows[RowOf(last)];
    }

    private void Add(GameObject? joint)
    {
        if (joint.Exists())
            rows[RowOf(count++)] = new Vector4(joint.Position, joint.Scale.X);
    }

    // Handed on from joint to joint, so that a bend does not twist the skin.
    private void RaiseUps()
    {
        var first = Head.OrNone() ?? FirstJoint();
        var up = first.TransformDirection(Up);
        for (int i = 0; i < count; i++)
        {
            var way = rows[RowOf(i + 1)].AsVector3() - rows[RowOf(i - 1)].AsVector3();
            var next = Maths.NormalizeSafely(Maths.ProjectOnPlane(up, way));
            up = next == Vector3.Zero ? up : next;
            rows[RowOf(i) + 1] = new Vector4(up, 0);
        }
    }

    private GameObject FirstJoint()
    {
        int i = 0;
        while (!joints[i].Exists())
            i++;
        return joints[i];
    }
}
