/*
 * Sets up a floating obstacle: a small knot that can be shot and, about it, a wide net that
 * catches players. The meshes and the silk are made once and shared by the webs that Build sets
 * up. Reach ties the picture to the effect, for it gives the spokes their length and goes to
 * PlayerTouch as well, while the body about the knot keeps its own radius of 2.2.
 */
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A ball of threads that takes all speed from whoever flies into it. Its knot is the weak spot: one shot, and it is gone.</summary>
public static class WebTemplate
{
    private const float Reach = 9;
    private const int Threads = 8;

    public static readonly Template Template = new("Web", Build);

    internal static readonly EnemyKind Kind = new(1, Template, Hazards.StingingNetTemplate.Template);

    private static readonly EnemyLook Look = new(BuildKnot(), Electric);
    private static readonly Material Silk = new Material(Shaders.Unlit, "Silk").With(Shaders.BaseColor, Electric.Lit(1.3f));
    private static readonly Mesh Net = BuildNet();
    private static readonly Template Arrival = SpawnEffects.Make("Web Arrival", Electric, White);
    private static readonly Template Death = DeathEffects.Make("Web Death", Electric, Splinters(Hull, Plate, Electric), [Crumb(Plate)]);

    private static void Build(GameObject root)
    {
        var web = EnemyBody.AddTo<Web>(root, Look, radius: 2.2f);
        web.healthMax = 1;
        web.points = 50;
        web.shieldable = false;
        web.preventSpawnWaveCompletion = false;
        web.spawnEffectPrefab = Arrival;
        web.deathEffectPrefab = Death;
        // Needs the living part, so EnemyBody.AddTo has to run first. The net is a mere picture;
        // what it does to players comes from PlayerTouch below.
        new GameObject("Net", root.Find(EnemyBody.Living)).Add<MeshRenderer>().Show(Net, Silk);
        PlayerTouch.AddTo(root, Reach);
    }

    private static Mesh BuildKnot() => new MeshBuilder()
        .Paint(Hull).Crystal(new(0, -1.5f, 0), new(0, 1.5f, 0), 1.1f, 6)
        .Paint(Shining(Electric)).Torus(Vector3.Zero, Vector3.UnitY, 1.15f, 0.14f, 8, 4)
        .Build("Web knot");

    // Three nets through each other: a web from every side.
    private static Mesh BuildNet()
    {
        var net = new MeshBuilder();
        // Each turn adds 8 spokes and 4 rings of 8 threads in two halves, 8 + 64 = 72 cylinders,
        // so the whole net has 216. Three sides to each keep that cheap.
        foreach (var turn in (ReadOnlySpan<Quaternion>)[Quaternion.Identity, Maths.Euler(90, 0, 0), Maths.Euler(0, 90, 0)])
        {
            net.At(Vector3.Zero, turn);
            for (int i = 0; i < Threads; i++)
                net.Cylinder(Vector3.Zero, Way(i) * Reach, 0.05f, 3);
            for (int ring = 1; ring <= 4; ring++)
            {
                // Threads hang through between the spokes.
                for (int i = 0; i < Threads; i++)
                {
                    // The rings lie at about 2.1, 4.3, 6.4 and 8.6; dividing by 4.2 and not by 4
                    // lets the spokes stick out past the last one.
                    float away = Reach * ring / 4.2f;
                    // Two neighbouring spokes add up to a length of about 1.85, so the middle of a
                    // thread lies at 0.79 of the ring's radius. A straight thread would have it at
                    // 0.92.
                    var sag = (Way(i) + Way(i + 1)) * (away * 0.43f);
                    net.Cylinder(Way(i) * away, sag, 0.045f, 3).Cylinder(sag, Way(i + 1) * away, 0.045f, 3);
                }
            }
        }
        return net.Build("Web");

        static Vector3 Way(int i)
        {
            // Way(Threads) is a full turn and meets Way(0) again, so the last thread closes its
            // ring without a special case.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Threads);
            return new Vector3(cos, sin, 0);
        }
    }
}
