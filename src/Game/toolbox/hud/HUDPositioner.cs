namespace Vorax.Toolbox;

/// <summary>Keeps its object before the player's eyes, gliding after them.</summary>
public sealed class HUDPositioner : Component
{
    private const float NearlyThere = 0.00001f;

    /// <summary>The player's own eyes unless another camera is given.</summary>
    public Camera? camera;
    public Vector3 cameraOffset;
    public bool repositionOnUpdate = true;
    public float smoothingSpeed = 12;

    /// <summary>Stays upright: only the direction of view is followed.</summary>
    public bool lockOrientation;

    /// <summary>Upright, it also stays at the height of the eyes.</summary>
    public bool lockHeight = true;

    protected override void OnStart() => ResetPosition();

    protected override void OnFrame()
    {
        if (repositionOnUpdate)
            Place(glides: true);
    }

    /// <summary>Takes the player's eyes and goes there at once.</summary>
    public void ResetPosition()
    {
        camera ??= EntityManager.Instance?.player.OrNone()?.hmdCamera;
        Place(glides: false);
    }

    private void Place(bool glides)
    {
        if (camera is null)
            return;
        var target = camera.Object.TransformPoint(cameraOffset);
        if (lockOrientation && lockHeight)
            target.Y = camera.Position.Y;
        bool isFar = Vector3.DistanceSquared(Position, target) >= NearlyThere;
        Position = glides && smoothingSpeed > 0 && isFar
            ? Maths.Lerp(Position, target, Clock.UnscaledDeltaTime * smoothingSpeed)
            : target;
        Rotation = lockOrientation
            ? Maths.LookRotation(Maths.ProjectOnPlane(camera.Object.Forward, Vector3.UnitY))
            : camera.Rotation;
    }
}
