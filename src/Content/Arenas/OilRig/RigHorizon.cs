using static Vorax.Content.Arenas.RigColors;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>What stands far out at sea, layer behind layer in the haze: other rigs, a field of windmills, ships, cliffs.</summary>
internal static class RigHorizon
{
    private static readonly Color Steel = Color.Lerp(Abyss, Petrol, 0.35f);
    private static readonly Color Cream = Color.Lerp(Mist, Flare, 0.45f);
    private static readonly Color Lamp = Flare.Lit(4).WithAlpha(0);

    /// <summary>What the mountains are made of.</summary>
    public static Material MountainHaze => HazeShader.Of(Color.Lerp(Abyss, Petrol, 0.6f), Color.Lerp(Petrol, Mist, 0.6f), 0.3f);

    private static readonly Vector3 Lighthouse = new(330, 0, -640);

    /// <summary>In parts, so that the loading picture keeps moving.</summary>
    public static IEnumerable<float> Build()
    {
        var chance = new Rng(12);
        var far = FormFar(chance);
        yield return 0.3f;
        ShowAround("Horizon", far.Drop(TurnedAwayFrom(Reachable)).Build("Horizon"), new Material(SceneryShaders.Still));
        yield return 0.5f;
        BuildWindmills(chance);
        BuildBeacon(Lighthouse + new Vector3(0, 88, 0));
        yield return 0.8f;
        ShowFar("Mountains", FormMountains().Drop(TurnedAwayFrom(Reachable)).Build("Mountains"), MountainHaze);
        BuildMoon();
    }

    public static MeshBuilder FormFar(Rng chance)
    {
        var far = new MeshBuilder();
        AddRig(far, new(-620, 0, 900), 1.5f, 20);
        AddRig(far, new(340, 0, 1250), 1.7f, -30);
        AddRig(far, new(900, 0, 420), 1.3f, 70);
        AddRig(far, new(-880, 0, -300), 1.3f, 45);
        AddRig(far, new(240, 0, -980), 1.5f, 10);
        AddShip(far, new(-240, 0, 760), 1.3f, 80);
        AddShip(far, new(680, 0, -520), 1.2f, 40);
        AddShip(far, new(-520, 0, -700), 1.1f, -60);
        for (int i = 0; i < 26; i++)
        {
            float angle = (62 + i * 3.4f) * Maths.DegreesToRadians;
            AddCliff(far, new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * chance.Range(1500f, 1800f), chance);
        }
        AddLighthouse(far, Lighthouse);
        AddBuoys(far);
        return far;
    }

    /// <summary>Behind whoever looks towards the sun, so that both ways can be told apart at any speed.</summary>
    public static void BuildMoon()
    {
        var moon = new MeshBuilder().Sphere(Vector3.Zero, 210, 2).Build(HazeShader.Moon);
        ShowFar(HazeShader.Moon, moon, HazeShader.Of(Petrol, Color.Lerp(Mist, Flare, 0.3f), 0.6f), new Vector3(-520, 640, -3200));
    }

    // Two ranges with a gap between them, in which the moon stands.
    public static MeshBuilder FormMountains()
    {
        var chance = new Rng(31);
        var mesh = new MeshBuilder();
        for (int i = 0; i < 44; i++)
        {
            float share = i / 43f;
            float angle = (share < 0.5f ? 96 + share * 160 : 204 + (share - 0.5f) * 160) * Maths.DegreesToRadians;
            float nearGap = 1 - MathF.Abs(MathF.Abs(share - 0.5f) - 0.25f) * 3;
            float height = (140 + 420 * nearGap) * chance.Range(0.6f, 1.15f);
            float away = chance.Range(2500f, 3200f);
            mesh.Peak(new Vector3(MathF.Sin(angle) * away, 0, MathF.Cos(angle) * away), height, chance);
        }
        return mesh;
    }

    private static void AddRig(MeshBuilder mesh, Vector3 place, float scale, float turn)
    {
        mesh.At(place, Maths.Euler(0, turn, 0), scale).Paint(Steel);
        for (int side = 0; side < 4; side++)
        {
            var foot = new Vector3(side is 0 or 3 ? -30 : 30, -10, side < 2 ? -20 : 20);
            mesh.Cone(foot, foot with { Y = 60 }, 6, 5, 6);
        }
        mesh.Box(new(0, 64, 0), new(90, 12, 60));
        mesh.Box(new(-26, 80, 0), new(26, 22, 40)).Box(new(26, 78, 8), new(22, 16, 30));
        mesh.Lattice(new(4, 70, 0), new(4, 168, 0), 22, 5, 7, 2.4f);
        mesh.Lattice(new(30, 86, 0), new(84, 140, 0), 6, 2, 5, 1.8f);
        mesh.Paint(Lamp).Sphere(new(4, 170, 0), 2.4f, 0).Sphere(new(84, 142, 0), 2, 0);
        for (float x = -40; x <= 40; x += 16)
            mesh.Box(new(x, 64, -30), new(4, 1.6f, 0.6f)).Box(new(x, 64, 30), new(4, 1.6f, 0.6f));
    }

