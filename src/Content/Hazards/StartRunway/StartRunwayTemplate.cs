using Vorax.Content.Arenas;

namespace Vorax.Content.Hazards;

/// <summary>
/// Two rails with a lantern at the end of each. Whoever hooks both and pulls fills the rails with light, and is flung out. Put it where
/// the player of a level begins.
/// </summary>
internal static class StartRunwayTemplate
{
    private const float Length = 50;
    private const float HalfWidth = 5;
    private const float ExitSpeed = 100;
    private const int Arches = 5;

    private static readonly Material Metal = new(Shaders.Lit, "Start runway");
    private static readonly Material Light = new Material(Shaders.Unlit) { Color = HookColors.Zip.Lit(4) };
    private static readonly Mesh Frame = BuildFrame();
    private static readonly Mesh Strip = new MeshBuilder().Box(new(0, 0, 0.5f), new(0.35f, 0.12f, 1)).Build("Runway light");

    public static readonly Template Template = new("Start runway", root =>
    {
        root.Add<MeshRenderer>().Show(Frame, Metal);
        var runway = root.Add<StartRunway>();
        runway.exitVelocity = ExitSpeed;
        // Ever faster, and as fast at the end as he is flung out: no jerk.
        runway.launchCurve = new Curve(new CurveKey(0, 0), new CurveKey(1, 1, 2, 2));
        runway.startPosition = new GameObject("Start", root);
        runway.endPosition = new GameObject("End", root) { LocalPosition = new(0, 0, Length) };
        runway.endPosition.LocalRotation = Maths.Euler(-8, 0, 0);
        (runway.hookPointLeft, runway.ropeTensionFillLeft) = AddSide(root, -1);
        (runway.hookPointRight, runway.ropeTensionFillRight) = AddSide(root, 1);
    });

    /// <summary>A rail that fills with light.</summary>
    private sealed class RailLight : Component, IFillElement
    {
        public float fill
        {
            get => Object.LocalScale.Z / Length;
            set => Object.LocalScale = new Vector3(1, 1, Math.Max(value, 0.01f) * Length);
        }
    }

    private static (HookPoint Point, IFillElement Fill) AddSide(GameObject root, int side)
    {
        var lantern = HookPointTemplate.Template.Build();
        lantern.SetParent(root);
        lantern.LocalPosition = new(side * (HalfWidth + 3), 5, Length - 2);
        var strip = new GameObject("Light", root) { LocalPosition = new(side * HalfWidth, -2.1f, 0) };
        strip.Add<MeshRenderer>().Show(Strip, Light);
        var fill = strip.Add<RailLight>();
        fill.fill = 0;
        return (lantern.Get<HookPoint>()!, fill);
    }

    private static Mesh BuildFrame()
    {
        var frame = new MeshBuilder();
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            frame.Paint(PlayerColors.Metal).Lattice(new(side * HalfWidth, -3, -3), new(side * HalfWidth, -3, Length + 2), 1.4f, 1.4f, 16, 0.22f)
                .Paint(PlayerColors.Trim).Beam(new(side * HalfWidth, -2.2f, 0), new(side * HalfWidth, -2.2f, Length), 0.4f)
                .Paint(PlayerColors.Metal).Beam(new(side * HalfWidth, -2.6f, Length - 2), new(side * (HalfWidth + 3), 2.5f, Length - 2), 0.5f);
        }
        // Open above: the ropes go through there.
        for (int i = 0; i < Arches; i++)
        {
            float z = Length * i / (Arches - 1);
            frame.Paint(PlayerColors.Metal).Tube([new(-HalfWidth, -3, z), new(-HalfWidth * 0.6f, -5, z), new(HalfWidth * 0.6f, -5, z), new(HalfWidth, -3, z)], 0.35f, 5);
        }
        return frame.Build("Start runway");
    }
}
