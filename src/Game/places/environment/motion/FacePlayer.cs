namespace Vorax.Places;

/// <summary>Looks the player in the eye and, when asked, looks equally large from everywhere.</summary>
public sealed class FacePlayer : Component
{
    public bool scaleRelativeToCamera;

    /// <summary>Scale at a distance of one metre.</summary>
    public float objectScale = 1;
    public bool useMinimumScale;
    public float minimimScale = 1;

    private Vector3 initialScale;

    public GrapplePlayer? player { get; private set; }

    public Camera? cam { get; private set; }

    protected override void OnStart() => initialScale = Object.LocalScale;

    protected override void OnLateFrame()
    {
        if (EntityManager.Instance is { } registry)
        {
            player = registry.player.OrNone();
            cam = player?.hmdCamera.OrNone();
        }
        if (cam is not { } eye)
            return;
        Object.LookAt(eye.Position);
        if (!scaleRelativeToCamera)
            return;
        float factor = Vector3.Dot(Position - eye.Position, eye.Object.Forward) * objectScale;
        Object.LocalScale = initialScale * (useMinimumScale ? Math.Max(minimimScale, factor) : factor);
    }
}
