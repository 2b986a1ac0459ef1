using Vorax.Content.Match;
using Vorax.Content.Sounds;
using static Vorax.Entities.PlayerEntity;

namespace Vorax.Content.Enemies;

/// <summary>The units of streams. Hundreds fly at once, so each has as little to itself as it can.</summary>
public static class TracerTemplates
{
    private const float Radius = 1.5f;

    private static readonly Skin Plain = new(EnemyPalette.Azure);
    private static readonly Skin Red = new(EnemyPalette.Coral);
    private static readonly Skin Gold = new(EnemyPalette.Gold);

    public static readonly Template Tracer = new("Vorax Unit", static root => AddUnit<VoraxUnit>(root, TracerMeshes.Tracer, Plain));

    /// <summary>Whoever shoots it takes its neighbours along.</summary>
    public static readonly Template Explosive = new("Vorax Unit (Exploding) Variant", static root =>
    {
        var unit = AddUnit<VoraxUnit>(root, TracerMeshes.Explosive, Red);
        unit.killSpherePrefab = Fire;
        Halo.AddTo(root, Red.Glow);
        // One in ten is heard for all of them.
        PresenceSounds.AddTo(root, unit.type);
        unit.deathEffectPrefab = Blast;
    });

    /// <summary>Loses shards with every hit and more at its end: faster than the rest, and worth the chase.</summary>
    public static readonly Template Golden = new("Golden Vorax Unit", static root =>
    {
        var unit = AddUnit<GoldenVoraxUnit>(root, TracerMeshes.Golden, Gold, size: 1.5f);
        unit.type = PlayerEntityType.GoldenTracer;
        Halo.AddTo(root, Gold.Glow);
        PresenceSounds.AddTo(root, unit.type);
        unit.healthMax = 6;
        unit.points = 500;
        unit.shardDropCount = 3;
        unit.shardDropChance = 1;
        unit.moveSpeedBase = 42;
        unit.deathEffectPrefab = Treasure;
        unit.afterimagePrefab = Afterimage;
        unit.timeBetweenAfterimages = 0.12f;
        unit.dependentPrefabsToPreload.Add(Pickups.Shard);
    });

    /// <summary>Carries one of the tokens that a collection level asks for.</summary>
    public static readonly Template Carrier = new("Vorax Collection Token", static root =>
    {
        var unit = AddUnit<VoraxCollectionToken>(root, TracerMeshes.Tracer, Plain);
        unit.collectionTokenPrefab = Pickups.Token;
        // A stray shot must not cost the token.
        unit.invulnerable = true;
        unit.immuneToKillSpheres = true;
    });

    internal static readonly EnemyKind Kind = new(0, Tracer, Explosive) { Most = 120 };
    internal static readonly EnemyKind GoldenKind = new(0, Golden);
    internal static readonly EnemyKind CarrierKind = new(0, Carrier);

    private static readonly Template Rider = new("Path Rider", static root => root.Add<VoraxPathRider>());
    private static readonly Template Fire = ChainReactions.Make("Stream fire", reach: 7.5f, EnemyPalette.Coral);
    private static readonly Template Pop = DeathEffects.MakeSmall("Tracer Death", EnemyPalette.Azure);
    private static readonly Template Blast = DeathEffects.MakeSmall("Explosive Tracer Death", EnemyPalette.Coral);
    private static readonly Template Treasure = DeathEffects.Make(
        "Golden Tracer Death", EnemyPalette.Gold, EnemyMeshes.Splinters(EnemyPalette.Gold, EnemyPalette.White, EnemyPalette.Gold), [EnemyMeshes.Crumb(EnemyPalette.Gold)]);

    private static readonly Template Afterimage = new("Golden Afterimage", static root =>
    {
        EffectLibrary.Flash(root, EnemyPalette.Gold, 1.6f);
        root.Add<DespawnAfterDelay>().delay = 0.5f;
    });

    /// <summary>What all units of one colour share.</summary>
    internal sealed class Skin(Color color)
    {
        public readonly Color Color = color;
        public readonly RendererColorData Colors = EnemyColors.Of(color.Lit(1.4f));

        /// <summary>For the few that one looks for.</summary>
        public readonly Material Glow = Halo.Of(color.Lit(1.7f), 4, 0.034f, isBehind: true, isShaded: true);
        public readonly ColorGradient Overlay = new((0, color.Lit(3)), (0.7f, color.Lit(2)), (1, color.WithAlpha(0)));
        public readonly ColorGradient Outline = new((0, EnemyPalette.White.Lit(3)), (1, color.Lit(1.4f)));
        public readonly ColorGradient Trail = new(color.Lit(1.6f).WithAlpha(0.75f), color.WithAlpha(0));
    }

    internal static T AddUnit<T>(GameObject root, Mesh form, Skin skin, float size = 1) where T : VoraxUnit, new()
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        body.Kinematic = true;
        body.UseGravity = false;
        root.Add<SphereCollider>().Radius = Radius * size;

        var model = new GameObject("Model", root);
        var painter = root.Add<RendererColorManager>();
        painter.rendererColorData = skin.Colors;
        painter.renderers.Add(model.Add<MeshRenderer>().Show(form, EnemyMeshes.Skin));
        var trail = new GameObject("Trail", root) { LocalPosition = new(0, 0, -1.2f) }.Add<TrailRenderer>();
        trail.Time = 0.45f;
        trail.PointDistance = 2.5f;
        trail.Width = Curve.Linear(0, 0.5f * size, 1, 0);
        trail.Colors = skin.Trail;

        root.Add<MovementController>().movementSettings = Flight();
        var unit = root.Add<T>();
        unit.type = PlayerEntityType.Tracer;
        unit.mark = new GameObject("Mark", root).Add<PointOfInterest>();
        unit.healthMax = 1;
        unit.points = 50;
        unit.shardDropChance = 0.25f;
        unit.canTargetObjectives = false;
        unit.shieldable = false;
        unit.buffable = false;
        unit.spawnOut = false;
        unit.deathEffectPrefab = Pop;
        unit.pathRiderPrefab = Rider;
        unit.lodGroupHolder = model;
        unit.portalOverlayColor = skin.Overlay;
        unit.portalOutlineColor = skin.Outline;
        return unit;
    }

    private static MovementSettings Flight() => new()
    {
        moveTowardsForward = true,
        rotationSpeed = 5,
        randomRotationAmplitude = 0.12f,
        randomRotationFrequency = 0.5f,
        flockWithNeighbors = true,
        calculationFrequency = 0.4f,
        neighborDistance = 5,
        squadNeighborDistance = 5,
        neighborLayerMask = Layers.Mask(Layers.Enemy),
        totalWeight = 1,
        separationWeight = 0.8f,
        alignmentWeight = 0,
        cohesionWeight = 0,
    };
}
