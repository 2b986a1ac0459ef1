namespace Vorax;

/// <summary>How one enemy flies. Its states and other code may change it while it flies; each enemy has its own.</summary>
public sealed partial class MovementSettings
{
    /// <summary>Cruise speed in metres a second.</summary>
    public float moveSpeed = 1;
    public float moveSpeedVariationAmplitude;
    public float moveSpeedVariationFrequency;

    /// <summary>How near counts as arrived.</summary>
    public float positionReachedRange = 5;

    /// <summary>Flies where it looks, so that it turns in curves, instead of straight where it wants to go.</summary>
    public bool moveTowardsForward;

    /// <summary>Metres a second gained in a second; 0: at cruise speed at once.</summary>
    public float acceleration;

    /// <summary>Distance to the goal from which on it slows down; 0: never.</summary>
    public float decelerationRange;
    public float minimumMoveSpeed = 1;

    public bool lookAtTargetDirection = true;

    /// <summary>Looks at what it hunts instead of where it goes.</summary>
    public bool lookAtEnemyDirection;
    public bool limitVerticalLookAngle;
    public float maxVerticalLookAngle = 90;

    /// <summary>Share of the way to the wanted facing that it turns in a second.</summary>
    public float rotationSpeed = 1;

    /// <summary>Read by those that slither.</summary>
    public float moveDegreeThreshold = 360;
    public float rotationSpeedVariationAmplitude;
    public float rotationSpeedVariationFrequency;
    public float randomRotationAmplitude;
    public float randomRotationFrequency;

    public bool flockWithNeighbors;

    /// <summary>Seconds between two looks at the neighbours.</summary>
    public float calculationFrequency = 0.1f;
    public float neighborDistance = 20;
    public float squadNeighborDistance = 6;
    public int neighborLayerMask;

    /// <summary>Entity types, by number, that are no neighbours.</summary>
    public List<int> ignoredEntityTypes = [];
    public float totalWeight = 1;
    public float separationWeight = 0.5f;
    public float alignmentWeight = 0.5f;
    public float cohesionWeight = 0.5f;

    public bool avoidObstacles;

    /// <summary>Seconds between two looks ahead.</summary>
    public float avoidanceCalculationFrequency = 0.01f;
    public float avoidanceDistance = 30;

    /// <summary>How far the four looks to the sides reach, compared with the one ahead.</summary>
    public float avoidanceOuterDistanceRatio = 0.65f;
    public float avoidanceAngleRange = 25;
    public int avoidanceLayerMask;
    public float avoidanceWeight = 1;
}
