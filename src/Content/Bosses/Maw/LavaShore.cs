namespace Vorax.Content.Bosses;

/// <summary>Lava boils about a limb of the maw wherever that breaks through it: one sees that it stands in there.</summary>
internal sealed class LavaShore : Component
{
    /// <summary>Above the lake, or both would flicker.</summary>
    private const float Height = 0.4f;

    private static readonly Material Glow = new Material(MawShaders.Shore).With(Shaders.BaseColor, EnemyPalette.Amber.Lit(2.2f));

    private static readonly Mesh AroundLimb = Ring(TentacleForms.RadiusAt(0) * 0.8f, TentacleForms.RadiusAt(0) * 1.9f, 24);

    private TentacleMovementController limb = null!;
    private MeshRenderer ring = null!;

    /// <summary>Around a tentacle.</summary>
    public static void AddTo(GameObject tentacle)
    {
        var shore = new GameObject("Shore", tentacle).Add<LavaShore>();
        shore.limb = tentacle.Get<TentacleMovementController>()!;
        shore.ring = shore.Object.Add<MeshRenderer>().Show(AroundLimb, Glow);
    }

    /// <summary>Around what always stands in the lake.</summary>
    public static GameObject AddTo(GameObject root, float radius, float width)
    {
        var shore = new GameObject("Shore", root) { LocalPosition = new(0, Height, 0) };
        shore.Add<MeshRenderer>().Show(Ring(radius, radius + width, 48), Glow);
        return shore;
    }

    // It is drawn once before it first looks where its limb is.
    protected override void OnEnable() => ring.Enabled = false;

    protected override void OnLateFrame()
    {
        var bones = limb.boneTransforms;
        int below = bones.Length - 1;
        while (below >= 0 && bones[below].Position.Y > Height)
            below--;
        bool isSeen = below >= 0 && below < bones.Length - 1;
        ring.Enabled = isSeen;
        if (!isSeen)
            return;
        var (deep, high) = (bones[below].Position, bones[below + 1].Position);
        float share = (Height - deep.Y) / (high.Y - deep.Y);
        Object.SetPose(Vector3.Lerp(deep, high, share), Quaternion.Identity);
        Object.LocalScale = new Vector3(TentacleForms.RadiusAt((below + share) / bones.Length) / TentacleForms.RadiusAt(0));
    }

    private static Mesh Ring(float inner, float outer, int sides) => new MeshBuilder()
        .Lathe(Vector3.Zero, Vector3.UnitY, sides, new(outer, 0), new(inner, 0))
        .Shade((point, _, _) => point.Length() < (inner + outer) / 2 ? Color.White : Color.Black)
        .Build("Lava shore");
}
