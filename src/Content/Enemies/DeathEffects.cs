/*
 * Builds the templates that play when an enemy dies, one for each colour set. Make wraps a builder
 * that hangs flash, ring, sparks, smoke and pieces under one root, each as a child with its own
 * particle system created by Add. The pieces are also handed to the EnemyDeathExplosion on the
 * root, and an EnemyDeath gets the lifespan and the text that shows the points. The helpers share
 * no state: whatever they need comes in as root and colours.
 */
using Vorax.Engine;

namespace Vorax.Content.Enemies;

/// <summary>A kill is a small event: a flash, a ring, pieces that fly on, and the points that it was worth.</summary>
internal static class DeathEffects
{
    /// <summary>
    /// Must outlast the slowest particles, or they would be cut off: pieces live up to 1.2 and
    /// smoke up to 1.1, which leaves 0.4 to spare.
    /// </summary>
    private const float Lifespan = 1.6f;

    public static readonly Template Grunt = Make("Grunt Death", EnemyPalette.Coral, EnemyPalette.Amber, EnemyPalette.Plate);
    public static readonly Template Zombie = Make("Zombie Death", EnemyPalette.Acid, EnemyPalette.Acid, EnemyPalette.Bone);
    public static readonly Template Target = Make("Target Death", EnemyPalette.Tangerine, EnemyPalette.Chalk, EnemyPalette.Chalk);

    private static Template Make(string name, Color fire, Color heat, Color pieces) => new(name, root =>
    {
        AddFlash(root, fire);
        AddRing(root, fire);
        AddSparks(root, heat);
        AddSmoke(root, fire);
        var explosion = root.Add<Campaign.EnemyDeathExplosion>();
        // Only the pieces are registered here, which is why AddPieces returns its system while the
        // other helpers return nothing.
        explosion.meshLODParticleSystemRenderers.Add(AddPieces(root, pieces, fire));

        var death = root.Add<EnemyDeath>();
        death.lifespan = Lifespan;
        AddPoints(root, death, heat);
    });

    /// <summary>
    /// Emits a single burst of between least and most particles. Capacity equals most, so even the
    /// largest burst fits; raise both together by changing that one argument.
    /// </summary>
    private static ParticleSystem Add(GameObject root, string name, ParticleLook look, int least, int most)
    {
        var system = new GameObject(name, root).Add<ParticleSystem>();
        system.Look = look;
        system.Capacity = most;
        system.Bursts.Add(new ParticleBurst(least, most));
        return system;
    }

    private static void AddFlash(GameObject root, Color fire)
    {
        var flash = Add(root, "Flash", ParticleLook.Glow, 1, 1);
        flash.Life = 0.16f;
        flash.Speed = 0;
        flash.Size = 11;
        flash.Color = Color.Lerp(fire, EnemyPalette.White, 0.6f).Lit(3);
        flash.SizeOverLife = Curve.Through((0, 0.6f), (0.3f, 1), (1, 0.5f));
        flash.ColorOverLife = new ColorGradient(Color.White, Color.Clear);
    }

    /// <summary>
    /// Stands still and grows instead: size 16 times the curve gives 1.6 at birth, 12 after 0.16
    /// (just as the flash ends) and 16 at 0.4, fading all the while.
    /// </summary>
    private static void AddRing(GameObject root, Color fire)
    {
        var ring = Add(root, "Ring", ParticleLook.Ring, 1, 1);
        ring.Life = 0.4f;
        ring.Speed = 0;
        ring.Size = 16;
        ring.Color = fire.Lit(2);
        ring.SizeOverLife = Curve.Through((0, 0.1f), (0.4f, 0.75f), (1, 1));
        ring.ColorOverLife = new ColorGradient(Color.White, Color.Clear);
    }

    private static void AddSparks(GameObject root, Color heat)
    {
        var sparks = Add(root, "Sparks", ParticleLook.Spark, 16, 24);
        sparks.Life = new Spread(0.25f, 0.6f);
        sparks.Speed = new Spread(14, 42);
        sparks.Size = new Spread(0.1f, 0.22f);
        sparks.Drag = 3;
        sparks.Stretch = 0.045f;
        sparks.Color = heat.Lit(3);
        sparks.OtherColor = EnemyPalette.White.Lit(3);
        // Full strength for the first 60 percent of each spark's life, then a fade, so that the
        // short-lived ones are still seen.
        sparks.ColorOverLife = new ColorGradient((0, Color.White), (0.6f, Color.White), (1, Color.Clear));
    }

    private static ParticleSystem AddPieces(GameObject root, Color pieces, Color fire)
    {
        var debris = Add(root, "Pieces", ParticleLook.Shard, 14, 20);
        debris.Glow = 0;
        debris.Shape = EmissionShape.Sphere(0.7f);
        debris.Life = new Spread(0.6f, 1.2f);
        debris.Speed = new Spread(6, 24);
        debris.Size = new Spread(0.25f, 0.85f);
        debris.Spin = new Spread(-720, 720);
        debris.Drag = 1.2f;
        debris.Gravity = new(0, -16, 0);
        debris.Color = pieces;
        debris.OtherColor = fire.Lit(1.6f);
        // Pieces shrink to nothing at the end of their life. The other systems fade through
        // ColorOverLife, which is not set here.
        debris.SizeOverLife = Curve.Through((0, 1), (0.7f, 0.9f), (1, 0));
        return debris;
    }

    private static void AddSmoke(GameObject root, Color fire)
    {
        var smoke = Add(root, "Smoke", ParticleLook.Smoke, 4, 6);
        smoke.Glow = 0;
        smoke.Shape = EmissionShape.Sphere(0.8f);
        smoke.Life = new Spread(0.6f, 1.1f);
        smoke.Speed = new Spread(1, 5);
        smoke.Size = new Spread(2.5f, 4.5f);
        smoke.Drag = 2;
        smoke.Spin = new Spread(-40, 40);
        smoke.SizeOverLife = Curve.Through((0, 0.4f), (1, 1.3f));
        smoke.Color = Color.Lerp(EnemyPalette.Hull, fire, 0.35f).WithAlpha(0.75f);
        smoke.OtherColor = EnemyPalette.Hull.WithAlpha(0.6f);
        smoke.ColorOverLife = new ColorGradient(Color.White, Color.White.WithAlpha(0));
    }

    /// <summary>
    /// The text starts empty because the template does not know the score. EnemyDeath receives both
    /// the text and the object that carries it, so the two must stay the same popup.
    /// </summary>
    private static void AddPoints(GameObject root, EnemyDeath death, Color color)
    {
        var popup = new GameObject("Points", root);
        popup.LocalPosition = new(0, 2.4f, 0);
        death.pointsText = popup.Add<TextRenderer>();
        death.pointsText.Text = "";
        death.pointsText.FacesEye = true;
        death.pointsText.Style = new TextStyle(1.5f, Color.Lerp(color, Color.White, 0.5f).Lit(1.5f))
        {
            Align = TextAlign.Center,
            Anchor = TextAnchor.Middle,
            Weight = TextWeight.Bold,
            Outline = EnemyPalette.Hull,
        };
        death.pointsTextAnimation = popup;
    }
}
