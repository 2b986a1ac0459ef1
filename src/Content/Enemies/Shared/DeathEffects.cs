/*
 * Makes the templates of what appears when an enemy dies, in three grades. Each builder adds its
 * lights and sparks to the root, then an EnemyDeath with its lifespan, and last the score text.
 * AddPoints writes into that EnemyDeath, so the component has to exist first. Only Make throws
 * mesh pieces and shakes hook points; the other two do with light and particles.
 */
namespace Vorax.Content.Enemies;

/// <summary>A kill is a small event: a blast, pieces of what it was, and the points that it was worth.</summary>
internal static class DeathEffects
{
    /// <summary>
    /// Longer than the 1.6 seconds that a piece lives at most, so the pieces have shrunk away
    /// before the time is up.
    /// </summary>
    private const float Lifespan = 1.8f;
    private const float BlastRadius = 2.4f;

    /// <param name="name">Of the template.</param>
    /// <param name="fire">The colour of the blast.</param>
    /// <param name="pieces">What flies off.</param>
    /// <param name="crumbs">The same as it looks from afar.</param>
    /// <param name="size">Compared with a grunt's.</param>
    public static Template Make(string name, Color fire, Mesh[] pieces, Mesh[] crumbs, float size = 1) => new(name, root =>
    {
        EffectLibrary.Explosion(root, fire, BlastRadius * size);
        ShakeHookPoints(root);
        var explosion = root.Add<EnemyDeathExplosion>();
        explosion.meshLODParticleSystemRenderers.Add(AddPieces(root, size));
        // The two nearer levels share the full pieces, and only the farthest changes to crumbs.
        explosion.explosionMeshesLOD0 = pieces;
        explosion.explosionMeshesLOD1 = pieces;
        explosion.explosionMeshesLOD2 = crumbs;

        var death = root.Add<EnemyDeath>();
        death.lifespan = Lifespan;
        AddPoints(root, death, fire);
    });

    /// <summary>For those that die by the dozen.</summary>
    public static Template MakeSmall(string name, Color fire) => new(name, root =>
    {
        EffectLibrary.Flash(root, fire, 3.4f);
        EffectLibrary.Sparks(root, fire, 9, 26);
        root.Add<EnemyDeathExplosion>();
        var death = root.Add<EnemyDeath>();
        death.lifespan = Lifespan;
        AddPoints(root, death, fire);
    });

    /// <summary>What only a master brings about: it is seen from everywhere.</summary>
    public static Template MakeFeast(string name, Color light) => new(name, root =>
    {
        EffectLibrary.Flash(root, light, 16);
        EffectLibrary.Burst(root, light, 40, 48, 1.1f);
        EffectLibrary.Shockwave(root, light, 34, 0.9f);
        EffectLibrary.Sparks(root, EnemyPalette.White, 60, 60);
        var death = root.Add<EnemyDeath>();
        death.lifespan = 2.6f;
        AddPoints(root, death, light, size: 4);
    });

    /// <summary>Lanterns nearby swing in the blast.</summary>
    private static void ShakeHookPoints(GameObject root)
    {
        // Takes no size, so a big enemy shakes its surroundings just as far and as hard as a small
        // one.
        var blast = root.Add<ExplosionHookWobble>();
        blast.explosionRadius = 30;
        blast.explosionForcePosition = 1500;
        blast.explosionForceRotation = 45;
    }

    private static ParticleSystem AddPieces(GameObject root, float size)
    {
        var pieces = new GameObject("Pieces", root).Add<ParticleSystem>();
        pieces.Material = EnemyMeshes.Skin;
        pieces.Bursts.Add(new ParticleBurst(7, 10));
        // As many as the burst's upper number, so a full burst finds room.
        pieces.Capacity = 10;
        pieces.Shape = EmissionShape.Sphere(0.8f * size);
        pieces.Life = new Spread(0.9f, 1.6f);
        // Speed grows with the root of the size: four times the size gives pieces four times as
        // big but only twice as fast, which keeps large ones looking heavy.
        pieces.Speed = new Spread(7, 22) * MathF.Sqrt(size);
        pieces.Size = new Spread(0.6f, 1.1f) * size;
        pieces.Spin = new Spread(-640, 640);
        pieces.Drag = 0.7f;
        pieces.Gravity = new(0, -20, 0);
        pieces.SizeOverLife = Curve.Through((0, 1), (0.75f, 0.95f), (1, 0));
        return pieces;
    }

    /// <summary>
    /// The size sets both the letters and their limit in view: the usual 1.6 gives 0.06, a feast's
    /// 4 gives 0.15.
    /// </summary>
    private static void AddPoints(GameObject root, EnemyDeath death, Color fire, float size = 1.6f)
    {
        var popup = new GameObject("Points", root) { LocalPosition = new(0, 2.6f, 0) };
        death.pointsText = popup.Add<TextRenderer>();
        death.pointsText.FacesEye = true;
        death.pointsText.IsOnTop = true;
        death.pointsText.MostInView = 0.0375f * size;
        // The outline is half the blast's colour and half the dark hull's, so white digits stay
        // legible on the bright flash.
        death.pointsText.Style = new TextStyle(size, EnemyPalette.White.Lit(1.4f))
        {
            Align = TextAlign.Center,
            Anchor = TextAnchor.Middle,
            Weight = TextWeight.Bold,
            Outline = Color.Lerp(fire, EnemyPalette.Hull, 0.5f),
        };
        death.pointsTextAnimation = popup.Add<ScoreTextAnimation>();
        death.pointsTextAnimation.staggerDuration = 0.05f;
    }
}
