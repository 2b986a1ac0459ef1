namespace Vorax.Engine;

/// <summary>
/// Building blocks for effects. Each adds a child to an object and returns its particles for further changes; an explosion
/// is a flash, a shockwave, sparks, debris and smoke on one object. Sizes are in metres.
/// </summary>
public static class EffectLibrary
{
    private const float Bright = 4;

    private static readonly Vector3 Fall = new(0, -12, 0);
    private static readonly ColorGradient FadeOut = new((0, Color.White), (0.4f, Color.White), (1, Color.White.WithAlpha(0)));
    private static readonly ColorGradient CoolDown = new(
        (0, Color.White), (0.3f, new Color(1, 0.8f, 0.7f)), (1, new Color(0.5f, 0.15f, 0.1f, 0)));
    private static readonly Color Soot = new(0.13f, 0.13f, 0.15f);
    private static readonly Mesh Splinter = new MeshBuilder()
        .Crystal(new Vector3(0, 0, -0.6f), new Vector3(0.1f, 0, 0.5f), 0.16f, 4, 0.4f).Build("Splinter");
    private static readonly Mesh Chunk = new MeshBuilder()
        .Crystal(new Vector3(0, -0.35f, 0), new Vector3(0.1f, 0.3f, 0), 0.4f, 5, 0.6f).Build("Chunk");
    private static readonly Mesh[] Pieces = [Splinter, Chunk];
    private static readonly Curve Shrink = Curve.Through((0, 1), (0.6f, 0.8f), (1, 0));
    private static readonly Curve Swell = Curve.Through((0, 0.3f), (0.15f, 0.8f), (1, 1.1f));
    private static readonly Curve Spread = Curve.Through((0, 0.05f), (0.3f, 0.7f), (1, 1));

    /// <summary>A very short flash with rays.</summary>
    public static ParticleSystem Flash(GameObject on, Color color, float size)
    {
        var flash = Once(on, "Flash", 1);
        flash.Look = ParticleLook.Flare;
        flash.Color = color.Lit(Bright * 2);
        flash.Size = size;
        flash.Speed = 0;
        flash.Life = 0.12f;
        flash.SizeOverLife = Shrink;
        return flash;
    }

    /// <summary>What leaves a barrel: a flash and a few hot streaks forward.</summary>
    public static ParticleSystem MuzzleFlash(GameObject on, Color color, float size)
    {
        Flash(on, color, size);
        var streaks = Sparks(on, color, 7, size * 22);
        streaks.Shape = EmissionShape.Cone(18);
        streaks.Size = new Spread(0.04f, 0.09f) * size;
        streaks.Life = new Spread(0.05f, 0.12f);
        streaks.Gravity = Vector3.Zero;
        return streaks;
    }

    /// <summary>Balls of light that fly apart and go out.</summary>
    public static ParticleSystem Burst(GameObject on, Color color, int count, float speed, float size)
    {
        var burst = Once(on, "Burst", count);
        burst.Color = color.Lit(Bright);
        burst.Size = new Spread(0.5f, 1) * size;
        burst.Speed = new Spread(0.2f, 1) * speed;
        burst.Life = new Spread(0.3f, 0.7f);
        burst.Drag = 3;
        burst.SizeOverLife = Shrink;
        return burst;
    }

    /// <summary>Thin hot streaks that fly off, slow down and fall.</summary>
    public static ParticleSystem Sparks(GameObject on, Color color, int count, float speed)
    {
        var sparks = Once(on, "Sparks", count);
        sparks.Look = ParticleLook.Spark;
        sparks.Color = color.Lit(Bright * 1.5f);
        sparks.Size = new Spread(0.05f, 0.12f);
        sparks.Speed = new Spread(0.25f, 1) * speed;
        sparks.Life = new Spread(0.25f, 0.8f);
        sparks.Stretch = 0.05f;
        sparks.Drag = 1.8f;
        sparks.Gravity = Fall;
        sparks.SizeOverLife = Shrink;
        sparks.ColorOverLife = CoolDown;
        return sparks;
    }

    /// <summary>A ring that races outwards and thins.</summary>
    public static ParticleSystem Shockwave(GameObject on, Color color, float radius, float seconds = 0.45f)
    {
        var wave = Once(on, "Shockwave", 1);
        wave.Look = ParticleLook.Ring;
        wave.Color = color.Lit(Bright);
        wave.Size = radius * 2;
        wave.Speed = 0;
        wave.Life = seconds;
        wave.SizeOverLife = Spread;
        wave.ColorOverLife = FadeOut;
        return wave;
    }

