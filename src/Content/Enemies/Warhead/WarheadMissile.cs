using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>
/// Flies after the player for some seconds. It is faster than a glider and slower than a good swing, and it turns badly; one shot
/// brings it down, and it takes along whoever is near.
/// </summary>
public static class WarheadMissile
{
    private const float Range = 12;

    public static readonly Template Template = new("Missile", Build);

    private static readonly EnemyLook Look = new(BuildMesh(), Violet);

    private static readonly Template Blast = Explosions.Make("Missile Explosion", Violet, Range, "Enemy_Missile_Explosion");

    private static void Build(GameObject root)
    {
        var missile = Missiles.AddOfEnemy<Missile>(root, Look, Range);
        missile.type = PlayerEntity.PlayerEntityType.Unknown;
        missile.movementDelay = 0.15f;
        missile.targetSeekDelay = 0.35f;
        missile.lifespan = 5;
        missile.explosionPrefab = Blast;
    }

    // An arrowhead with three fins, a hot tail.
    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder()
            .Paint(Hull).Crystal(new(0, 0, -1.3f), new(0, 0, 1.6f), 0.42f, 6, 0.3f)
            .Paint(Shining(Violet)).Cone(new(0, 0, 0.75f), new(0, 0, 1.65f), 0.3f, 0, 6)
            .Paint(Shining(White)).Cone(new(0, 0, -1.25f), new(0, 0, -1.7f), 0.28f, 0.12f, 6);
        for (int fin = 0; fin < 3; fin++)
        {
            mesh.At(Vector3.Zero, Maths.Euler(0, 0, fin * 120) * Maths.Euler(0, -90, 0))
                .Paint(Plate).Extrude([new(-1.5f, 0.2f), new(-0.1f, 0.3f), new(-1.2f, 1.25f), new(-1.8f, 1.2f)], 0.12f);
        }
        return mesh.Build("Missile");
    }
}
