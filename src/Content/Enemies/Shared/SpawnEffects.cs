namespace Vorax.Content.Enemies;

/// <summary>How enemies arrive and leave: as a streak of light that snaps into shape, and back.</summary>
public static class SpawnEffects
{
    private const float InComplete = 0.6f;
    private const float InLength = 0.85f;
    private const float OutLength = 0.45f;

    public static Template Make(string name, Color baseColor, Color accentColor) => new(name, root =>
    {
        var effect = root.Add<SpawnEffect>();
        effect.baseColor = baseColor;
        effect.accentColor = accentColor;
        AddClips(root.Add<Animator>(), effect);
        effect.particleSystem = AddStreaks(root);
        AddRing(root, baseColor);
    });

    private static void AddClips(Animator animator, SpawnEffect effect)
    {
        // At rest the values are those of an enemy in play: it reads them once more when the effect is over.
        var overlay = Animated.Float(1, value => effect.overlayProgress = value);
        var outline = Animated.Float(1, value => effect.outlineProgress = value);
        var alpha = Animated.Float(0, value => effect.overlayAlpha = value);
        var scale = Animated.Vector(Vector3.One, value => effect.scale = value);

        var width = Curve.Through((0, 0), (0.12f, 0.06f), (0.3f, 0.25f), (0.42f, 1.25f), (0.52f, 0.92f), (InComplete, 1));
        var length = Curve.Through((0, 0), (0.12f, 2.6f), (0.3f, 2.2f), (0.42f, 0.85f), (0.52f, 1.05f), (InComplete, 1));
        var arrive = new Clip(InLength)
            .Move(overlay, Curve.Linear(0, 0, InLength, 1))
            .Move(outline, Curve.Linear(0, 0, InLength, 1))
            .Move(alpha, Curve.Through((0, 1), (0.42f, 1), (InLength, 0)))
            .Move(scale, time => new Vector3(width.Evaluate(time), width.Evaluate(time), length.Evaluate(time)))
            .Call(InComplete, effect.SpawnComplete)
            .CallAtEnd(effect.AnimationComplete);

        var thin = Curve.Through((0, 1), (0.12f, 1.1f), (OutLength, 0));
        var stretch = Curve.Through((0, 1), (0.12f, 0.8f), (0.3f, 2.4f), (OutLength, 0));
        // The ring and the streaks burn on after the enemy has gone.
        var leave = new Clip(InLength)
            .Move(overlay, Curve.Linear(0, 0.66f, OutLength, 0))
            .Move(outline, Curve.Linear(0, 0.66f, OutLength, 0))
            .Move(alpha, Curve.Through((0, 0), (0.15f, 1)))
            .Move(scale, time => new Vector3(thin.Evaluate(time), thin.Evaluate(time), stretch.Evaluate(time)))
            .Call(OutLength, effect.SpawnComplete)
            .CallAtEnd(effect.AnimationComplete);

        var waiting = animator.Base.State("Waiting");
        waiting.To(animator.Base.State("In", arrive)).On("Spawn In");
        waiting.To(animator.Base.State("Out", leave)).On("Spawn Out");
    }

    private static ParticleSystem AddStreaks(GameObject root)
    {
        var streaks = new GameObject("Streaks", root).Add<ParticleSystem>();
        streaks.Look = ParticleLook.Spark;
        streaks.Shape = EmissionShape.Shell(0.6f);
        streaks.Life = new Spread(0.25f, 0.5f);
        streaks.Speed = new Spread(6, 16);
        streaks.Size = new Spread(0.08f, 0.16f);
        streaks.Drag = 3;
        streaks.Stretch = 0.06f;
        streaks.Delay = 0.38f;
        streaks.Capacity = 24;
        streaks.Bursts.Add(new ParticleBurst(14, 20));
        return streaks;
    }

    private static void AddRing(GameObject root, Color color)
    {
        var ring = new GameObject("Ring", root).Add<ParticleSystem>();
        ring.Look = ParticleLook.Ring;
        ring.Life = 0.35f;
        ring.Speed = 0;
        ring.Size = 9;
        ring.SizeOverLife = Curve.Through((0, 0.1f), (0.5f, 0.75f), (1, 1));
        ring.Color = color.Lit(2);
        ring.ColorOverLife = new ColorGradient(Color.White, Color.Clear);
        ring.Delay = 0.36f;
        ring.Capacity = 1;
        ring.Bursts.Add(new ParticleBurst(1));
    }
}
