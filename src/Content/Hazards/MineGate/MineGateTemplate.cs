/*
 * Builds a ring whose trigger box sets off a mine that the gate keeps for itself. The template
 * puts frame, trigger and gate logic on the root, then hands the gate two children: the wires,
 * which show that it is set, and a mine that starts switched off. The mine is set up to outlast
 * its own blast and to count for nothing in score or wave, so one gate can serve again.
 */
namespace Vorax.Content.Hazards;

/// <summary>
/// A tempting ring with a mine folded into its rim: it goes off behind whoever flies through. Its light is red, where a ring that
/// helps is golden. Waves lay them out.
/// </summary>
public static class MineGateTemplate
{
    private const float Radius = 9;
    /// <summary>
    /// Shared by the blast that is seen and the mine that does harm, so both reach equally far. To
    /// be 26 m away after a fuse of 0.25 s takes 104 m/s.
    /// </summary>
    private const float Range = 26;

    /// <summary>Only the fastest are out of range by then.</summary>
    private const float Fuse = 0.25f;

    private static readonly Material Metal = new(Shaders.Lit, "Mine gate");
    private static readonly Material Wires = new Material(Shaders.Unlit) { Color = EnemyPalette.Coral.Lit(2.5f) };
    private static readonly Material Glow = Halo.Of(EnemyPalette.Coral.Lit(1.1f), 34, 0.025f, isBehind: true);
    private static readonly Material Lamp = Halo.Of(EnemyPalette.White.Lit(3), 14, 0.03f);
    private static readonly Template Blast = Explosions.Make("Gate blast", EnemyPalette.Coral, Range);
    private static readonly Mesh Frame = BuildFrame();
    private static readonly Mesh Web = BuildWires();

    private static readonly Mesh Mine = new MeshBuilder()
        .Paint(EnemyPalette.Hull).Sphere(Vector3.Zero, 1.6f, 1)
        .Paint(EnemyPalette.Coral).Around(Vector3.UnitY, 6, static spike => spike.Cone(new(0, 0, 1.4f), new(0, 0, 2.8f), 0.35f, 0, 4))
        .Build("Gate mine");

    public static readonly Template Template = new("Mine gate", root =>
    {
        root.Layer = Layers.Trigger;
        root.Add<MeshRenderer>().Show(Frame, Metal);
        var opening = root.Add<BoxCollider>();
        // A square of 14.4 m in a round opening: its corners, 10.2 m from the middle, reach into
        // the rim, its sides only 7.2.
        opening.Size = new Vector3(Radius * 1.6f, Radius * 1.6f, 3);
        opening.IsTrigger = true;
        var gate = root.Add<ExplosionGate>();
        gate.explosionTrigger = new GameObject("Wires", root);
        gate.explosionTrigger.Add<MeshRenderer>().Show(Web, Wires);
        Halo.AddTo(gate.explosionTrigger, Glow);
        gate.grenadeObject = AddMine(root);
    });

    private static TimedGrenade AddMine(GameObject gate)
    {
        var place = new GameObject("Mine", gate) { Layer = Layers.Projectile };
        // Dark and harmless until the gate wakes it.
        place.SetActive(false);
        var body = place.Add<Body>();
        body.Kinematic = true;
        body.UseGravity = false;
        place.Add<MeshRenderer>().Show(Mine, Metal);
        Halo.AddTo(place, Lamp);
        var mine = place.Add<TimedGrenade>();
        mine.timer = Fuse;
        mine.range = Range;
        mine.damagePlayer = true;
        mine.explosionPrefab = Blast;
        // It stays in its gate for the next time.
        mine.destroyOnDeath = false;
        // From here on the mine is kept from acting as an enemy of its own: it holds up no wave
        // and yields neither points nor shards.
        mine.registerSelf = false;
        mine.updateTargetOnInitialize = false;
        mine.preventSpawnWaveCompletion = false;
        mine.spawnIn = false;
        mine.points = 0;
        mine.shardDropCount = 0;
        return mine;
    }

    private static Mesh BuildFrame()
    {
        var frame = new MeshBuilder().Paint(EnemyPalette.Hull).Torus(Vector3.Zero, Vector3.UnitZ, Radius + 0.8f, 0.9f, 8, 4);
        // Eight claws, 45 degrees apart, point inwards from 9.6 m to 6.4 m.
        frame.Around(Vector3.UnitZ, 8, static claw => claw.Paint(EnemyPalette.Edge).Cone(new(0, Radius + 0.6f, 0), new(0, Radius - 2.6f, 0), 0.7f, 0, 4));
        return frame.Build("Mine gate");
    }

    private static Mesh BuildWires()
    {
        var wires = new MeshBuilder();
        for (int i = 1; i < 4; i++)
            wires.Torus(Vector3.Zero, Vector3.UnitZ, Radius * i / 4, 0.16f, 8, 3);
        wires.Around(Vector3.UnitZ, 8, static wire => wire.Cylinder(Vector3.Zero, new(0, Radius, 0), 0.16f, 3));
        return wires.Build("Trip wires");
    }
}
