namespace Vorax.Content.Hazards;

/// <summary>A ring of light that throws whoever flies through it on along its own axis, fast enough for the next lantern but one.</summary>
public static class BoostRingTemplate
{
    private const float Radius = 9;

    /// <summary>60 metres a second more for a body of 50 kilogrammes.</summary>
    private const float Push = 3000;

    private static readonly Shader LightShader = new("Boost ring")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        IsLit = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                // Light runs the way that one is pushed.
                float run = fract(p.color.a * 3.0 - _GameTime * 1.6);
                s.emission = _BaseColor.rgb * (0.25 + 1.4 * run * run);
                s.fog = 0.2;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Material Metal = new(Shaders.Lit, "Boost ring frame");
    private static readonly Material Light = new Material(LightShader).With(Shaders.BaseColor, HookColors.Zip.Lit(3.4f));
    private static readonly Material Glow = Halo.Of(HookColors.Zip.Lit(0.9f), 34, 0.02f, isBehind: true, reach: 160);
    private static readonly Mesh Frame = BuildFrame();
    private static readonly Mesh Arrows = BuildArrows();

    /// <summary>Pushes the way that it looks.</summary>
    public static readonly Template Template = new("Boost ring", root =>
    {
        root.Layer = Layers.Trigger;
        root.Add<MeshRenderer>().Show(Frame, Metal);
        new GameObject("Light", root).Add<MeshRenderer>().Show(Arrows, Light);
        Halo.AddTo(root, Glow);
        // As deep as somebody flies between two steps of the physics.
        var gate = root.Add<BoxCollider>();
        gate.Size = new Vector3(Radius * 1.5f, Radius * 1.5f, 3);
        gate.IsTrigger = true;
        var ring = root.Add<Accelerator>();
        ring.layerMask = Layers.Mask(Layers.Player);
        ring.accelerationForce = Push;
    });

    private static Mesh BuildFrame()
    {
        var frame = new MeshBuilder().Paint(PlayerColors.Metal).Torus(Vector3.Zero, Vector3.UnitZ, Radius + 0.8f, 0.7f, 24, 5);
        frame.Around(Vector3.UnitZ, 3, static wing => wing.Paint(PlayerColors.Trim).Cone(new(0, Radius, -1), new(0, Radius + 5, -4), 1, 0.1f, 4));
        return frame.Build("Boost ring");
    }

    // Three hoops, one behind the other; the opacity tells the shader which comes first.
    private static Mesh BuildArrows()
    {
        var arrows = new MeshBuilder();
        for (int i = 0; i < 3; i++)
            arrows.Paint(Color.White.WithAlpha(i / 9f)).Torus(new(0, 0, i * 2.6f - 2.6f), Vector3.UnitZ, Radius - i * 0.9f, 0.28f, 24, 4);
        return arrows.Build("Boost arrows");
    }
}
