using Vorax.Engine;

namespace Vorax.Content.Training;

/// <summary>Somebody has fallen into the sea.</summary>
internal static class Splash
{
    public static readonly Template Template = new("Splash", static splash =>
    {
        var drops = splash.Add<ParticleSystem>();
        drops.Look = ParticleLook.Spark;
        drops.Shape = EmissionShape.Cone(35, 1);
        drops.Bursts.Add(new ParticleBurst(80));
        drops.Life = new Spread(0.5f, 1.4f);
        drops.Speed = new Spread(8, 34);
        drops.Size = new Spread(0.1f, 0.4f);
        drops.Stretch = 0.03f;
        drops.Gravity = new(0, -20, 0);
        drops.Color = Color.Lerp(TrainingColors.Rose, Color.White, 0.5f);
        splash.Add<DespawnAfterDelay>().delay = 2;
    });
}
