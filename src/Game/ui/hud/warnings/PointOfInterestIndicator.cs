namespace Vorax.UI;

/// <summary>A pointer to something out of sight, and to whatever else lies in that direction.</summary>
public sealed class PointOfInterestIndicator : Component
{
    public MeshRenderer meshRenderer = null!;
    public PointOfInterest? pointOfInterest;
    public bool poiInDangerZone;
    public float initialDistanceSquared;
    public double dangerZoneAnimationStartTime;

    /// <summary>Metres to what it points at.</summary>
    public float distance { get; internal set; }

    /// <summary>From the middle of the circle of pointers, in the plane of the view.</summary>
    internal Vector3 Side;

    /// <summary>It stands above what it tells of, and points nowhere.</summary>
    internal bool IsInPicture;

    // Makes room for the colours that it will flash in.
    protected override void OnCreate() => meshRenderer.Push(new ValueBlock());
}
