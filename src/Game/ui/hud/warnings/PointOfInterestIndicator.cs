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

    // Makes room for the colours that it will flash in.
    protected override void OnCreate() => meshRenderer.Push(new ValueBlock());
}
