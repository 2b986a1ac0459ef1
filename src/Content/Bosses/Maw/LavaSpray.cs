namespace Vorax.Content.Bosses;

/// <summary>Drops of lava that fly up and fall back, for as long as it plays.</summary>
internal static class LavaSpray
{
    private const float LongestLife = 2.6f;

    private static readonly ColorGradient Cooling = new((0, Color.White), (0.65f, new Color(0.8f, 0.3f, 0.2f)), (1, Color.Clear));

    /// <param name="on">Its z axis is the way that drops leave.</param>
    /// <param name="seconds">Of one play.</param>
    /// <param name="perSecond">Drops.</param>
    /// <param name="shape">Where they leave.</param>
    /// <param name="speed">Metres a second.</param>
    /// <param name="size">Metres across.</param>
    public static ParticleSystem AddTo(GameObject on, float seconds, float perSecond, EmissionShape shape, Spread speed, Spread size)
    {
        var drops = on.Add<ParticleSystem>();
        drops.Duration = seconds;
        drops.RatePerSecond = perSecond;
        drops.Capacity = drops.PreparedRoom = (int)(perSecond * Math.Min(seconds, LongestLife)) + 1;
        drops.Shape = shape;
        drops.Speed = speed;
        drops.Size = size;
        drops.Gravity = new(0, -42, 0);
        drops.Life = new Spread(LongestLife / 2, LongestLife);
        drops.Look = ParticleLook.Glow;
        drops.Glow = 0.7f;
        drops.Stretch = 0.04f;
        drops.Color = EnemyPalette.Amber.Lit(4.5f);
        drops.OtherColor = EnemyPalette.Tangerine.Lit(3);
        drops.ColorOverLife = Cooling;
        return drops;
    }
}
