/*
 * Builds the arena wholly from code: Build adds the managers, sets light and sky, raises one sheet
 * of ice, scatters needles over it and hangs the hook points. BuildIce and BuildNeedles make their
 * meshes and hand them to Put, which turns each into a solid object of the world. AddRules also
 * works alone, for a run that needs the managers but no scenery.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Training;

namespace Vorax.Scenarios;

/// <summary>A frozen lagoon with needles of rock: open sky to fly in and something to fly around.</summary>
internal static class SwarmArena
{
    private const int Needles = 34;
    private const int HookPoints = 20;

    private static readonly Color Deep = Color.Hex("#07182B");
    private static readonly Color Dusk = Color.Hex("#2E7C8F");
    private static readonly Color Mint = Color.Hex("#A9E5D1");
    private static readonly Color Rock = Color.Hex("#2B4A63");
    private static readonly Color Snow = Color.Hex("#CFE9EA");

    /// <param name="world">Where it is built.</param>
    /// <param name="hasMatch">Whether a match waits for its first hook; until then everything that explodes goes off at once.</param>
    public static void Build(World world, bool hasMatch = true)
    {
        AddRules(hasMatch);
        BuildAir(world);
        BuildIce();
        BuildNeedles();
        for (int i = 0; i < HookPoints; i++)
        {
            // Steps of 2.4 radians, about 137 degrees, keep the points from lining up in spokes.
            // The ring widens from 30 to 144, and the heights go round through 70, 84, 98 and 112.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            HookPointTemplate.Template.Create(new Vector3(cos, 0, sin) * (30 + i * 6) + Vector3.UnitY * (70 + i % 4 * 14));
        }
    }

    /// <summary>Its rules alone, where nothing is to be seen or in the way.</summary>
    public static void AddRules(bool hasMatch)
    {
        var systems = new GameObject("Systems");
        systems.Add<TimeManager>();
        systems.Add<InputManager>();
        systems.Add<EntityManager>();
        if (hasMatch)
            systems.Add<GameManager>();
        systems.Add<ScoreManager>();
        systems.Add<SpawnManager>().spawnBounds = new Bounds(new Vector3(0, 55, 0), new Vector3(240, 70, 240));
        // Comes after the last Add and after spawnBounds is set, so that the object enters
        // complete.
        systems.Enter();
    }

    private static void BuildAir(World world)
    {
        var sun = world.Create("Sun");
        sun.Rotation = Maths.Euler(28, 205, 0);
        sun.Add<Light>().Color = Color.Hex("#FFE3B8") * 2;
        var air = world.Drawing.Atmosphere;
        air.SkyTop = Deep;
        air.SkyHorizon = Dusk;
        air.SkyBottom = Deep;
        air.AmbientTop = Dusk * 0.8f;
        air.AmbientBottom = Deep * 1.5f;
        air.Rim = Mint * 0.35f;
        air.FogStart = 90;
        air.FogEnd = 900;
        air.FogColor = Dusk;
        air.GroundFogColor = Mint * 0.55f;
        air.GroundFogDensity = 0.006f;
        air.GroundFogFalloff = 0.05f;
        air.FogLight = Color.Hex("#FFD9A0") * 0.45f;
        air.FogLightExponent = 10;
        world.Drawing.Sky = new Material(Shaders.Sky);
    }

    private static void BuildIce()
    {
        const int Cells = 44;
        const float Cell = 34;
        var ice = new MeshBuilder();
        for (int x = 0; x < Cells; x++)
        {
            for (int z = 0; z < Cells; z++)
            {
                ice.Face(Point(x, z), Point(x, z + 1), Point(x + 1, z + 1));
                ice.Face(Point(x, z), Point(x + 1, z + 1), Point(x + 1, z));
            }
        }
        // Steepness picks the colour: flat ice (facing.Y of 1) gives 0.9, nearly Snow, and a slope
        // of about 35 degrees (0.82) gives 0, Rock. The noise shifts that border by place.
        ice.Shade(static (place, facing, _) => Color.Lerp(Rock, Snow, (facing.Y - 0.82f) * 5 - 0.2f * Noise.Perlin(place.X * 0.02f, place.Z * 0.02f)));
        Put("Ice", ice.Build("Ice"), Vector3.Zero, Vector3.One, 0);

        static Vector3 Point(int x, int z)
        {
            // Both faces of a cell and its neighbours ask for corners by the same whole numbers,
            // so the sheet has no gaps. Odd rows move by half a cell, 17.
            var place = new Vector3((x - Cells / 2 + 0.5f * (z % 2)) * Cell, 0, (z - Cells / 2) * Cell);
            // Zero up to 230 from the middle, so the lagoon stays nearly flat and the land beyond
            // grows rougher. With noise of 0.5 the height is -1 in the lagoon, but 54 at a
            // distance of 430.
            float shore = Math.Max(place.Length() - 230, 0);
            return place with { Y = Noise.Perlin(place.X * 0.013f + 9, place.Z * 0.013f + 5) * (4 + shore * 0.55f) - 3 };
        }
    }

    private static void BuildNeedles()
    {
        // The needle is one unit high, and all needles share it; Put stretches it to size. The
        // shading therefore sees place.Y from 0 to 1 and brightens from 0.55 at the foot to 1.45
        // at the tip.
        var needle = new MeshBuilder { Color = Rock }
            .Lathe(Vector3.Zero, Vector3.UnitY, 6, new(0, 0), new(1.2f, 0), new(0.95f, 0.3f), new(0.72f, 0.62f), new(0.3f, 0.93f), new(0, 1))
            .Shade(static (place, facing, own) => facing.Y > 0.35f ? Snow : own.Lit(0.55f + place.Y * 0.9f))
            .Build("Needle");
        // The fixed seed repeats the same needles. Each takes angle, width, height and turn in
        // this order, so one more draw changes all that follow.
        var chance = new Rng(11);
        for (int i = 0; i < Needles; i++)
        {
            float angle = i * 2.4f + chance.Range(-0.3f, 0.3f);
            // The square root keeps needles from crowding in the middle: number 0 stands at 35,
            // number 17 at about 222, number 33 at about 296.
            float distance = 35 + 265 * MathF.Sqrt(i / (float)Needles);
            float width = chance.Range(5, 12);
            var place = new Vector3(MathF.Cos(angle) * distance, -4, MathF.Sin(angle) * distance);
            Put("Needle", needle, place, new Vector3(width, chance.Range(45, 125), width), chance.Range(0, 360));
        }
    }

    private static void Put(string name, Mesh mesh, Vector3 place, Vector3 scale, float turn)
    {
        var made = new GameObject(name) { Layer = Layers.Environment, LocalPosition = place, LocalScale = scale, LocalRotation = Maths.Euler(0, turn, 0) };
        made.Add<MeshRenderer>().Show(mesh, Stone);
        // The collider takes the very mesh that is drawn, so ropes and bodies meet what is seen.
        made.Add<MeshCollider>().Mesh = mesh;
        made.Enter();
    }

    private static readonly Material Stone = new(Shaders.Lit);
}
