using Vorax.Content.Sounds;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A bell with many arms that spits ink. It hurts little and hides the others.</summary>
public static class InkmasterTemplate
{
    public static readonly Template Template = new("Inkmaster", Build);

    private static readonly EnemyLook Look = new(BuildMesh(), Ink);
    private static readonly Template Arrival = SpawnEffects.Make("Inkmaster Arrival", Ink, White);
    private static readonly Template Flash = Bolts.Flash("Inkmaster Flash", Ink);

    private static readonly Template Death =
        DeathEffects.Make("Inkmaster Death", Ink, Splinters(Hull, Plate, Ink), [Crumb(Plate)]);

    private static void Build(GameObject root)
    {
        var enemy = WarheadTemplate.AddLauncher(root, Look, InkMissile.Template, Flash);
        enemy.type = PlayerEntity.PlayerEntityType.Inkmaster;
        enemy.spawnEffectPrefab = Arrival;
        enemy.deathEffectPrefab = enemy.veerDeathEffect = Death;
        PresenceSounds.AddTo(root.Find(EnemyBody.Living)!, enemy.type);
    }

    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder()
            .Paint(Plate).Lathe(new(0, -0.2f, 0), Vector3.UnitY, 8, new(1.5f, 0), new(1.75f, 0.35f), new(1.35f, 1.3f), new(0.6f, 1.95f), new(0, 2.1f))
            .Paint(Hull).Lathe(new(0, -0.2f, 0), -Vector3.UnitY, 8, new(1.5f, 0), new(0.5f, 0.35f), new(0, 0.4f))
            .Paint(Shining(Ink)).Crystal(new(0, 0.45f, 1.15f), new(0, 0.35f, 1.95f), 0.42f, 6, 0.5f);
        const int Arms = 7;
        for (int arm = 0; arm < Arms; arm++)
        {
            var (sin, cos) = MathF.SinCos(arm * MathF.Tau / Arms + 0.3f);
            float length = 2.2f + 0.9f * (arm * 3 % 4) / 3;
            var path = new Vector3[6];
            for (int i = 0; i < path.Length; i++)
            {
                float along = i / (path.Length - 1f);
                float away = 1.05f + 0.55f * MathF.Sin(along * 4);
                path[i] = new Vector3(cos * away, -0.3f - along * length, sin * away);
            }
            mesh.Paint(Hull).Tube(path, 0.13f, 4).Paint(Shining(Ink)).Sphere(path[^1], 0.2f, 0);
        }
        return mesh.Build("Inkmaster");
    }
}
