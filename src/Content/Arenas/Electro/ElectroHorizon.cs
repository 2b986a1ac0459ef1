using static Vorax.Content.Arenas.ElectroColors;
using static Vorax.Content.Arenas.ElectroLayout;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>The field goes on: lines of pylons that march into the rain, works on all sides, none like the other, and the floor under all of it.</summary>
internal static class ElectroHorizon
{
    private const float Edge = 4000;

    // From below the start to the foot of the spire.
    private const float GorgeHalf = 30;
    private const float GorgeFrom = -250;
    private const float GorgeTo = 1160;

    /// <summary>The lines that leave the arena, in degrees.</summary>
    private static readonly float[] Lines = [26, 206, 296];

    private const float FarScale = 1.5f;

    public static readonly Vector3 Spire = new(-40, 0, 1350);

    private static readonly Color Lamp = Volt.Lit(1.6f).WithAlpha(0);

    /// <summary>In parts, so that the loading picture keeps moving.</summary>
    public static IEnumerable<float> Build()
    {
        ShowFar(ChargedFloorShader.Floor, FormFloor().Build(ChargedFloorShader.Floor), ChargedFloorShader.Of(Volt));
        ShowFar("Gorge", ElectroForms.Gorge(GorgeHalf, GorgeFrom, GorgeTo, depth: 70).Build("Gorge"), GorgeShader.Of(Volt));
        yield return 0.1f;
        BuildLines();
        yield return 0.6f;
        ShowAround("Power works", FormWorks().Drop(TurnedAwayFrom(Reachable)).Build("Power works"), new Material(SceneryShaders.Still));
    }

    // Open where the gorge is.
    private static MeshBuilder FormFloor()
    {
        var floor = new MeshBuilder().Paint(Color.Lerp(Pitch, Slate, 0.45f));
        Add(-Edge, -GorgeHalf, -Edge, Edge);
        Add(GorgeHalf, Edge, -Edge, Edge);
        Add(-GorgeHalf, GorgeHalf, -Edge, GorgeFrom);
        Add(-GorgeHalf, GorgeHalf, GorgeTo, Edge);
        return floor;

        void Add(float left, float right, float near, float far) =>
            floor.Face(new(left, 0, near), new(left, 0, far), new(right, 0, far), new(right, 0, near));
    }

    public static MeshBuilder FormWorks()
    {
        var far = new MeshBuilder();
        AddCoolingTowers(far);
        AddSpire(far);
        AddWorks(far);
        AddDishes(far);
        return far;
    }

    // Towards the corners of the sky. The wires of the arena go on, and the giant is the end of a line.
    private static void BuildLines()
    {
        const int Pylons = 6;
        const float Apart = 250;
        const float First = 520;
        const float FirstOfWires = -475;
        var one = new MeshBuilder();
        ElectroForms.AddPylon(one);
        var pylon = one.Build("Far pylon");
        foreach (float degrees in Lines)
            BuildLine(Vector3.Zero, degrees, First);
        BuildLine(new(PylonColumn, 0, 0), 180, -FirstOfWires);
        var ends = new MeshBuilder();
        ElectroForms.AddCables(ends, new(PylonColumn, 0, FirstOfWires), new(PylonColumn, 0, PylonRows[0]));
        ElectroForms.AddCables(ends.At(Giant, Maths.Euler(0, 270, 0), GiantScale), Vector3.Zero, new(0, 0, (Giant.X - Compass.At(Lines[^1], First).X) / GiantScale));
        ShowFar("Last cables", ends.Build("Last cables"), new Material(SceneryShaders.Still));

        void BuildLine(Vector3 from, float degrees, float first)
        {
            var turn = Maths.Euler(0, degrees, 0);
            var steel = new Material(SceneryShaders.Still);
            var cables = new MeshBuilder();
            for (int i = 0; i < Pylons; i++)
            {
                float away = first + i * Apart;
                var made = Show("Far pylon", pylon, steel, from + Compass.At(degrees, away), degrees);
                made.LocalScale = new Vector3(FarScale);
                made.Get<MeshRenderer>()!.CastsShadow = false;
                if (i > 0)
                    ElectroForms.AddCables(cables.At(from, turn, FarScale), new(0, 0, (away - Apart) / FarScale), new(0, 0, away / FarScale));
            }
            ShowFar("Far cables", cables.Build("Far cables"), steel);
        }
    }

