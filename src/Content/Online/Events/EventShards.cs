using Vorax.Content.Match;

namespace Vorax.Content.Online;

/// <summary>What events throw out: gold that counts and green that heals. Who may not have it sees glass.</summary>
internal static class EventShards
{
    public static readonly Template Score = new("Score shard", static root => Build(root, Pickups.Gold, Pickups.Splinters[0]).collectAddScore = 1);
    public static readonly Template Health = new("Shared health shard", static root => Build(root, Pickups.Life, Pickups.Crosses[0]).collectAddHealth = 1);

    /// <summary>Many look for them from far away.</summary>
    private const float Size = 1.7f;

    private static readonly Color Glass = Color.Hex("#7C86A8");

    private static NetworkedShard Build(GameObject root, Color color, Mesh form)
    {
        var shard = root.Add<NetworkedShard>();
        shard.collectable = AddLook(root, form, color.Lit(2.6f));
        shard.uncollectable = AddLook(root, form, Glass.Lit(0.8f));
        var trail = shard.collectable.Add<TrailRenderer>();
        trail.Time = 0.35f;
        trail.WidthFactor = 0.35f;
        // The last that flies to somebody passes right by his eye.
        trail.ClearOfEye = 14;
        trail.Width = Curve.Linear(0, 1, 1, 0);
        trail.Colors = new ColorGradient(color.Lit(1.5f), color.WithAlpha(0));
        return shard;
    }

    private static GameObject AddLook(GameObject root, Mesh form, Color color)
    {
        var look = new GameObject("Look", root) { LocalScale = new Vector3(Size) };
        look.Add<Spinning>();
        look.Add<MeshRenderer>().Show(form, new Material(Shaders.Unlit, form.Name).With(Shaders.BaseColor, color));
        return look;
    }
}