    private static void AddShip(MeshBuilder mesh, Vector3 place, float scale, float turn)
    {
        mesh.At(place, Maths.Euler(0, turn, 0), scale).Paint(Steel);
        mesh.Box(new(0, 6, 0), new(24, 18, 150)).Box(new(0, 30, -58), new(22, 32, 18)).Box(new(0, 50, -62), new(7, 14, 7));
        for (float z = -36; z < 70; z += 13)
            mesh.Box(new(0, 15 + 7, z), new(21, 14, 12));
        mesh.Paint(Lamp).Box(new(0, 40, -48.6f), new(16, 1.6f, 0.5f)).Sphere(new(0, 60, -62), 1.6f, 0);
    }

    private static void AddLighthouse(MeshBuilder mesh, Vector3 place)
    {
        mesh.At(place).Paint(Color.Lerp(Abyss, Petrol, 0.45f));
        mesh.Lathe(new(0, -8, 0), new(0, 26, 0), 7, new(0, 0), new(64, 0), new(52, 0.35f), new(30, 0.6f), new(18, 1), new(0, 1));
        mesh.Lathe(new(52, -8, 18), new(52, 12, 18), 5, new(0, 0), new(26, 0), new(14, 0.7f), new(0, 1));
        for (int band = 0; band < 5; band++)
            mesh.Paint(band % 2 == 0 ? Cream : Heather).Cone(new(0, 24 + band * 11, 0), new(0, 35 + band * 11, 0), 8 - band * 0.7f, 7.3f - band * 0.7f, 8);
        mesh.Paint(Steel).Cylinder(new(0, 79, 0), new(0, 81, 0), 7, 8).Cone(new(0, 93, 0), new(0, 100, 0), 5.6f, 0, 8);
        mesh.Paint(Lamp).Cylinder(new(0, 81, 0), new(0, 93, 0), 3.6f, 8);
    }

    private static void BuildBeacon(Vector3 place)
    {
        const float Length = 560;
        var beams = new MeshBuilder();
        for (int side = -1; side <= 1; side += 2)
            beams.Lathe(Vector3.Zero, new(0, 0, side * Length), 8, new(2, 0), new(10, 0.25f), new(34, 1));
        beams.Shade(static (at, _, _) => Color.White.WithAlpha(MathF.Pow(1 - MathF.Abs(at.Z) / Length, 1.4f)));
        Show("Beacon", beams.Build("Beacon"), new Material(SceneryShaders.Beacon)
            .With(Shaders.BaseColor, Flare.Lit(0.45f))
            .With(SceneryShaders.Turn, new Vector4(0, 1, 0, 0.06f)), place);
    }

    /// <summary>Lights on the water where the arena ends.</summary>
    private static void AddBuoys(MeshBuilder mesh)
    {
        const float Edge = 305;
        const int OnSide = 6;
        for (int i = 0; i < 4 * OnSide; i++)
        {
            float along = (i % OnSide * 2f / OnSide - 1) * Edge;
            var place = Vector3.Transform(new Vector3(along, 0, Edge), Maths.Euler(0, i / OnSide * 90, 0));
            mesh.At(place, Maths.Euler(0, i * 40, i % 3 * 4 - 4));
            mesh.Paint(Heather).Cone(new(0, -3, 0), new(0, 3.4f, 0), 4.4f, 3.6f, 6).Paint(Cream).Cone(new(0, 3.4f, 0), new(0, 10, 0), 1.6f, 0.7f, 5);
            mesh.Paint(Lamp).Sphere(new(0, 11, 0), 1.3f, 0);
        }
    }

    private static void AddCliff(MeshBuilder mesh, Vector3 place, Rng chance)
    {
        float height = chance.Range(60f, 210f);
        float width = chance.Range(90f, 170f);
        mesh.At(place, Maths.Euler(0, chance.Range(0f, 360f), 0)).Paint(Color.Lerp(Abyss, Petrol, 0.6f));
        mesh.Lathe(new(0, -10, 0), new(0, height, 0), 7, new(0, 0), new(width, 0), new(width * 0.7f, 0.45f), new(width * 0.62f, 0.8f), new(width * 0.3f, 1), new(0, 1));
    }

    private static void BuildWindmills(Rng chance)
    {
        var tower = new MeshBuilder().Paint(Color.Lerp(Petrol, Mist, 0.5f))
            .Cone(new(0, -8, 0), new(0, 118, 0), 3.4f, 1.9f, 6).Box(new(0, 118, 3), new(4.4f, 4.4f, 12))
            .Paint(Lamp).Sphere(new(0, 122, 6), 1.2f, 0)
            .Build("Windmill");
        var rotor = new MeshBuilder().Paint(Color.Lerp(Petrol, Mist, 0.7f))
            .Around(Vector3.UnitZ, 3, static blade => blade.Extrude([new(-1.6f, 0), new(1.6f, 0), new(2.4f, 12), new(0.5f, 54), new(-0.5f, 54)], 0.8f))
            .Build("Rotor");
        var walls = new Material(SceneryShaders.Still);
        for (int i = 0; i < 15; i++)
        {
            var place = new Vector3(480 + i % 5 * 150 + chance.Range(-14f, 14f), 0, 560 + i / 5 * 190 + chance.Range(-14f, 14f));
            float scale = chance.Range(1.1f, 1.3f);
            ShowFar("Windmill", tower, walls, place, scale);
            var axis = new Vector4(0, 0, 1, chance.Range(0.07f, 0.11f));
            ShowFar("Rotor", rotor, new Material(SceneryShaders.Turning).With(SceneryShaders.Turn, axis), place + new Vector3(0, 118, -4) * scale, scale);
        }
    }
}
