using static Vorax.Content.Arenas.IceColors;

namespace Vorax.Content.Arenas;

/// <summary>Lamps on a real chain: it hangs as it must, and swings until it is at rest.</summary>
internal static class LampChain
{
    private const int Lamps = 11;

    /// <summary>A little flatter than the chain would need to be straight: so it sags.</summary>
    private const float Height = 0.885f;

    private const float HalfLink = 1.41f;

    private static readonly Mesh Lamp = new MeshBuilder()
        .Paint(Gneiss).Beam(new(-HalfLink, 0, 0), new(HalfLink, 0, 0), 0.12f)
        .Paint(Rose.Lit(2.2f).WithAlpha(0)).Crystal(new(0, -1.1f, 0), new(0, 0, 0), 0.26f, 6)
        .Build("Lamp");

    private static readonly Template Link = new("Lamp", static root =>
    {
        root.LocalScale = new Vector3(1, Height, 1);
        var body = root.Add<Body>();
        body.Drag = body.SpinDrag = 0.6f;
        root.Add<BallJoint>().Anchor = new Vector3(-HalfLink, 0, 0);
        root.Add<MeshRenderer>().Show(Lamp, new Material(SceneryShaders.Still));
    });

    /// <param name="left">Seen by who looks along the z axis.</param>
    public static void Build(Vector3 left, Vector3 right)
    {
        var chain = new GameObject("Lamp chain");
        var rope = chain.Add<GrappleRope>();
        rope.leftHandle = Handle(left);
        rope.rightHandle = Handle(right);
        rope.jointPrefab = Link;
        rope.numJoints = Lamps;
        chain.Enter();

        GameObject Handle(Vector3 place)
        {
            var handle = new GameObject("Handle", chain) { LocalPosition = place };
            handle.Add<Body>().Kinematic = true;
            handle.Add<BallJoint>();
            return handle;
        }
    }
}