    /// <summary>Solid pieces that tumble away and catch the light.</summary>
    public static ParticleSystem Debris(GameObject on, Color color, int count, float speed, float size)
    {
        var debris = Once(on, "Debris", count);
        debris.Meshes = Pieces;
        debris.Material = new Material(Shaders.Lit) { Color = color };
        debris.Size = new Spread(0.3f, 1) * size;
        debris.Speed = new Spread(0.3f, 1) * speed;
        debris.Life = new Spread(0.8f, 1.6f);
        debris.Spin = new Spread(-500, 500);
        debris.Drag = 0.8f;
        debris.Gravity = Fall * 1.5f;
        debris.SizeOverLife = Shrink;
        return debris;
    }

    /// <summary>Smoke that grows, drifts and thins out.</summary>
    public static ParticleSystem Smoke(GameObject on, Color color, int count, float size)
    {
        var smoke = Once(on, "Smoke", count);
        smoke.Look = ParticleLook.Smoke;
        smoke.Glow = 0;
        smoke.Color = color;
        smoke.OtherColor = color.Lit(0.6f);
        smoke.Shape = EmissionShape.Sphere(size * 0.35f);
        smoke.Size = new Spread(0.6f, 1.3f) * size;
        smoke.Speed = new Spread(0.4f, 1.8f) * size;
        smoke.Life = new Spread(0.7f, 1.5f);
        smoke.Spin = new Spread(-50, 50);
        smoke.Drag = 2.5f;
        smoke.Gravity = new Vector3(0, 1.2f, 0);
        smoke.SizeOverLife = Swell;
        return smoke;
    }

    /// <summary>Puffs that burn white-hot for a moment and turn into thin grey smoke.</summary>
    public static ParticleSystem Fireball(GameObject on, Color color, int count, float size)
    {
        var fire = Smoke(on, Color.White, count, size);
        fire.Life = new Spread(0.4f, 0.8f);
        fire.ColorOverLife = new ColorGradient(
            (0, color.Lit(6)), (0.2f, color.Lit(2.6f)), (0.5f, color.Lit(0.8f)), (0.7f, Soot.WithAlpha(0.55f)), (1, Soot.WithAlpha(0)));
        fire.OtherColor = null;
        return fire;
    }

    /// <summary>A whole explosion that reaches so far, with the light that it throws around.</summary>
    public static void Explosion(GameObject on, Color color, float radius)
    {
        Fireball(on, color, 16, radius * 1.1f);
        Debris(on, Color.Lerp(color, Color.Black, 0.75f), 18, radius * 6, radius * 0.22f);
        Flash(on, color, radius * 5);
        Shockwave(on, color, radius * 2.2f);
        Sparks(on, color, 60, radius * 16).Size = new Spread(0.04f, 0.1f) * radius;
        var light = new GameObject("Light", on);
        light.Add<Light>().Kind = LightKind.Glow;
        light.Get<Light>()!.Range = radius * 10;
        light.Add<LightFlash>().Color = color * 12;
    }

    /// <summary>Streaks of air that race past somebody who moves. Let its rate and length follow the speed.</summary>
    public static ParticleSystem Wind(GameObject on, Color color, float radius)
    {
        var wind = Add(on, "Wind");
        wind.Loops = true;
        wind.RatePerMetre = 3;
        wind.Shape = EmissionShape.Shell(radius);
        wind.Lead = 0.4f;
        wind.Look = ParticleLook.Spark;
        wind.Color = color;
        wind.Size = new Spread(0.03f, 0.06f);
        wind.Speed = 0;
        // Hardly any speed of their own, yet enough to lie along the way.
        wind.InheritedSpeed = 0.05f;
        wind.LengthFactor = 60;
        wind.Life = new Spread(0.3f, 0.6f);
        wind.ColorOverLife = new ColorGradient((0, Color.White.WithAlpha(0)), (0.3f, Color.White), (1, Color.White.WithAlpha(0)));
        return wind;
    }

    /// <summary>Light that gathers from all sides: charging, waking, warning.</summary>
    public static ParticleSystem Gather(GameObject on, Color color, float radius)
    {
        var gather = Add(on, "Gather");
        gather.Loops = true;
        gather.RatePerSecond = 110;
        gather.FollowsObject = true;
        gather.Shape = EmissionShape.Shell(radius);
        gather.Look = ParticleLook.Spark;
        gather.Color = color.Lit(Bright);
        gather.Size = radius * 0.06f;
        gather.Life = 0.4f;
        gather.Speed = -radius / 0.4f;
        gather.Stretch = 0.08f;
        gather.ColorOverLife = new ColorGradient((0, Color.White.WithAlpha(0)), (1, Color.White));
        return gather;
    }

    private static ParticleSystem Once(GameObject on, string name, int count)
    {
        var system = Add(on, name);
        system.Bursts.Add(new ParticleBurst(count));
        system.Duration = 0.1f;
        system.Capacity = Math.Max(count, 1);
        return system;
    }

    private static ParticleSystem Add(GameObject on, string name) => new GameObject(name, on).Add<ParticleSystem>();
}
