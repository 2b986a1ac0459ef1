using static Vorax.Content.Arenas.VolcanoColors;

namespace Vorax.Content.Arenas;

/// <summary>
/// A hollow deep under the crater, where a maw keeps its brain. No way leads there but a portal: one arrives before a ring of teeth, and
/// leaves through another one on the far side. It lies below the height at which falls end and in the thickest fog: whoever leads a
/// player there sees to both.
/// </summary>
internal static class Gullet
{
    /// <summary>Room for a brain and for what circles it.</summary>
    public static readonly Vector3 Middle = new(0, -500, 0);

    public static readonly Vector3 Arrival = Middle + new Vector3(0, 8, -112);
    public static readonly Vector3 WayBack = Middle + new Vector3(0, 8, 112);

    public const float Radius = 142;
    private const int HookPoints = 16;
    private const float HookDistance = 86;

    private static readonly Material Flesh = RockShader.Of(Color.Clear, Lava.Lit(0.07f).WithAlpha(0), 9, 0.35f);

    public static bool Holds(Vector3 place) => Vector3.DistanceSquared(place, Middle) < Radius * Radius;

    public static void Build()
    {
        var cave = new GameObject("Gullet") { Layer = Layers.Environment, Position = Middle };
        var mesh = FormCave();
        cave.Add<MeshRenderer>().Show(mesh, Flesh).CastsShadow = false;
        cave.Add<MeshCollider>().Mesh = mesh;
        cave.Add<MawBossEnvironment>();
        cave.Answers(Impacts.Stone);
        var light = cave.Add<Light>();
        light.Kind = LightKind.Glow;
        light.Color = Color.Lerp(Lava, Gold, 0.4f).Lit(1.6f);
        light.Range = Radius * 1.6f;
        cave.Enter();
        BuildRibs();
        BuildTeeth(Arrival);
        BuildTeeth(WayBack);
        HookPointTemplate.Hang(Lanterns());
    }

    // Folds run around it, and its inner side is the one to be seen.
    private static Mesh FormCave()
    {
        var ball = new MeshBuilder().Sphere(Vector3.Zero, Radius, 3);
        ball.Deform(static point =>
        {
            float fold = MathF.Sin(point.Z * 0.13f) * 0.5f + MathF.Sin(MathF.Atan2(point.Y, point.X) * 7 + point.Z * 0.02f) * 0.3f;
            return point * (1 + 0.09f * fold);
        });
        // Dark in its folds.
        ball.Shade(static (at, _, _) => Color.Lerp(Color.Lerp(Basalt, Lava, 0.16f), Soot, (at.Length() / Radius - 0.94f) * 8));
        var outside = ball.Build("Gullet");
        int[] inwards = [.. outside.Triangles];
        Array.Reverse(inwards);
        return new Mesh("Gullet", [.. outside.Vertices], inwards, [.. outside.Normals.ToArray().Select(Vector3.Negate)], [.. outside.Colors]);
    }

    // From the teeth on one side to those on the other, with fire in the veins between them.
    private static void BuildRibs()
    {
        const int Ribs = 9;
        const int Joints = 14;
        var ribs = new MeshBuilder();
        Span<Vector3> rib = stackalloc Vector3[Joints + 1];
        Span<Vector3> vein = stackalloc Vector3[Joints + 1];
        for (int i = 0; i < Ribs; i++)
        {
            for (int joint = 0; joint <= Joints; joint++)
            {
                float along = 12 + joint * 156f / Joints;
                rib[joint] = OnWall(i * 360f / Ribs, along, 0.9f);
                vein[joint] = OnWall((i + 0.5f) * 360 / Ribs + 7 * MathF.Sin(joint * 1.3f + i), along, 0.93f);
            }
            ribs.Paint(Color.Lerp(Basalt, Ash, 0.5f)).Tube(rib, 4.2f, 6);
            ribs.Paint(Color.Lerp(Lava, Gold, 0.25f).Lit(1.5f).WithAlpha(0)).Tube(vein, 1.3f, 4);
        }
        Scenery.ShowFar("Ribs", ribs.Build("Ribs"), Flesh, Middle);

        static Vector3 OnWall(float around, float along, float share) =>
            Vector3.Transform(new Vector3(0, MathF.Sin(along * Maths.DegreesToRadians), -MathF.Cos(along * Maths.DegreesToRadians)) * (Radius * share), Maths.Euler(0, 0, around));
    }

    private static void BuildTeeth(Vector3 place)
    {
        const int Teeth = 14;
        const float Ring = 21;
        var teeth = new MeshBuilder();
        for (int i = 0; i < Teeth; i++)
        {
            var outwards = Vector3.Transform(Vector3.UnitY, Maths.Euler(0, 0, i * 360f / Teeth));
            float reach = i % 2 == 0 ? 10 : 6;
            teeth.Paint(Color.Lerp(Ash, Gold, 0.3f)).Cone(outwards * Ring, outwards * (Ring - reach), 2.6f, 0.2f, 5);
        }
        teeth.Paint(Basalt).Torus(Vector3.Zero, Vector3.UnitZ, Ring + 1, 3.4f, 28, 6);
        Scenery.ShowFar("Teeth", teeth.Build("Teeth"), Flesh, place);
    }

    // Evenly about the middle.
    private static Vector3[] Lanterns()
    {
        const float GoldenAngle = 137.508f;
        return [.. Enumerable.Range(0, HookPoints).Select(static i =>
        {
            float height = 1 - (i + 0.5f) * 2 / HookPoints;
            return Middle + Compass.At(i * GoldenAngle, MathF.Sqrt(1 - height * height) * HookDistance, height * HookDistance);
        })];
    }
}
