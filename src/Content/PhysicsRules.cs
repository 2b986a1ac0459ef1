using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content;

/// <summary>How things fall and what passes through what, in every scene.</summary>
internal static class PhysicsRules
{
    private const float Gravity = 20;

    public static void Apply(Physics physics)
    {
        physics.Gravity = new Vector3(0, -Gravity, 0);
        // The player flies through the point that he swings from, and his own hook must not catch on him or on shots.
        physics.SetCollision(Layers.Player, Layers.HookPoint, false);
        physics.SetCollision(Layers.Hook, Layers.Player, false);
        physics.SetCollision(Layers.Hook, Layers.Projectile, false);
        physics.SetCollision(Layers.Hook, Layers.Trigger, false);
        // Enemies yield to whoever rams them; the player's reach tells of it.
        physics.SetCollision(Layers.Player, Layers.Enemy, false);
    }
}
