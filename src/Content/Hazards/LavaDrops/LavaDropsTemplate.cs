namespace Vorax.Content.Hazards;

/// <summary>
/// Lava that spits at the player from below. A drop needs a second and more to come up: who hears it and changes his course
/// sees it go by. Put it at the middle of the arena, at the height of the lava.
/// </summary>
public static class LavaDropsTemplate
{
    /// <summary>As it is aimed.</summary>
    private const float Speed = 100;
    private const float DropRadius = 3.4f;

    public static readonly Template Splash = new("Lava splash", static splash =>
    {
        EffectLibrary.Flash(splash, EnemyPalette.Amber, 30);
        var drops = EffectLibrary.Sparks(splash, EnemyPalette.Amber, 26, 38);
        drops.Shape = EmissionShape.Cone(35, 3);
        drops.Gravity = new(0, -25, 0);
        drops.Size = new Spread(0.6f, 1.6f);
        drops.Life = new Spread(0.8f, 1.8f);
        var spit = splash.Add<SoundEvent>();
        spit.eventName = "Environment_Lava_Spit";
        spit.triggerOnEnable = true;
        splash.Add<DespawnAfterDelay>().delay = 2;
    });

    public static readonly Template Template = new("Lava drops", root =>
    {
        // Its plane is that of the lava.
        var crater = new GameObject("Crater", root) { LocalRotation = Maths.Euler(-90, 0, 0) };
        var drops = crater.Add<ParticleSystem>();
        drops.PlaysWhenEnabled = false;
        drops.Capacity = 12;
        drops.Look = ParticleLook.Glow;
        drops.Glow = 0.7f;
        drops.Shape = EmissionShape.Cone(0);
        drops.Speed = Speed;
        drops.Life = 3;
        drops.Size = DropRadius * 3;
        drops.Stretch = 0.1f;
        drops.Color = EnemyPalette.Amber.Lit(5);
        drops.ColorOverLife = new ColorGradient((0, Color.White), (0.7f, EnemyPalette.Coral), (1, Color.Clear));
        drops.TrailTime = 0.5f;
        drops.CollisionMask = Layers.Mask(Layers.Player, Layers.Environment, Layers.Obstacle);
        drops.CollisionRadius = DropRadius;
        drops.DiesOnCollision = true;
        var lava = crater.Add<LavaParticles>();
        // The usual harm would end every flight at once.
        lava.damage = 1;
        lava.cooldownRange = new Vector2(0.8f, 2);
        lava.splashPrefab = Splash;
        root.Add<PreloadOnStart>().Add(Splash, 4);
    });
}
