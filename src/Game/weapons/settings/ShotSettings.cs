namespace Vorax.Weapons;

/// <summary>What bullets and projectiles have in common.</summary>
public abstract class ShotSettings
{
    /// <summary>Bullets for each pull of the trigger, or projectiles in a volley.</summary>
    public int count = 1;

    /// <summary>Noise of the direction; 180 would be a deviation of one.</summary>
    public float spread;

    /// <summary>Seconds that the gun must have charged.</summary>
    public float chargeUpDuration;

    /// <summary>Least seconds of game time between two shots.</summary>
    public float cooldown;
}