    // In the east, a whole row of them.
    private static void AddCoolingTowers(MeshBuilder mesh)
    {
        var chance = new Rng(17);
        for (int i = 0; i < 7; i++)
        {
            float height = chance.Range(210f, 290f);
            mesh.At(Compass.At(62 + i * 10, 1150 + i % 2 * 330)).Paint(Color.Lerp(Pitch, Slate, 0.8f));
            float radius = height * 0.42f;
            mesh.Lathe(new(0, -5, 0), new(0, height, 0), 14, new(0, 0), new(radius, 0), new(radius * 0.76f, 0.35f), new(radius * 0.62f, 0.75f), new(radius * 0.68f, 1), new(radius * 0.5f, 0.97f), new(0, 0.9f));
            mesh.Paint(Lamp).Torus(new(0, height, 0), Vector3.UnitY, radius * 0.68f, 1.6f, 14, 3);
        }
        mesh.At(Vector3.Zero);
    }

    // Ahead of the start: what all lightning strikes.
    private static void AddSpire(MeshBuilder mesh)
    {
        mesh.At(Spire).Paint(Color.Lerp(Pitch, Slate, 0.55f));
        mesh.Lathe(new(0, -5, 0), new(0, 470, 0), 6, new(0, 0), new(210, 0), new(120, 0.12f), new(92, 0.13f), new(50, 0.5f), new(60, 0.52f), new(24, 0.56f), new(8, 1), new(0, 1));
        mesh.Paint(Copper.Lit(0.9f)).Torus(new(0, 250, 0), Vector3.UnitY, 78, 13, 18, 5).Torus(new(0, 345, 0), Vector3.UnitY, 44, 9, 16, 5);
        mesh.Paint(Lamp).Torus(new(0, 262, 0), Vector3.UnitY, 78, 2, 18, 3).Torus(new(0, 353, 0), Vector3.UnitY, 44, 1.6f, 16, 3).Sphere(new(0, 474, 0), 12, 1);
        for (int i = 0; i < 6; i++)
            mesh.Paint(Lamp.Lit(0.6f)).Beam(Compass.At(i * 60 + 30, 100, 60), Compass.At(i * 60 + 30, 58, 225), 2.4f);
        mesh.At(Vector3.Zero);
    }

    // In the west: halls under chimneys.
    private static void AddWorks(MeshBuilder mesh)
    {
        var chance = new Rng(29);
        for (int i = 0; i < 9; i++)
        {
            mesh.At(Compass.At(246 + i * 7, chance.Range(880f, 1080f)), Maths.Euler(0, chance.Range(-12f, 12f), 0));
            float tall = chance.Range(60f, 110f);
            mesh.Paint(Color.Lerp(Pitch, Slate, chance.Range(0.5f, 0.9f))).Box(new(0, tall / 2, 0), new(110, tall, 80));
            mesh.Paint(Lamp.Lit(0.45f)).Box(new(0, tall * 0.6f, 0), new(96, 4, 80.6f)).Box(new(0, tall * 0.6f, 0), new(110.6f, 4, 66));
            if (i % 2 == 1)
                continue;
            float high = chance.Range(260f, 380f);
            mesh.Paint(Color.Lerp(Slate, Copper, 0.35f)).Cone(new(30, 0, 0), new(30, high, 0), 17, 10, 9);
            for (int band = 1; band < 4; band++)
                mesh.Paint(Lamp.Lit(0.7f)).Cylinder(new(30, high - band * 26, 0), new(30, high - band * 26 + 4, 0), 11.6f + band * 0.5f, 9);
        }
        mesh.At(Vector3.Zero);
    }

    // Behind the start: dishes that listen to the storm.
    private static void AddDishes(MeshBuilder mesh)
    {
        for (int i = 0; i < 3; i++)
        {
            var foot = Compass.At(166 + i * 15, 980 + i % 2 * 160);
            mesh.At(foot).Paint(Color.Lerp(Pitch, Slate, 0.8f)).Cone(new(0, -4, 0), new(0, 130, 0), 34, 14, 8);
            mesh.At(foot + new Vector3(0, 150, 0), Maths.Euler(-38, 200 + i * 55, 0)).Paint(Color.Lerp(Slate, Storm, 0.45f));
            mesh.Lathe(new(0, 0, -10), new(0, 0, 60), 14, new(0, 0), new(70, 0.42f), new(118, 1), new(112, 1), new(66, 0.5f), new(0, 0.14f));
            mesh.Paint(Copper).Beam(new(0, 0, 0), new(0, 0, 92), 4).Paint(Lamp).Sphere(new(0, 0, 96), 6, 1);
        }
        mesh.At(Vector3.Zero);
    }
}
