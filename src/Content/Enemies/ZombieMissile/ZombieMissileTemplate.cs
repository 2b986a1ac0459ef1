/*
 * Sets up a missile that stays in the world after it has gone off, so that it can be brought back.
 * Build starts from Missiles.AddOfEnemy and then overwrites what differs; the mesh, the look and
 * the explosion are made once and shared.
 */
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>Sent among zombies, who fetch it back as often as it goes off.</summary>
public static class ZombieMissileTemplate
{
    /// <summary>
    /// Goes both to the missile and to its explosion, so that the blast looks as wide as it
    /// reaches.
    /// </summary>
    private const float Range = 8;

    public static readonly Template Template = new("Zombie Missile", Build);

    internal static readonly EnemyKind Kind = new(3, Template) { Most = 10 };

    private static readonly EnemyLook Look = new(BuildMesh(), Acid);
    private static readonly Template Blast = Explosions.Make("Zombie Missile Explosion", Acid, Range, "Enemy_Missile_Explosion");

    private static void Build(GameObject root)
    {
        var missile = Missiles.AddOfEnemy<ZombieMissile>(root, Look, Range);
        // The same type that zombie grunts carry, so whatever goes by type takes this for one of
        // them.
        missile.type = PlayerEntity.PlayerEntityType.Zombie;
        missile.damageEnemies = false;
        missile.lifespan = 9;
        // Has to stay false: a destroyed object would leave nothing to revive.
        missile.destroyOnDeath = false;
        missile.explosionPrefab = Blast;
    }

    // A shin bone with what is left of its fins.
    private static Mesh BuildMesh() => new MeshBuilder()
        .Paint(Bone).Crystal(new(0, 0, -1.5f), new(0, 0, 1.3f), 0.36f, 5, 0.4f)
        .Paint(Shining(Acid)).Sphere(new(0, 0, 1.1f), 0.42f, 0)
        .Paint(Moss).At(Vector3.Zero, Maths.Euler(0, -90, 0)).Extrude([new(-1.6f, 0.2f), new(-0.2f, 0.25f), new(-1.2f, 1.3f)], 0.12f)
        .At(Vector3.Zero, Maths.Euler(0, 0, 130) * Maths.Euler(0, -90, 0)).Extrude([new(-1.5f, 0.2f), new(-0.6f, 0.25f), new(-1, 0.7f), new(-1.5f, 0.6f)], 0.12f)
        .Build("Zombie Missile");
}
