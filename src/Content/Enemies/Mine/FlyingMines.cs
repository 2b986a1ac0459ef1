using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>Mines that do not wait where they hang. Each keeps to one simple rule, which one can learn and use.</summary>
public static class FlyingMines
{
    private const int Embers = 7;

    /// <summary>Metres about a hunter's blast at which embers burst.</summary>
    private const float EmbersAway = 11;

    // They stand first: the templates are built from them.
    private static readonly Mesh Form = MineTemplate.BuildMesh(hasFins: true);
    private static readonly EnemyLook AmberLook = new(Form, Amber);
    private static readonly EnemyLook GoldLook = new(Form, Gold);
    private static readonly EnemyLook CoralLook = new(Form, Coral);
    private static readonly EnemyLook RoseLook = new(Form, Rose);

    /// <summary>All of them circle slowly about the middle of the place.</summary>
    public static readonly Template Drifting = new("Drifting Mine", static root => Fly<VectorFieldMovement>(root, AmberLook));

    /// <summary>Flies to where your next shard lies, and waits there for you.</summary>
    public static readonly Template Greedy = new("Greedy Mine", static root =>
    {
        var way = Fly<MoveToShard>(root, GoldLook);
        way.moveSpeed = 19;
        way.rotationSpeed = 3;
        way.followRange = 3;
        way.neighborDist = 6;
        way.neighborLayerMask = Layers.Mask(Layers.Enemy);
    });

    /// <summary>Comes after you, not fast, and leaves fire where it has been. Its blast bursts into a wreath of smaller ones.</summary>
    public static readonly Template Hunting = new("Hunting Mine", static root =>
    {
        var way = Fly<FollowPlayer>(root, CoralLook);
        way.moveSpeed = 15;
        way.rotationSpeed = 1.6f;
        way.neighborDist = 8;
        way.neighborLayerMask = Layers.Mask(Layers.Enemy);
        root.Get<ProximityGrenade>()!.explosionPrefab = Wreath;
        Burn(root, root.GetInChildren<TrailRenderer>(includeInactive: true)!);
    });

    /// <summary>Flies in packs: one of them hunts, and the others follow it.</summary>
    public static readonly Template Pack = new("Pack Mine", static root =>
    {
        var way = Fly<FollowLeader>(root, RoseLook);
        way.moveSpeed = 17;
        way.rotationSpeed = 2;
        way.neighborDist = 14;
        way.squadNeighborDist = 8;
        way.neighborLayerMask = Layers.Mask(Layers.Enemy);
    });

    /// <summary>With those that wait.</summary>
    internal static readonly EnemyKind Kind = new(2, MineTemplate.Template, Drifting, Greedy, Hunting, Pack);

    private static readonly Template Ember = new("Mine ember", static root =>
    {
        // Of the size that the blast gives it.
        EffectLibrary.Flash(root, Coral, 1.4f);
        EffectLibrary.Sparks(root, Amber, 8, 12);
        PlayerTouch.AddTo(root, 0.5f).Hurts();
        root.Add<DespawnAfterDelay>().delay = 0.5f;
    });

    private static readonly Template Wreath = new("Hunting Mine Explosion", static root =>
    {
        Explosions.AddTo(root, Coral, MineTemplate.Range, "Enemy_Missile_Explosion");
        var burst = root.Add<MineExplosion>();
        burst.miniExplosionOrbPrefab = Ember;
        burst.mainExplosionTransform = new GameObject("Size", root) { LocalScale = new Vector3(EmbersAway) };
        burst.orbCount = Embers;
        burst.orbDelay = 0.09f;
    });

    private static void Burn(GameObject root, TrailRenderer trail)
    {
        trail.Time = 2;
        trail.PointDistance = 4;
        trail.Width = Curve.Linear(0, 1.1f, 1, 0.3f);
        trail.Colors = new ColorGradient(Amber.Lit(3), Coral.Lit(1.4f).WithAlpha(0.2f));
        trail.Object.Add<TrailTrigger>().layerMask = Layers.Mask(Layers.Player);
        root.Add<BurningTrail>();
    }

    private static T Fly<T>(GameObject root, EnemyLook look) where T : Component, new()
    {
        MineTemplate.Build(root, look);
        EnemyBody.AddTrail(root, look.Color);
        return root.Add<T>();
    }
}
