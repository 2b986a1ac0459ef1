using Vorax.Content.Enemies;
using Vorax.Content.Match;
using Vorax.Content.Zones;

namespace Vorax.Content.Hazards;

/// <summary>A disc that calls something whenever it is shot. It is dark until it can be rung again.</summary>
public static class GongTemplate
{
    private const float Radius = 7;

    private static readonly Material Metal = new(Shaders.Lit, "Gong");
    private static readonly Mesh Frame = BuildFrame();
    private static readonly Mesh Disc = new MeshBuilder().Paint(Color.White)
        .Lathe(new(0, 0, -0.4f), new(0, 0, 0.4f), 20, new(0, 0), new(1.6f, 0), new(1.9f, 0.3f), new(Radius, 0.4f), new(Radius, 0.6f), new(1.9f, 0.7f), new(1.6f, 1), new(0, 1))
        .Build("Gong");

    /// <summary>Seconds until golden tracers can be called again.</summary>
    private const float GoldenPause = 30;

    /// <summary>Seconds in which a passing one can be rung, so once.</summary>
    private const float Passing = 16;

    public static readonly Template Golden = Calling("Golden gong", Pickups.Gold, Waves.Stream(StreamTemplates.Golden), GoldenPause);

    /// <summary>Comes with a wave and is soon gone: whoever could ring it for ever would need no enemies for his points.</summary>
    public static readonly Template PassingGolden = new("Passing golden gong", static root =>
    {
        Build(root, "Golden gong", Pickups.Gold, Waves.Stream(StreamTemplates.Golden), GoldenPause);
        root.Add<DespawnAfterDelay>().delay = Passing;
    });

    /// <param name="name">Of the template.</param>
    /// <param name="color">Of its light, as what it calls is known.</param>
    /// <param name="called">What comes.</param>
    /// <param name="pause">Seconds until it can be rung again.</param>
    public static Template Calling(string name, Color color, SpawnWaveData.SpawnDefinition called, float pause) =>
        new(name, root => Build(root, name, color, called, pause));

    private static void Build(GameObject root, string name, Color color, SpawnWaveData.SpawnDefinition called, float pause)
    {
        root.Layer = Layers.Enemy;
        root.Add<MeshRenderer>().Show(Frame, Metal);
        var shine = new GameObject("Light", root);
        shine.Add<MeshRenderer>().Show(Disc, new Material(Shaders.Unlit, name) { Color = color.Lit(1.8f) });
        Halo.AddTo(shine, Halo.Of(color.Lit(0.9f), 30, 0.02f, isBehind: true, reach: 220));
        var dark = new GameObject("Dark", root);
        dark.Add<MeshRenderer>().Show(Disc, new Material(Shaders.Unlit, name) { Color = Color.Lerp(color, PlayerColors.DarkMetal, 0.8f).Lit(0.4f) });
        dark.SetActive(false);

        var area = root.Add<BoxCollider>();
        area.Size = new Vector3(Radius * 2, Radius * 2, 1.4f);
        var body = root.Add<Body>();
        body.Kinematic = true;
        body.UseGravity = false;
        var gong = root.Add<SpawnOnHit>();
        gong.flashDamage = false;
        gong.spawnDefinition = called;
        gong.spawnCooldown = pause;
        gong.onCooldownReady.Add(isReady =>
        {
            shine.SetActive(isReady);
            dark.SetActive(!isReady);
            if (!isReady)
                gong.World.Sound.Post("Environment_Gong", root);
        });
    }

    private static Mesh BuildFrame()
    {
        var frame = new MeshBuilder().Paint(PlayerColors.Metal).Torus(Vector3.Zero, Vector3.UnitZ, Radius + 1.4f, 0.7f, 8, 4);
        return frame.Around(Vector3.UnitZ, 4, static rope => rope.Paint(PlayerColors.Trim).Cylinder(new(0, Radius - 0.5f, 0), new(0, Radius + 1.6f, 0), 0.18f, 5))
            .Build("Gong frame");
    }
}
