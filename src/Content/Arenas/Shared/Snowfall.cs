namespace Vorax.Content.Arenas;

/// <summary>Large slow flakes that hang before whoever flies: they tell his speed better than any figure.</summary>
internal static class Snowfall
{
    private const float Room = 60;

    public static void Build(Color color)
    {
        var snow = new GameObject("Snow") { LocalRotation = Maths.Euler(90, 0, 0) };
        var flakes = snow.Add<ParticleSystem>();
        flakes.Loops = true;
        flakes.Capacity = 240;
        flakes.RatePerSecond = 80;
        flakes.Shape = EmissionShape.Box(new Vector3(Room));
        flakes.Speed = new Spread(1, 3);
        flakes.Life = new Spread(1.6f, 3);
        flakes.Size = new Spread(0.1f, 0.32f);
        flakes.Color = color.WithAlpha(0.8f);
        flakes.Glow = 0.2f;
        flakes.ColorOverLife = new ColorGradient((0, Color.White.WithAlpha(0)), (0.2f, Color.White), (0.8f, Color.White), (1, Color.White.WithAlpha(0)));
        snow.Add<SnowParticles>();
        snow.Enter();
    }
}
