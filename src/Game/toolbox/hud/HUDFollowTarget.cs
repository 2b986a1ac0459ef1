namespace Vorax.Toolbox;

/// <summary>Holds a panel before the eyes in the direction of something, but never out of the view.</summary>
public sealed class HUDFollowTarget : Component
{
    public GameObject? centerEye;
    public GameObject? target;
    public float hudDistance = 0.5f;

    /// <summary>Degrees from side to side within which the panel stays.</summary>
    public float horizontalFoV = 60;
    public float verticalFoV = 40;

    protected override void OnFrame()
    {
        if (!centerEye.Exists() || !target.Exists())
            return;
        var way = Maths.NormalizeSafely(target.Position - centerEye.Position);
        float yaw = AngleAbout(centerEye.Up, way, horizontalFoV);
        float pitch = AngleAbout(centerEye.Right, way, verticalFoV);
        var direction = Vector3.Transform(Vector3.UnitZ, Maths.Euler(pitch, yaw, 0));
        Position = centerEye.Position + centerEye.TransformVector(direction) * hudDistance;
        Rotation = Maths.LookRotation(centerEye.Position - Position);
    }

    private float AngleAbout(Vector3 axis, Vector3 way, float room)
    {
        float angle = Maths.SignedAngle(centerEye!.Forward, Maths.ProjectOnPlane(way, axis), axis);
        return Math.Clamp(angle, -room / 2, room / 2);
    }
}
