namespace Vorax.Engine;

/// <summary>What an object counts as for collisions and queries. A mask has one bit for each layer.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Player = 1;
    public const int Enemy = 2;
    public const int Shield = 3;
    public const int UI = 4;
    public const int Water = 5;
    public const int ArenaBounds = 6;
    public const int Obstacle = 7;
    public const int Environment = 8;
    public const int HookPoint = 9;
    public const int RemotePlayer = 10;
    public const int Projectile = 11;
    public const int Pickup = 12;
    public const int Trigger = 13;
    public const int Hook = 14;
    public const int EnemyShot = 15;

    /// <summary>What of an enemy hurts or tells at a touch. Only the player meets it.</summary>
    public const int EnemyTouch = 16;

    public const int Count = 32;
    public const int All = ~0;
    public const int None = 0;

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        int mask = 0;
        foreach (int layer in layers)
            mask |= 1 << layer;
        return mask;
    }

    public static bool Has(int mask, int layer) => (mask & (1 << layer)) != 0;
}
