using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A slow fat drop that bursts into ink.</summary>
public static class InkMissile
{
    private const float Range = 13;

    public static readonly Template Template = new("Ink Missile", Build);

    private static readonly EnemyLook Look = new(BuildMesh(), Ink);
    private static readonly Template Splash = Explosions.Make("Ink Splash", Ink, Range, "Enemy_Missile_Explosion");

    private static void Build(GameObject root)
    {
        var missile = Missiles.AddOfEnemy<SludgeMissile>(root, Look, Range);
        missile.damageEnemies = false;
        missile.lifespan = 5.5f;
        missile.explosionPrefab = Splash;
    }

    private static Mesh BuildMesh() => new MeshBuilder()
        .Paint(Hull).Lathe(new(0, 0, 1.2f), -Vector3.UnitZ, 7, new(0, 0), new(0.7f, 0.3f), new(0.95f, 0.9f), new(0.45f, 1.9f), new(0, 3))
        .Paint(Shining(Ink)).Torus(new(0, 0, 0.35f), Vector3.UnitZ, 0.95f, 0.12f, 10, 4)
        .Paint(Shining(Ink)).Sphere(new(0, 0, 1.1f), 0.35f, 0)
        .Build("Ink Missile");
}
