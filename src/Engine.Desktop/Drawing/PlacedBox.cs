namespace Vorax.Engine.Desktop;

/// <summary>The box of a mesh where its object stands: what is long or flat is in view far less often than a ball around it.</summary>
internal readonly struct PlacedBox
{
    public readonly Vector3 Center;
    public readonly float Radius;
    private readonly Vector3 x;
    private readonly Vector3 y;
    private readonly Vector3 z;

    public PlacedBox(in Bounds bounds, in Matrix4x4 place)
    {
        var half = bounds.Size / 2;
        Center = Vector3.Transform(bounds.Center, place);
        x = new Vector3(place.M11, place.M12, place.M13) * half.X;
        y = new Vector3(place.M21, place.M22, place.M23) * half.Y;
        z = new Vector3(place.M31, place.M32, place.M33) * half.Z;
        Radius = MathF.Sqrt(x.LengthSquared() + y.LengthSquared() + z.LengthSquared());
    }

    public bool IsBehind(in Plane plane)
    {
        float inside = Plane.DotCoordinate(plane, Center);
        return inside < -Radius || (inside < 0 && inside < -ReachAlong(plane.Normal));
    }

    /// <summary>From the middle to its farthest corner in a direction.</summary>
    public float ReachAlong(Vector3 way) =>
        MathF.Abs(Vector3.Dot(x, way)) + MathF.Abs(Vector3.Dot(y, way)) + MathF.Abs(Vector3.Dot(z, way));
}
