namespace Vorax.Content.Online;

/// <summary>Rings of light that events begin at, and that races lead through.</summary>
internal static class EventRings
{
    private const float Thickness = 0.75f;
    private const int Arrows = 16;

    // Within the ring for whoever aims at it, over it for all others.
    private const float LabelNear = EventRing.Radius * 0.5f;
    private const float LabelAbove = 2;

    /// <summary>Metres, more than from any ring to the next.</summary>
    private const float FarthestPointer = 600;

    private static readonly Shader LightShader = new("Event ring")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        IsLit = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                // Light runs round it and inwards, the way that one flies.
                float run = fract(p.color.a * 2.0 - _GameTime * 0.7);
                s.emission = _BaseColor.rgb * (0.55 + 1.1 * run * run * run);
                s.fog = 0.12;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Material Light = new(LightShader);
    private static readonly Mesh Hoop = BuildHoop();

    /// <param name="parent">What the ring belongs to.</param>
    /// <param name="facing">The way through it.</param>
    public static Waypoint Add(GameObject parent, Vector3 place, Quaternion facing, Color color, float scale = 1)
    {
        var root = new GameObject("Ring", parent) { LocalPosition = place, LocalRotation = facing, LocalScale = new Vector3(scale) };
        var ring = root.Add<Waypoint>();
        ring.renderParent = new GameObject("Look", root);
        ring.ringRenderer = ring.renderParent.Add<MeshRenderer>().Show(Hoop, Light);
        var label = SkyLabel.Add(ring.renderParent, color, LabelNear * scale, EventRing.Radius * scale + LabelAbove);
        (ring.ringTitleText, ring.ringPositionText) = (label.Title, label.Line);
        ring.color = color.Lit(2.4f);
        ring.mark = AddMark(root);
        return ring;
    }

    private static PointOfInterest AddMark(GameObject ring)
    {
        var mark = new GameObject("Mark", ring).Add<PointOfInterest>();
        mark.type = PointOfInterest.PointOfInterestType.Pickup;
        (mark.isGoal, mark.maxScaleDistance) = (true, FarthestPointer);
        mark.Object.SetActive(false);
        return mark;
    }

    // The opacity tells the shader where the light comes first.
    private static Mesh BuildHoop()
    {
        var hoop = new MeshBuilder().Paint(Color.White.WithAlpha(0)).Torus(Vector3.Zero, Vector3.UnitZ, EventRing.Radius, Thickness, 64, 6);
        for (int i = 0; i < Arrows; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Arrows);
            var edge = new Vector3(sin, cos, 0) * (EventRing.Radius - 1.4f);
            hoop.Paint(Color.White.WithAlpha(0.25f + 0.25f * (i % 2))).Cone(edge - new Vector3(0, 0, 2.2f), edge + new Vector3(0, 0, 2.6f), 0.9f, 0.05f, 4);
        }
        return hoop.Build("Event ring");
    }
}
