/*
 * Hangs smoke and sparks on an enemy and switches them by looking at its state once a frame. AddTo
 * builds both particle systems silent, and OnFrame starts or stops them when the wounded state
 * changes. Whether the smoke plays is the memory for both, so the two must be switched together.
 */
using Vorax.Content.Enemies;

namespace Vorax.Content.Online;

/// <summary>Where many shoot at the same enemy, its smoke tells everybody who is nearly down.</summary>
internal sealed class WoundSmoke : Component
{
    private const float HalfDown = 0.5f;

    private GrappleEnemy? enemy;
    private ParticleSystem? smoke;
    private ParticleSystem? sparks;

    /// <summary>
    /// Health of exactly one half counts as wounded. An enemy whose last weak point is gone counts
    /// too, even at full health, while one without a monitor is judged by health alone. Death makes
    /// this false, so the smoke stops.
    /// </summary>
    private bool isWounded => enemy is { isAlive: true } && (enemy.normalizedHealth <= HalfDown || enemy.weakpointMonitor is { remainingWeakPointCount: 0 });

    public static void AddTo(GrappleEnemy enemy)
    {
        var wound = new GameObject("Wound", enemy.Object.Find(EnemyBody.Living) ?? enemy.Object).Add<WoundSmoke>();
        wound.enemy = enemy;
        wound.smoke = AddSmoke(wound.Object);
        wound.sparks = AddSparks(wound.Object);
    }

    protected override void OnFrame()
    {
        // Acting on a change alone keeps Play and Stop from being called again in frames where
        // nothing is different.
        if (smoke!.IsPlaying == isWounded)
            return;
        if (smoke.IsPlaying)
        {
            smoke.Stop();
            sparks!.Stop();
        }
        else
        {
            smoke.Play();
            sparks!.Play();
        }
    }

    private static ParticleSystem AddSmoke(GameObject wound)
    {
        // At 16 a second and a life of at most 1.2 seconds about 19 puffs live at once, which fits
        // the capacity of 20. Raise them together.
        var smoke = Add(wound, "Smoke", ParticleLook.Smoke, rate: 16, capacity: 20);
        smoke.Glow = 0;
        smoke.Shape = EmissionShape.Sphere(0.5f);
        smoke.Life = new Spread(0.7f, 1.2f);
        smoke.Speed = new Spread(0.5f, 2);
        smoke.Size = new Spread(0.9f, 1.7f);
        smoke.Gravity = new(0, 4, 0);
        smoke.Color = EnemyPalette.Hull.Lit(0.5f).WithAlpha(0.6f);
        smoke.SizeOverLife = Curve.Linear(0, 0.5f, 1, 1.8f);
        return smoke;
    }

    private static ParticleSystem AddSparks(GameObject wound)
    {
        var sparks = Add(wound, "Sparks", ParticleLook.Spark, rate: 9, capacity: 8);
        sparks.Shape = EmissionShape.Shell(0.8f);
        sparks.Life = new Spread(0.2f, 0.5f);
        sparks.Speed = new Spread(4, 12);
        sparks.Size = new Spread(0.08f, 0.18f);
        sparks.Stretch = 0.05f;
        sparks.Gravity = new(0, -20, 0);
        sparks.Color = EnemyPalette.Amber.Lit(4);
        return sparks;
    }

    private static ParticleSystem Add(GameObject wound, string name, ParticleLook look, float rate, int capacity)
    {
        var particles = new GameObject(name, wound).Add<ParticleSystem>();
        particles.Look = look;
        particles.Loops = true;
        particles.PlaysWhenEnabled = false;
        particles.RatePerSecond = rate;
        particles.Capacity = capacity;
        particles.ColorOverLife = new ColorGradient(Color.White, Color.White.WithAlpha(0));
        return particles;
    }
}
