namespace Vorax.Multiplayer;

/// <summary>What all entities of a kind have in common.</summary>
public sealed class EntitySettingsData
{
    public enum EntityType
    {
        Unknown = 0,
        Tracer = 1,
        GoldenTracer = 2,
        Zoid = 3,
        Elite = 4,
        Warhead = 5,
        Mine = 6,
        Zombie = 7,
        Twister = 8,
        Stinger = 9,
        Scorcher = 10,
        Inkmaster = 11,
        Guardian = 12,
    }

    public EntityType type = EntityType.Unknown;
    public float healthMax = 1;

    /// <summary>Health regained in a second of real time.</summary>
    public float healthRegenSpeed;
    public bool immuneToKillSpheres;
    public bool preventSpawnWaveCompletion = true;
    public bool immuneToFallThreshold;
    public bool onlyDamagedByPlayer;
    public bool buffable = true;

    /// <summary>The entity's own event names its owner as the one that was hurt.</summary>
    public bool reportDamageAsOwner;
    public bool flashDamage = true;
}
