/*
 * Builds a short burst out of two particle systems under one root: twelve fast sparks that fall,
 * and three slow puffs of smoke that fade out. Build only sets them up, the bursts do the rest,
 * and the root carries the timer that removes everything together.
 */
namespace Vorax.Content.Style;

/// <summary>What a shot throws up from rock and steel. Solid surroundings carry it.</summary>
public static class StoneImpact
{
    public static readonly Template Template = new("Stone impact", Build);

    private static void Build(GameObject impact)
    {
        var sparks = new GameObject("Sparks", impact).Add<ParticleSystem>();
        sparks.Look = ParticleLook.Spark;
        sparks.Capacity = 20;
        sparks.Bursts.Add(new ParticleBurst(12));
        sparks.Shape = EmissionShape.Cone(60);
        sparks.Life = new Spread(0.15f, 0.5f);
        sparks.Speed = new Spread(5, 22);
        sparks.Size = new Spread(0.08f, 0.2f);
        sparks.Stretch = 0.05f;
        sparks.Gravity = new Vector3(0, -20, 0);
        sparks.Color = PlayerColors.Heat.Lit(4);
        var dust = new GameObject("Dust", impact).Add<ParticleSystem>();
        dust.Look = ParticleLook.Smoke;
        dust.Glow = 0;
        dust.Capacity = 4;
        dust.Bursts.Add(new ParticleBurst(3));
        dust.Shape = EmissionShape.Cone(30);
        dust.Life = new Spread(0.4f, 0.9f);
        dust.Speed = new Spread(1, 4);
        dust.Size = new Spread(1, 2.2f);
        dust.Color = PlayerColors.Trim.Lit(0.35f).WithAlpha(0.5f);
        dust.ColorOverLife = new ColorGradient(Color.White, Color.White.WithAlpha(0));
        // The longest life here is 0.9, that of the dust, so a delay of 1 outlasts each particle
        // of a burst thrown at the start.
        impact.Add<DespawnAfterDelay>().delay = 1;
    }
}
