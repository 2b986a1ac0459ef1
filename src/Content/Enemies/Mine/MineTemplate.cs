using Vorax.Content.Sounds;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>Hangs in the way and waits. Shot from afar it takes its neighbours along; whoever comes near has a moment to leave.</summary>
public static class MineTemplate
{
    internal const float Range = 16;

    // Stands first: the template is built from it.
    private static readonly EnemyLook Look = new(BuildMesh(hasFins: false), Tangerine);

    public static readonly Template Template = new("Mine", static root => Build(root, Look));

    /// <summary>Only the rim of a ball: one sees how far it reaches, and whatever is behind it.</summary>
    private static readonly Material Zone = new Material(new Shader("Mine zone")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float rim = 1.0 - abs(dot(p.normal, p.view));
                float wave = 0.75 + 0.25 * sin(_GameTime * 3.0);
                s.emission = _BaseColor.rgb * (0.015 + 0.5 * pow(rim, 7.0)) * wave;
            }
            """,
    }).With(Shaders.BaseColor, Tangerine);

    private static readonly Mesh Ball = new MeshBuilder { CreaseDegrees = 180 }.Sphere(Vector3.Zero, 0.5f, 3).Build("Mine zone");

    private static readonly Template Arrival = SpawnEffects.Make("Mine Arrival", Tangerine, Amber);
    private static readonly Template Blast = Explosions.Make("Mine Explosion", Tangerine, Range, "Enemy_Missile_Explosion");

    internal static ProximityGrenade Build(GameObject root, EnemyLook look)
    {
        var mine = EnemyBody.AddTo<ProximityGrenade>(root, look, radius: 1.9f);
        mine.type = PlayerEntity.PlayerEntityType.Mine;
        mine.points = 50;
        mine.spawnEffectPrefab = Arrival;
        mine.explosionPrefab = Blast;
        mine.damageType = DamageTypes.Grenade;
        mine.damagePlayer = true;
        mine.range = Range;
        mine.timer = float.PositiveInfinity;
        mine.shieldable = false;
        mine.proximityLayerMask = Layers.Mask(Layers.Player);
        mine.preventSpawnWaveCompletion = false;
        var reach = new GameObject("Reach", root) { Layer = Layers.EnemyTouch }.Add<SphereCollider>();
        reach.Radius = 0.5f;
        reach.IsTrigger = true;
        reach.Object.Add<MeshRenderer>().Show(Ball, Zone);
        mine.proximityCollider = reach;
        PresenceSounds.AddTo(root.Find(EnemyBody.Living)!, mine.type);
        return mine;
    }

    /// <param name="hasFins">Those that fly are known by them.</param>
    internal static Mesh BuildMesh(bool hasFins)
    {
        var mesh = new MeshBuilder()
            .Paint(Hull).Sphere(Vector3.Zero, 1.25f, 1)
            .Paint(Shining(Tangerine)).Torus(Vector3.Zero, Vector3.UnitY, 1.28f, 0.1f, 12, 4);
        ReadOnlySpan<Vector3> ways =
        [
            new(1, 1, 1), new(-1, 1, 1), new(1, -1, 1), new(-1, -1, 1), new(1, 1, -1), new(-1, 1, -1), new(1, -1, -1), new(-1, -1, -1),
            new(0, 1.7f, 0), new(0, -1.7f, 0),
        ];
        foreach (var way in ways)
        {
            var thorn = Vector3.Normalize(way);
            mesh.Paint(Plate).Cone(thorn * 1.1f, thorn * 2.3f, 0.22f, 0.05f, 5).Paint(Shining(Tangerine)).Sphere(thorn * 2.35f, 0.15f, 0);
        }
        if (hasFins)
            mesh.Around(Vector3.UnitZ, 3, static fin => fin.Paint(Edge).Extrude([new(-0.2f, 1.1f), new(-1, 3.3f), new(0.2f, 3.1f), new(0.5f, 1.1f)], 0.2f));
        return mesh.Build(hasFins ? "Flying mine" : "Mine");
    }
}
