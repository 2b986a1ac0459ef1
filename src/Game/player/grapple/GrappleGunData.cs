namespace Vorax.Player;

/// <summary>Tuning of a grapple gun: what it can hook, how hard a zip throws, how much it helps to aim, and what it is made of.</summary>
public sealed class GrappleGunData
{
    /// <summary>Metres to the farthest thing that hooks, zips and aims find.</summary>
    public const float Reach = 500;

    /// <summary>Metres a second.</summary>
    public float zipForce = 80;

    /// <summary>Added upwards to a zip that goes up.</summary>
    public float upwardZipForce = 9;

    /// <summary>What a flying hook bites into, and what hides a hook point from the aim.</summary>
    public int grappleLayerMask;
    public int zipLayerMask;
    public int reticleLayerMask;

    /// <summary>Degrees of the cone in which the aim finds targets, by distance.</summary>
    public Curve grappleAimAssistAngleCurve = Curve.Linear(0, 10, 250, 10);

    /// <summary>Layers that the aim prefers.</summary>
    public int grappleAimAssistLayers;
    public float aimAssistDistanceWeight = 1;
    public float aimAssistAngleWeight = 1;
    public float aimAssistLayerWeight = 1;

    /// <summary>In how many rings the online gun widens its search.</summary>
    public int aimAssistConeIterations = 5;

    public Template? hookPrefab;
    public Template? ropePrefab;

    /// <summary>Marks what a zip would go to.</summary>
    public Template? blinkReticlePrefab;

    /// <summary>Marks what the hook would go to.</summary>
    public Template? grappleAimAssistObjectPrefab;
}
