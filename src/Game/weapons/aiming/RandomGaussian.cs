namespace Vorax.Weapons;

/// <summary>Random numbers that are mostly near the middle.</summary>
public static class RandomGaussian
{
    private const int MostDraws = 1000;

    /// <summary>Around 0, with a deviation of 1.</summary>
    public static float NextGaussian()
    {
        var chance = World.Current.Random;
        while (true)
        {
            float u = chance.Range(-1f, 1f);
            float v = chance.Range(-1f, 1f);
            float squared = u * u + v * v;
            if (squared is > 0 and < 1)
                return u * MathF.Sqrt(-2 * MathF.Log(squared) / squared);
        }
    }

    public static float NextGaussian(float mean, float standardDeviation) => mean + standardDeviation * NextGaussian();

    /// <summary>Draws again until the number lies between the two ends, unless hardly any ever would.</summary>
    public static float NextGaussian(float mean, float standardDeviation, float min, float max)
    {
        for (int i = 0; i < MostDraws; i++)
        {
            float number = NextGaussian(mean, standardDeviation);
            if (number >= min && number <= max)
                return number;
        }
        return Maths.Lerp(min, max, World.Current.Random.Value);
    }
}
