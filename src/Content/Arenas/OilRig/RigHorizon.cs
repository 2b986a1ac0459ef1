using System.Numerics;
using Vorax.Engine;
using static Vorax.Content.Arenas.RigColors;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>What stands far out at sea, layer behind layer in the haze: other rigs, a field of windmills, ships, cliffs.</summary>
internal static class RigHorizon
{
    private static readonly Color Steel = Color.Lerp(Abyss, Petrol, 0.35f);
    private static readonly Color Lamp = Flare.Lit(4).WithAlpha(0);

    public static void Build()
    {
        var far = new MeshBuilder();
        var chance = new Rng(12);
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
        ShowFar("Horizon", far.At(Vector3.Zero).Build("Horizon"), new Material(SceneryShaders.Still));
        BuildWindmills(chance);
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
