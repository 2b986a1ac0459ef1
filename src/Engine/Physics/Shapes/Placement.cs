namespace Vorax.Engine;

/// <summary>Reads scale and rotation out of the matrix that places a collider. Slants are left aside.</summary>
internal static class Placement
{
    public static Vector3 ScaleOf(in Matrix4x4 placement) =>
        new(RowOf(placement, 0).Length(), RowOf(placement, 1).Length(), RowOf(placement, 2).Length());

    public static Quaternion RotationOf(in Matrix4x4 placement)
    {
        // The way of z and y decides; a mirrored x changes nothing about a box.
        var forward = RowOf(placement, 2);
        return placement is { M12: 0, M13: 0, M21: 0, M23: 0, M31: 0, M32: 0 }
            ? Quaternion.Identity
            : Maths.LookRotation(forward, RowOf(placement, 1));
    }

    private static Vector3 RowOf(in Matrix4x4 placement, int row) =>
        new(placement[row, 0], placement[row, 1], placement[row, 2]);
}
