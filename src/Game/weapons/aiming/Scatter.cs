namespace Vorax.Weapons;

/// <summary>Chance in the direction of a shot.</summary>
public static class Scatter
{
    // A spread of this many degrees means a deviation of one.
    private const float SpreadOfOne = 180;

    public static float Deviation(float spread) => Math.Max(0, spread) / SpreadOfOne;

    /// <summary>Bullets stray along the world's x and y, whatever way they fly.</summary>
    public static Vector3 OfBullet(Vector3 direction, float spread)
    {
        if (spread <= 0)
            return direction;
        float deviation = Deviation(spread);
        direction.X += RandomGaussian.NextGaussian(0, deviation);
        direction.Y += RandomGaussian.NextGaussian(0, deviation);
        return direction;
    }

    /// <summary>Projectiles stray around their barrel.</summary>
    public static Vector3 OfProjectile(GameObject barrel, float spread)
    {
        if (spread <= 0)
            return barrel.Forward;
        float deviation = Deviation(spread);
        return barrel.Forward
            + barrel.Right * RandomGaussian.NextGaussian(0, deviation)
            + barrel.Up * RandomGaussian.NextGaussian(0, deviation);
    }
}
