namespace Vorax.Places;

/// <summary>Tells when the player's eyes come into a box, and when they are well outside again.</summary>
public sealed class OnCameraWithinDistance : Component
{
    public Vector3 boundingBoxCenter;
    public Vector3 boundingBoxSize;

    /// <summary>By how much the box that one leaves is larger than the one that one enters, or events would chatter at its edge.</summary>
    public float safeZoneDistance;
    public readonly AuthoredEvent onWithinBounds = new();
    public readonly AuthoredEvent onOutsideBounds = new();

    private float minSquaredDistanceToCheck;

    public bool isWithinBounds { get; private set; }

    protected override void OnStart()
    {
        var size = Vector3.Abs(boundingBoxSize);
        var center = Vector3.Abs(boundingBoxCenter);
        float reach = Math.Max(size.X, Math.Max(size.Y, size.Z)) + center.X + center.Y + center.Z;
        minSquaredDistanceToCheck = reach * reach;
    }

    protected override void OnFrame()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        var eye = player.hmdCamera.Position;
        if (!isWithinBounds && Vector3.DistanceSquared(Position, eye) > minSquaredDistanceToCheck)
            return;
        var size = isWithinBounds ? boundingBoxSize + new Vector3(safeZoneDistance) : boundingBoxSize;
        if (new Bounds(boundingBoxCenter, size).Contains(Object.InverseTransformPoint(eye)) == isWithinBounds)
            return;
        isWithinBounds = !isWithinBounds;
        (isWithinBounds ? onWithinBounds : onOutsideBounds).Raise();
    }
}
