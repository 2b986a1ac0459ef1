using System.Numerics;
using Vorax.Engine;
using static Vorax.Content.Arenas.ElectroColors;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>The field goes on: lines of pylons that march into the rain, cooling towers, and the floor under all of it.</summary>
internal static class ElectroHorizon
{
    private const float Edge = 4000;

    /// <summary>In parts, so that the loading picture keeps moving.</summary>
    public static IEnumerable<float> Build()
    {
        var floor = new MeshBuilder().Paint(Color.Lerp(Pitch, Slate, 0.45f))
            .Face(new(-Edge, 0, -Edge), new(-Edge, 0, Edge), new(Edge, 0, Edge), new(Edge, 0, -Edge)).Build("Charged floor");
        ShowFar("Charged floor", floor, ChargedFloorShader.Of(Volt));
        yield return 0.1f;
        BuildLines();
        yield return 0.6f;
        var far = new MeshBuilder();
        AddCoolingTowers(far);
        ShowAround("Cooling towers", far.Drop(TurnedAwayFrom(Reachable)).Build("Cooling towers"), new Material(SceneryShaders.Still));
    }

    // Four lines that leave the arena, one towards each corner of the sky.
    private static void BuildLines()
    {
        const int Pylons = 6;
        const float Apart = 250;
        var one = new MeshBuilder();
        ElectroForms.AddPylon(one);
        var pylon = one.Build("Far pylon");
        var steel = new Material(SceneryShaders.Still);
        for (int line = 0; line < 4; line++)
        {
            float degrees = 26 + line * 90;
            var turn = Maths.Euler(0, degrees, 0);
            var cables = new MeshBuilder();
            for (int i = 0; i < Pylons; i++)
            {
                float away = 520 + i * Apart;
                var made = Show("Far pylon", pylon, steel, Compass.At(degrees, away), degrees);
                made.LocalScale = new Vector3(1.5f);
                made.Get<MeshRenderer>()!.CastsShadow = false;
                if (i > 0)
                    ElectroForms.AddCables(cables.At(Vector3.Zero, turn, 1.5f), new(0, 0, (away - Apart) / 1.5f), new(0, 0, away / 1.5f));
            }
            ShowFar("Far cables", cables.Build("Far cables"), steel);
        }
    }

    private static void AddCoolingTowers(MeshBuilder mesh)
    {
        var chance = new Rng(17);
        for (int i = 0; i < 14; i++)
        {
            float height = chance.Range(170f, 260f);
            mesh.At(Compass.At(i * 26 + chance.Range(-8f, 8f), chance.Range(900f, 1700f))).Paint(Color.Lerp(Pitch, Slate, 0.8f));
            float radius = height * 0.42f;
            mesh.Lathe(new(0, -5, 0), new(0, height, 0), 14, new(0, 0), new(radius, 0), new(radius * 0.76f, 0.35f), new(radius * 0.62f, 0.75f), new(radius * 0.68f, 1), new(radius * 0.5f, 0.97f), new(0, 0.9f));
            mesh.Paint(Volt.Lit(1.6f).WithAlpha(0)).Torus(new(0, height, 0), Vector3.UnitY, radius * 0.68f, 1.6f, 14, 3);
        }
        mesh.At(Vector3.Zero);
    }
}
