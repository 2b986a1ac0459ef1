using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>A pointer to something out of sight.</summary>
public sealed class PointOfInterestIndicator : Component
{
    public MeshRenderer meshRenderer = null!;
    public PointOfInterest? pointOfInterest;
    public bool poiInDangerZone;
    public float initialDistanceSquared;
    public double dangerZoneAnimationStartTime;
}
