/*
 * Builds an arena from meshes made in code, then leads one camera from view to view and marks a
 * picture at each. Between the views the script turns screen effects on and has to turn them off
 * again, since they are settings of the whole world. Pillars and drones draw their places from one
 * random sequence, so the order of the build steps is part of the layout.
 */
namespace Vorax.Scenarios;

/// <summary>A small arena that shows what drawing can do: shapes, shadow, fog, outlines and glow.</summary>
public sealed class LookScenario : Scenario
{
    private static readonly Color Stone = Color.Hex("#4B4F8C");
    private static readonly Color Sand = Color.Hex("#F2A65A");
    private static readonly Color Hook = Color.Hex("#3FF2D8");

    /// <summary>
    /// A fixed seed, so the arena is the same in every run. One draw more or less shifts everything
    /// placed after it.
    /// </summary>
    private readonly Rng chance = new(7);
    private GameObject spinner = null!;
    private GameObject eye = null!;

    public override string Name => "look";

    public override string About => "lit forms, outlines, glow and fog in a small arena";

    public override void Build()
    {
        BuildAir();
        BuildGround();
        BuildPillars();
        BuildHooks();
        BuildEnemies();
        eye = World.Create("Camera");
        eye.Add<Camera>();
        // Needs the camera from the two lines above. The same helper serves the script later.
        LookFrom(new Vector3(-62, 24, -95), new Vector3(10, 14, 0));
    }

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Seconds(0.5f);
        Mark("arena");
        yield return Wait.Frame;
        LookFrom(new Vector3(-4, 20, -26), new Vector3(2, 19.5f, 0));
        Mark("enemies");
        yield return Wait.Frame;
        Filter(1);
        Mark("slow motion");
        yield return Wait.Frame;
        // Takes the filter back before the next picture; the other values may stay, as the amount
        // goes to 0.
        Filter(0);
        World.Drawing.Screen.Speed = 1;
        World.Drawing.Screen.Edge = Color.Hex("#FF2E4D").WithAlpha(0.8f);
        Mark("hurt at full speed");
        yield return Wait.Frame;
        // Both go back to nothing, so that the views below show the arena without the hurt look.
        World.Drawing.Screen.Speed = 0;
        World.Drawing.Screen.Edge = default;
        LookFrom(new Vector3(0, 120, -160), new Vector3(0, 0, 60));
        Mark("from above");
        yield return Wait.Frame;
        LookFrom(new Vector3(-40, 14, -60), new Vector3(20, 50, 30));
        Mark("against the sun");
        yield return Wait.Frame;
        LookFrom(new Vector3(90, 30, 120), new Vector3(0, 30, 0));
        Mark("with the sun");
        yield return Wait.Frame;
    }

    /// <summary>
    /// Writes the colour steps from dark to light, and how strongly they apply, into the world's
    /// shader globals. Every call writes them all; only the amount differs between on and off.
    /// </summary>
    private void Filter(float amount)
    {
        Color[] steps = [Color.Hex("#02040F"), Color.Hex("#0B1C4A"), Color.Hex("#14508C"), Color.Hex("#2C97B8"), Color.Hex("#9BE3E0"), Color.White];
        var globals = World.Drawing.Globals;
        // The index becomes part of the name, from _GradientMap0 to _GradientMap5, so order and
        // number of the colours have to match what the shader reads.
        for (int i = 0; i < steps.Length; i++)
            globals.Set($"_GradientMap{i}", steps[i]);
        globals.Set("_GradientMapPower", 1);
        globals.Set("_GradientMapAmount", 0.85f);
        globals.Set("_ColorFilterOutlineColor", Color.Hex("#FFD23F"));
        globals.Set("_ColorFilterAmount", amount);
    }

    /// <summary>
    /// The two points have to differ, or there is no direction to look in.
    /// </summary>
    private void LookFrom(Vector3 place, Vector3 target) => eye.SetPose(place, Maths.LookRotation(target - place));

    private void BuildAir()
    {
        var sun = World.Create("Sun");
        sun.Rotation = Maths.Euler(32, 220, 0);
        sun.Add<Light>().Color = Palette.Dusk.Sun * 2.4f;
        var air = World.Drawing.Atmosphere;
        // The palette comes first, so that the values set below win over it.
        air.Use(Palette.Dusk);
        air.FogStart = 120;
        air.FogEnd = 1400;
        air.GroundFogDensity = 0.004f;
        air.SunSize = 9;
        air.Stars = 1.5f;
    }

    private void BuildGround()
    {
        // A square of 60 by 60 cells, 25 wide each, reaching from -750 to 750 around the centre,
        // with two faces to a cell.
        var land = new MeshBuilder();
        const int Cells = 60;
        const float Cell = 25;
        for (int x = 0; x < Cells; x++)
        {
            for (int z = 0; z < Cells; z++)
            {
                // Corners are worked out from whole indices, so neighbouring cells get exactly the
                // same points and no gaps open between them.
                var a = Ground(x, z);
                var b = Ground(x, z + 1);
                var c = Ground(x + 1, z + 1);
                var d = Ground(x + 1, z);
                // Both faces run round in the same sense, so that they face the same side.
                land.Face(a, b, c).Face(a, c, d);
            }
        }
        // Flat and low ground is mostly sand: facing 1 at height 0 gives 0.8. A slope with facing
        // 0.8 gives 0 and is stone, and every 10 metres of height take away another 0.1.
        land.Shade((place, facing, _) => Color.Lerp(Stone, Sand, (facing.Y - 0.8f) * 4 - place.Y * 0.01f));
        Put("Land", land.Build("Land"), new Material(Shaders.Lit), Vector3.Zero);

        static Vector3 Ground(int x, int z)
        {
            var place = new Vector3((x - Cells / 2) * Cell, 0, (z - Cells / 2) * Cell);
            // Up to 140 from the centre the hills keep their low strength of 12, so the arena
            // stays open. Beyond it they grow: at 540 the strength is 12 + 400 * 0.35 = 152.
            float far = Math.Max(place.Length() - 140, 0);
            float height = Noise.Perlin(place.X * 0.011f + 40, place.Z * 0.011f + 40) * (12 + far * 0.35f) - 8;
            return place with { Y = height };
        }
    }

    private void BuildPillars()
    {
        // One unit high, so that each rock can scale it to its own width and height. The shade
        // goes by the unscaled height, from dark at the foot to light at the top.
        var rock = new MeshBuilder { Color = Stone }
            .Lathe(Vector3.Zero, Vector3.UnitY, 7, new(0, 0), new(1.3f, 0), new(0.9f, 0.3f), new(1, 0.8f), new(0.8f, 1), new(0, 1))
            .Shade(static (place, _, own) => Color.Lerp(own.Lit(0.6f), own.Lit(1.5f), place.Y))
            .Build("Pillar");
        // Hangs from its flat top at about 0 down to a point at -1. Faces that look up become
        // sand, the rest stone.
        var island = new MeshBuilder { Color = Stone }
            .Lathe(-Vector3.UnitY, Vector3.UnitY * 0.12f, 9, new(0, 0), new(0.35f, 0.35f), new(0.8f, 0.75f), new(1, 0.92f), new(0.94f, 1), new(0, 1))
            .Shade(static (place, facing, own) => facing.Y > 0.7f ? Sand : own.Lit(0.7f + place.Y * 0.4f))
            .Build("Island");
        var material = new Material(Shaders.Lit);
        for (int i = 0; i < 46; i++)
        {
            float angle = chance.Range(0, MathF.Tau);
            float distance = chance.Range(45, 420);
            float height = chance.Range(30, 130);
            float width = chance.Range(5, 13);
            var place = new Vector3(MathF.Cos(angle) * distance, -10, MathF.Sin(angle) * distance);
            // Every third rock is an island, 16 of the 46.
            bool floats = i % 3 == 0;
            // Islands hang at 0.8 of the height drawn, from 24 to 104; pillars start at -10 so
            // that their foot is sunk below the ground around the centre.
            var shown = Put("Rock", floats ? island : rock, material, floats ? place with { Y = height * 0.8f } : place);
            shown.LocalScale = floats ? new Vector3(width * 1.6f) : new Vector3(width, height, width);
            shown.Rotation = Maths.Euler(0, chance.Range(0, 360), 0);
        }
    }

    private void BuildHooks()
    {
        var ring = new MeshBuilder().Torus(Vector3.Zero, Vector3.UnitZ, 1.6f, 0.22f, 16, 5).Build("Ring");
        var core = new MeshBuilder().Crystal(new Vector3(0, -0.9f, 0), new Vector3(0, 0.9f, 0), 0.6f, 5).Build("Core");
        var glow = new Material(Shaders.Lit) { Color = Hook }.With(Shaders.EmissionColor, Hook * 2.5f);
        var frame = new Material(Shaders.Lit) { Color = Stone };
        for (int i = 0; i < 24; i++)
        {
            float angle = i * 2.4f;
            // A spiral: 2.4 radians, about 137.5 degrees, from one hook to the next spread them
            // round evenly, while the radius grows from 20 to 181. Heights repeat in five steps
            // from 26 to 70.
            var place = new Vector3(MathF.Cos(angle) * (20 + i * 7), 26 + i % 5 * 11, MathF.Sin(angle) * (20 + i * 7));
            Put("Hook ring", ring, frame, place).LookAt(new Vector3(0, 25, -60));
            var heart = Put("Hook core", core, glow, place);
            // Only hooks 0, 6, 12 and 18 carry a light; the others glow by their material alone.
            if (i % 6 != 0)
                continue;
            var light = heart.Add<Light>();
            light.Kind = LightKind.Glow;
            light.Color = Hook * 3;
            light.Range = 30;
        }
    }

    private void BuildEnemies()
    {
        // The fin is described once and repeated three times around the long axis. Paint comes
        // after the body, so its colour is for the fins.
        var drone = new MeshBuilder { Color = Color.Hex("#2B2D42") }
            .Crystal(new Vector3(0, 0, -1.3f), new Vector3(0, 0, 1.3f), 0.8f, 6)
            .Paint(Color.Hex("#45486B"))
            .Around(Vector3.UnitZ, 3, static part => part.Extrude([new(0.5f, 0.2f), new(2.4f, 0.9f), new(2, 0), new(0.5f, -0.2f)], 0.18f))
            .Build("Drone");
        var eyeball = new MeshBuilder().Sphere(new Vector3(0, 0, -0.95f), 0.34f, 1).Build("Eye");
        var body = new Material(Shaders.Lit);
        var outline = new Material(Shaders.Outline);
        var hot = new Material(Shaders.Unlit) { Color = Color.Hex("#FF2E4D") * 3 };
        Color[] states = [Color.Black, Color.Hex("#FF2E4D") * 1.6f, Color.Hex("#FFD23F") * 1.6f, Color.Hex("#3FA7FF") * 1.6f];
        var values = new ValueBlock();
        for (int i = 0; i < 28; i++)
        {
            // The first four stand in a row before the second view, one for each outline colour.
            // The others fill a ball of radius 70 and are the only ones to draw random numbers.
            var place = i < 4 ? new Vector3(-9 + i * 6, 19, -6 + i % 2 * 3) : chance.InsideUnitSphere * 70 + new Vector3(0, 50, 60);
            var enemy = Put("Drone", drone, body, place);
            // Becomes the second material after the body, which is why the values below are pushed
            // to index 1.
            enemy.Get<MeshRenderer>()!.AddMaterial(outline);
            values.Set(Shaders.OutlineColor, states[i % 4]);
            enemy.Get<MeshRenderer>()!.Push(values, 1);
            enemy.LookAt(new Vector3(-10, 20, -60));
            // Put at zero and attached without keeping its world pose, so it sits at the drone's
            // own origin; the mesh already holds the offset to the front.
            Put("Eye", eyeball, hot, Vector3.Zero).SetParent(enemy, keepWorldPose: false);
            spinner = enemy;
        }
    }

    private GameObject Put(string name, Mesh mesh, Material material, Vector3 place)
    {
        var made = World.Create(name);
        made.Position = place;
        made.Add<MeshRenderer>().Show(mesh, material);
        return made;
    }
}
