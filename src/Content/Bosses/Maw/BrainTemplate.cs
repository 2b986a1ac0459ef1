using Vorax.Content.Enemies;

namespace Vorax.Content.Bosses;

/// <summary>The brain of the maw, what guards it, and what flies about it.</summary>
internal static class BrainTemplate
{
    private const float ShieldSize = 46;
    private const int Guards = 18;

    private static readonly Material Flesh = new(MawShaders.Brain);
    private static readonly Material Skin = new(MawShaders.Bubble);

    /// <summary>Round and round between the lanterns and the brain.</summary>
    private static readonly SplinePoint[] Orbit =
        [.. Enumerable.Range(0, 10).Select(static i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            return (SplinePoint)new Vector3(cos * 58, 26 * MathF.Sin(i * MathF.Tau * 2 / 10), sin * 58);
        })];

    public static readonly Template Stream = StreamTemplates.Make(
        "Maw stream", Orbit, TracerTemplates.Tracer, TracerTemplates.Explosive, Guards, isClosed: true, waits: true);

    public static readonly Template Shield = new("Maw brain shield", static root =>
    {
        var shield = Shields.AddBubble(root);
        (shield.healthMaxDefault, shield.healthMaxHardMode) = (6, 8);
    });

    public static readonly Template Lightning = Style.Lightning.Make("Maw lightning", MawColors.Weak, width: 2.2f);

    private static readonly Template LastScene = DeathScenes.Maw("Maw death", MawColors.Flesh);

    /// <summary>As far as the walls of its hollow.</summary>
    private static readonly Template LastBlast = new("Maw last blast", static root =>
    {
        EffectLibrary.Explosion(root, MawColors.Flesh, 27);
        EffectLibrary.Flash(root, MawColors.Breath.Lit(1.5f), 240);
        EffectLibrary.Shockwave(root, MawColors.Weak, 140, 1.1f);
        EffectLibrary.Shockwave(root, MawColors.Flesh, 105, 1.7f);
        EffectLibrary.Burst(root, MawColors.Weak, 60, speed: 260, size: 5);
        root.Add<DespawnAfterDelay>().delay = 3;
    });

    public static readonly Template Template = new("Maw brain", static root =>
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        var flesh = new GameObject("Flesh", root).Add<MeshRenderer>().Show(BrainForms.Brain, Flesh);
        var bubble = new GameObject("Bubble", root).Add<MeshRenderer>().Show(BrainForms.Bubble, Skin);
        var nerves = new GameObject("Nerves", root).Add<MeshRenderer>().Show(BrainForms.Nerves, EnemyMeshes.Skin);
        SnakeParts.AddFlesh(root, BrainForms.BubbleRadius);
        SnakeParts.AddBumper(root, BrainForms.BubbleRadius);
        SnakeParts.AddColors(root, EnemyColors.Of(MawColors.Flesh), nerves);
        root.Add<MovementController>().movementSettings = new MovementSettings { moveSpeed = 0, rotationSpeed = 0.6f };

        var hits = root.Add<MawBrainHitFX>();
        (hits.brainRenderer, hits.bubbleRenderer) = (flesh, bubble);
        hits.brainHitEmissionGradient = new ColorGradient(MawColors.Flesh.WithAlpha(0), Color.White.Lit(1.6f));
        hits.bubbleHitTopGradient = new ColorGradient(MawColors.Breath.Lit(1.5f), MawColors.Weak.Lit(4));
        hits.bubbleHitBottomGradient = new ColorGradient(MawColors.Flesh.Lit(1.5f), Color.White.Lit(4));
        hits.bubbleScaleCurve = Curve.Linear(0, 0, 3, 0.16f);

        var brain = root.Add<MawBrain>();
        (brain.healthMax, brain.easyModeHealth, brain.hardModeHealth) = (52, 36, 32);
        (brain.brainRenderer, brain.bubbleRenderer) = (flesh, bubble);
        brain.deathSequenceVFXPrefab = LastScene;
        brain.deathEffectPrefab = LastBlast;
        brain.shieldScaleOverride = ShieldSize;
        brain.points = 15_000;
        brain.shardDropCount = 0;
        brain.destroyOnDeath = false;
        brain.spawnOut = false;
        brain.isAffectedByBomb = false;
        brain.canBeBlinkedTo = false;
        brain.immuneToKillSpheres = true;
        brain.physicsResponseActive = false;
        brain.canTargetObjectives = false;
        brain.meleeBehaviour = MeleeBehaviour.DamageOnly;
        brain.onDamaged.Add(_ => hits.Hit());
        brain.onInitialize.Add(() => hits.Enabled = true);
        var collapse = AddCollapse(root);
        brain.onDeathVFX.Add(() =>
        {
            // From then on its last scene paints it.
            hits.Enabled = false;
            collapse.Play();
        });
    });

    // The hollow comes down with it.
    private static ParticleSystem AddCollapse(GameObject root)
    {
        var ceiling = new GameObject("Ceiling", root) { LocalPosition = new(0, 95, 0), LocalRotation = Maths.LookRotation(-Vector3.UnitY) };
        var embers = LavaSpray.AddTo(ceiling, seconds: 4.5f, perSecond: 110, EmissionShape.Cone(10, 115), speed: new(10, 40), size: new(1, 4.5f));
        embers.PlaysWhenEnabled = false;
        return embers;
    }
}
