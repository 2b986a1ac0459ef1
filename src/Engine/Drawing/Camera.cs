namespace Vorax.Engine;

/// <summary>Looks along its object's forward direction. The living camera of the highest priority makes the picture.</summary>
public sealed class Camera : Component
{
    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 65;

    public float Near { get; set; } = 0.1f;

    public float Far { get; set; } = 4000;

    public int Priority { get; set; }

    /// <summary>Layers that it sees.</summary>
    public int Mask { get; set; } = Layers.All;

    /// <summary>Width of the picture divided by its height.</summary>
    public float Aspect => World.Drawing.Aspect;

    /// <summary>From the world to the camera: x right, y up, z ahead.</summary>
    public Matrix4x4 View
    {
        get
        {
            var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Rotation));
            turn.Translation = Vector3.Transform(-Position, turn);
            return turn;
        }
    }

    /// <summary>From the camera to the picture: each axis from -1 to 1 once divided by w.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            float height = 1 / HalfHeight;
            float depth = Far - Near;
            return new Matrix4x4(
                height / Aspect, 0, 0, 0,
                0, height, 0, 0,
                0, 0, (Far + Near) / depth, 1,
                0, 0, -2 * Far * Near / depth, 0);
        }
    }

    private float HalfHeight => MathF.Tan(FieldOfView * Maths.DegreesToRadians / 2);

    /// <summary>The point in the world that shows at a place of the picture, (0, 0) at the lower left and (1, 1) at the upper right.</summary>
    public Vector3 ViewportToWorld(Vector2 place, float depth)
    {
        float halfHeight = HalfHeight * depth;
        var inView = new Vector3((place.X * 2 - 1) * halfHeight * Aspect, (place.Y * 2 - 1) * halfHeight, depth);
        return Position + Vector3.Transform(inView, Rotation);
    }

    /// <summary>Where in the picture a point shows; z is its depth, negative behind the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var inView = Vector3.Transform(point - Position, Quaternion.Conjugate(Rotation));
        float halfHeight = HalfHeight * (inView.Z == 0 ? float.Epsilon : inView.Z);
        return new Vector3(0.5f + inView.X / (halfHeight * Aspect * 2), 0.5f + inView.Y / (halfHeight * 2), inView.Z);
    }

    /// <summary>The six sides of what it sees, facing inwards: left, right, bottom, top, near, far.</summary>
    public void GetPlanes(Span<Plane> six)
    {
        var m = View * Projection;
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        six[0] = Plane.Normalize(new Plane(w + x));
        six[1] = Plane.Normalize(new Plane(w - x));
        six[2] = Plane.Normalize(new Plane(w + y));
        six[3] = Plane.Normalize(new Plane(w - y));
        six[4] = Plane.Normalize(new Plane(w + z));
        six[5] = Plane.Normalize(new Plane(w - z));
    }

    protected override void OnEnable() => World.Drawing.Cameras.Add(this);

    protected override void OnDisable() => World.Drawing.Cameras.Remove(this);
}
