using static Vorax.Content.Arenas.Scenery;
using static Vorax.Content.Arenas.VolcanoColors;

namespace Vorax.Content.Arenas;

/// <summary>The lake of lava, the wall of the crater around it, and through the breach in the wall a mountain that still burns.</summary>
internal static class VolcanoHorizon
{
    private const float Edge = 3600;

    /// <summary>Degrees to each side of the z axis in which the wall is broken.</summary>
    private const float Breach = 27;

    public static readonly Material Lake = LavaShader.OfLake(Lava.Lit(1.15f), Gold.Lit(1.7f));

    private static readonly Vector3 Cone = new(60, 0, 2300);

    /// <summary>In parts, so that the loading picture keeps moving.</summary>
    public static IEnumerable<float> Build()
    {
        var lake = new MeshBuilder().Paint(Color.Lerp(Soot, Basalt, 0.5f))
            .Face(new(-Edge, 0, -Edge), new(-Edge, 0, Edge), new(Edge, 0, Edge), new(Edge, 0, -Edge)).Build("Lava");
        ShowFar("Lava", lake, Lake);
        yield return 0.2f;
        var wall = FormWall(486);
        yield return 0.6f;
        ShowAround("Crater", wall.Drop(TurnedAwayFrom(Reachable)).Build("Crater"), VolcanoForms.Stone);
        BuildFalls();
    }

    // Three rings of columns as thick as towers, each higher than the one before it.
    /// <param name="away">From the middle to the first ring.</param>
    public static MeshBuilder FormWall(float away)
    {
        var mesh = new MeshBuilder();
        const int OnRing = 58;
        var chance = new Rng(23);
        for (int ring = 0; ring < 3; ring++)
        {
            for (int i = 0; i < OnRing; i++)
            {
                float degrees = (i + ring * 0.5f) * 360f / OnRing;
                float fromBreach = MathF.Abs(Maths.DeltaAngle(0, degrees));
                float height = (70 + ring * 95 + 90 * Noise.Perlin(i * 0.35f + 3, ring + 5)) * chance.Range(0.8f, 1.15f);
                height *= Maths.SmoothStep(0.12f, 1, (fromBreach - Breach + 12) / 34);
                var foot = Compass.At(degrees, away + ring * 54, -10);
                mesh.Paint(Basalt.Lit(chance.Range(0.7f, 1.1f))).Prism(foot, foot + new Vector3(0, height + 10, 0), 33);
            }
        }
        AddCone(mesh);
        return mesh;
    }

    private static void AddCone(MeshBuilder mesh)
    {
        var chance = new Rng(6);
        mesh.Paint(Basalt.Lit(0.7f)).At(Cone);
        mesh.Rock([new(0, -20, 0), new(0, 160, 0), new(0, 380, 0), new(0, 560, 0), new(0, 520, 0)], [900, 540, 260, 120, 60], 13, chance, 0.08f);
        mesh.At(Vector3.Zero);
    }

    // Where the wall leaks: one broad stream in the east, a pair in the west, thin ones in the south.
    private static void BuildFalls()
    {
        var material = LavaShader.OfFall(Lava.Lit(1.3f), Gold.Lit(2.2f));
        (float Degrees, float Height, float Width)[] falls = [(52, 150, 24), (92, 215, 58), (152, 130, 18), (206, 150, 16), (262, 175, 30), (279, 210, 30), (318, 120, 20)];
        foreach (var (degrees, height, width) in falls)
        {
            // Over the edge, then straight down.
            Show(width, Compass.At(degrees, 448), degrees, new(0, height, 44), new(0, height + 1, 6), new(0, height - 14, -4), new(0, height * 0.5f, -8), new(0, -2, -11));
        }
        // A thread of fire down the face of the organ.
        Show(
            26, VolcanoLayout.Organ, VolcanoLayout.OrganTurn, new(0, 250, -30), new(0, 251, -56), new(0, 236, -63), new(0, 120, -66), new(0, -2, -70));

        // Wider at its foot.
        void Show(float width, Vector3 foot, float turn, params ReadOnlySpan<Vector3> path)
        {
            var mesh = new MeshBuilder();
            for (int i = 1; i < path.Length; i++)
            {
                float before = width * (0.42f + 0.05f * i);
                float now = width * (0.47f + 0.05f * i);
                mesh.Face(
                    [path[i - 1] + new Vector3(before, 0, 0), path[i] + new Vector3(now, 0, 0), path[i] - new Vector3(now, 0, 0), path[i - 1] - new Vector3(before, 0, 0)],
                    [new(1, 0), new(1, 0), new(0, 0), new(0, 0)]);
            }
            Scenery.Show("Lava fall", mesh.Build("Lava fall"), material, foot, turn).Get<MeshRenderer>()!.CastsShadow = false;
        }
    }
}
