using Vorax.Content.Enemies;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>What hunts the player in the name of the dancer: its disks, and the lamps on its shield.</summary>
internal static class DiscoShots
{
    private const float Reach = 320;

    public static readonly Template Beam = Beams.OfEnemy("Disco beam", Rose, Reach, radius: 2.6f);

    private static readonly EnemyLook DiskLook = new(DiscoForms.Disk, Azure);
    private static readonly EnemyLook LampLook = new(DiscoForms.Mount, Rose);
    private static readonly Template DiskBlast = DeathEffects.Make("Disk blast", Azure, DiscoForms.Pieces, DiscoForms.Crumbs, size: 2.6f);
    private static readonly Template LampBlast = DeathEffects.Make("Stage lamp blast", Rose, DiscoForms.Pieces, DiscoForms.Crumbs, size: 1.8f);
    private static readonly Template Bolt = Bolts.OfEnemy("Stage lamp bolt", Rose);
    private static readonly Template Flash = Bolts.Flash("Stage lamp flash", Rose);

    /// <summary>Only the light that lies on it.</summary>
    private static readonly Shader GhostShader = new("Ghost")
    {
        Values = EnemyShaders.BodyValues,
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = _OverlayColor.rgb;
                s.fog = 0.3;
            }
            """,
    };

    private static readonly Template AfterImage = new("After-image of a disk", static root =>
    {
        var ghost = root.Add<MeshRenderer>().Show(DiscoForms.Ghost, new Material(GhostShader));
        var colors = root.Add<RendererColorManager>();
        colors.rendererColorData = EnemyColors.Of(Azure);
        colors.renderers.Add(ghost);
        var image = root.Add<AfterImageEffect>();
        image.rendererColorManager = colors;
        image.afterimageDuration = 0.45f;
        image.afterimageScaleCurve = Curve.Linear(0, 0.95f, 1, 0.55f);
        image.afterimageOverlayGradient = new ColorGradient(Azure.Lit(0.8f), Color.Black);
        image.afterimageOutlineGradient = new ColorGradient(Azure.Lit(2), Azure.WithAlpha(0));
    });

    public static readonly Template Disk = new("Disco disk", static root =>
    {
        var disk = EnemyBody.AddTo<DiscoDiskProjectile>(root, DiskLook, DiscoForms.DiskRadius);
        disk.healthMax = 6;
        disk.points = 300;
        disk.shardDropCount = 0;
        disk.preventSpawnWaveCompletion = false;
        disk.canTargetObjectives = false;
        disk.canBeBlinkedTo = false;
        disk.deathEffectPrefab = DiskBlast;
        disk.afterImagePrefab = AfterImage;
        disk.timeBetweenAfterImages = 0.07f;
        disk.dependentPrefabsToPreload.AddRange(Enumerable.Repeat(AfterImage, 5));
        // Quickly: each change of size makes a new shape for the physics.
        disk.scaleOverLifetime = Curve.Through((0, 0.5f), (0.008f, 1), (1, 1));
        PlayerTouch.AddTo(root, DiscoForms.DiskRadius).Hurts();
        root.Add<MovementController>().movementSettings = new MovementSettings
        {
            moveSpeed = 92,
            acceleration = 90,
            moveTowardsForward = true,
            rotationSpeed = 3.2f,
        };
        root.Add<PointOfInterest>();
    });

    public static readonly Template Lamp = new("Stage lamp", static root =>
    {
        var (lamp, launcher) = Turrets.AddTo(root, LampLook, DiscoForms.Lamp, radius: 3.8f, Flash, new Vector3(0, 0, 5));
        lamp.healthMax = 1;
        lamp.points = 250;
        lamp.shardDropCount = 0;
        lamp.fireDelayRange = new Vector2(1, 5);
        lamp.deathEffectPrefab = LampBlast;
        launcher.projectileSettings = Bolts.Settings(Bolt, cooldown: 0.2f, spread: 2);
        launcher.fireDuration = 0.5f;
        launcher.fireCooldownRange = new Vector2(3, 6);
    });
}
