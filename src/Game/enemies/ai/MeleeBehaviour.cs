namespace Vorax.Enemies;

/// <summary>What happens when the player flies into an enemy at speed.</summary>
public enum MeleeBehaviour
{
    /// <summary>The enemy is knocked away.</summary>
    Knockback = 0,

    /// <summary>The player bounces off.</summary>
    BouncePlayer = 1,
    None = 2,

    /// <summary>The enemy is hurt and nobody changes his way.</summary>
    DamageOnly = 3,
}
