namespace Vorax.Engine;

/// <summary>Smooth random values: near places have similar ones, and the same place always has the same.</summary>
public static class Noise
{
    private const int Size = 256;
    private const float Spread = 1.41421356f;

    private static readonly byte[] Shuffled = Shuffle();

    /// <summary>0 to 1, 0.5 on average and at whole numbers. Repeats after 256.</summary>
    public static float Perlin(float x, float y)
    {
        float left = MathF.Floor(x);
        float low = MathF.Floor(y);
        int column = (int)((long)left & (Size - 1));
        int row = (int)((long)low & (Size - 1));
        x -= left;
        y -= low;
        float across = Fade(x);
        float value = Mix(
            Mix(Corner(column, row, x, y), Corner(column + 1, row, x - 1, y), across),
            Mix(Corner(column, row + 1, x, y - 1), Corner(column + 1, row + 1, x - 1, y - 1), across),
            Fade(y));
        return Math.Clamp(0.5f + value * Spread / 2, 0, 1);
    }

    private static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    private static float Mix(float a, float b, float share) => a + (b - a) * share;

    private static float Corner(int column, int row, float x, float y)
    {
        int direction = Shuffled[(Shuffled[column & (Size - 1)] + row) & (Size - 1)];
        var (sin, cos) = MathF.SinCos(direction * (MathF.Tau / Size));
        return cos * x + sin * y;
    }

    private static byte[] Shuffle()
    {
        var chance = new Rng(1);
        var values = new byte[Size];
        for (int i = 0; i < Size; i++)
        {
            int other = chance.Range(0, i + 1);
            values[i] = values[other];
            values[other] = (byte)i;
        }
        return values;
    }
}
