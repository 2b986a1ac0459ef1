namespace Vorax.Content.Hazards;

/// <summary>A pair of gates in the colours of each other's places: in at one, out at the other, as fast as before.</summary>
public static class TeleporterTemplate
{
    private const float Radius = 11;

    /// <summary>One comes out before the other gate, not in it.</summary>
    private static readonly Vector3 Ahead = new(0, 0, 8);

    private static readonly Shader VeilShader = new("Teleporter")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec2 at = p.local.xy;
                float away = length(at) / 11.0;
                float swirl = sin(atan(at.y, at.x) * 5.0 + away * 9.0 - _GameTime * 2.2) * 0.5 + 0.5;
                s.emission = _BaseColor.rgb * (0.15 + 0.8 * swirl * swirl) * (0.25 + away * away);
                s.fog = 0.3;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Material Metal = new(Shaders.Lit, "Teleporter");
    private static readonly Mesh Frame = BuildFrame();
    private static readonly Mesh Veil = new MeshBuilder().Lathe(new(0, 0, -0.01f), new(0, 0, 0.01f), 28, new(0, 0.5f), new(Radius, 0.5f)).Build("Teleporter");

    /// <summary>Two gates that lead to each other, each looking away from where one comes out of it.</summary>
    /// <param name="here">Of the first, in the world.</param>
    /// <param name="there">Of the second.</param>
    /// <param name="color">Pairs have colours of their own.</param>
    /// <param name="hereTurn">Degrees about the upright axis.</param>
    /// <param name="thereTurn">Of the second.</param>
    public static Template Pair(Vector3 here, Vector3 there, Color color, float hereTurn = 0, float thereTurn = 0) => new("Teleporters", root =>
    {
        var first = AddGate(root, here, hereTurn, color);
        var second = AddGate(root, there, thereTurn, color);
        first.portalExitTransform = AddExit(second);
        second.portalExitTransform = AddExit(first);
    });

    private static GameObject AddExit(Portal gate) => new("Exit", gate.Object) { LocalPosition = Ahead };

    private static Portal AddGate(GameObject root, Vector3 place, float turn, Color color)
    {
        var gate = new GameObject("Gate", root) { Layer = Layers.Trigger };
        gate.SetLocalPose(place, Maths.Euler(0, turn, 0));
        gate.Add<MeshRenderer>().Show(Frame, Metal);
        new GameObject("Veil", gate).Add<MeshRenderer>().Show(Veil, new Material(VeilShader).With(Shaders.BaseColor, color.Lit(2)));
        Halo.AddTo(gate, Halo.Of(color.Lit(0.9f), 44, 0.02f, isBehind: true, reach: 180));
        var opening = gate.Add<BoxCollider>();
        opening.Size = new Vector3(Radius * 1.5f, Radius * 1.5f, 2.5f);
        opening.IsTrigger = true;
        var portal = gate.Add<Portal>();
        portal.portalLayerMask = Layers.Mask(Layers.Player);
        gate.Add<Rush>();
        return portal;
    }

    private static Mesh BuildFrame()
    {
        var frame = new MeshBuilder().Paint(PlayerColors.Metal).Torus(Vector3.Zero, Vector3.UnitZ, Radius + 0.7f, 0.9f, 12, 4);
        frame.Around(Vector3.UnitZ, 6, static horn => horn.Paint(PlayerColors.Trim).Crystal(new(0, Radius, 0), new(0, Radius + 5, 0), 1, 4, 0.3f));
        return frame.Build("Teleporter frame");
    }

    /// <summary>Heard where he comes out.</summary>
    private sealed class Rush : Component
    {
        protected override void OnTriggerEnter(Collider mine, Collider other)
        {
            if (other.Body?.Get<GrapplePlayer>() is { } player && other.Object == player.Object)
                World.Sound.Post("Environment_Teleport", player.Object);
        }
    }
}
