namespace Vorax.Content;

/// <summary>How things fall and what passes through what, in every scene.</summary>
internal static class PhysicsRules
{
    public static void Apply(Physics physics)
    {
        physics.Gravity = PhysicsManager.defaultGravity;
        // The player flies through the point that he swings from, and his own hook must not catch on him or on shots.
        physics.SetCollision(Layers.Player, Layers.HookPoint, false);
        physics.SetCollision(Layers.Hook, Layers.Player, false);
        physics.SetCollision(Layers.Hook, Layers.Projectile, false);
        physics.SetCollision(Layers.Hook, Layers.Trigger, false);
        // He flies through shields, and so does his hook: there may be a lantern behind.
        physics.SetCollision(Layers.Hook, Layers.Shield, false);
        // Enemies yield to whoever rams them; the player's reach tells of it.
        physics.SetCollision(Layers.Player, Layers.Enemy, false);
        physics.SetCollision(Layers.Player, Layers.Shield, false);
        physics.SetCollision(Layers.Projectile, Layers.Projectile, false);
        // Enemies shoot past each other and through what is only there for the player.
        foreach (int layer in (ReadOnlySpan<int>)[Layers.Enemy, Layers.Shield, Layers.EnemyShot, Layers.HookPoint, Layers.Hook, Layers.Trigger])
            physics.SetCollision(Layers.EnemyShot, layer, false);
        // Pickups wait for the player alone, and so does what enemies hurt him with.
        for (int layer = 0; layer < Layers.Count; layer++)
        {
            physics.SetCollision(Layers.Pickup, layer, layer == Layers.Player);
            physics.SetCollision(Layers.EnemyTouch, layer, layer == Layers.Player);
            // Where others decide a player's body is only there to be seen and aimed at.
            physics.SetCollision(Layers.RemotePlayer, layer, false);
        }
    }
}
