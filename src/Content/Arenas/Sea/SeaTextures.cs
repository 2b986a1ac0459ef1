using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>Where foam lies: a web that drifts over open water, and a map of what stands in the sea.</summary>
internal static class SeaTextures
{
    /// <summary>Metres that the map of the shores covers, its middle on the world's origin.</summary>
    public const float ShoreMapWidth = 1024;

    private const int WebSize = 256;
    private const int WebCells = 9;
    private const int ShoreSize = 512;
    private const float ShoreReach = 26;
    private const int BytesPerPixel = 4;

    /// <summary>Red: 1 on the borders of irregular cells. Green: large soft patches.</summary>
    public static Texture BuildWeb()
    {
        var pixels = new byte[WebSize * WebSize * BytesPerPixel];
        for (int y = 0; y < WebSize; y++)
        {
            for (int x = 0; x < WebSize; x++)
            {
                int at = (y * WebSize + x) * BytesPerPixel;
                pixels[at] = ToByte(1 - BorderDistance(new Vector2(x, y) * WebCells / WebSize) * 1.6f);
                pixels[at + 1] = ToByte(Patches((float)x / WebSize, (float)y / WebSize));
                pixels[at + 3] = byte.MaxValue;
            }
        }
        return new Texture("Foam", WebSize, WebSize, pixels) { Repeats = true, IsLinear = true };
    }

    /// <summary>Red: 1 at the foot of what stands in the sea, falling to 0 around it.</summary>
    public static Texture BuildShores(IReadOnlyList<(Vector2 Center, float Radius)> feet)
    {
        var pixels = new byte[ShoreSize * ShoreSize * BytesPerPixel];
        for (int y = 0; y < ShoreSize; y++)
        {
            for (int x = 0; x < ShoreSize; x++)
            {
                var place = (new Vector2(x + 0.5f, y + 0.5f) / ShoreSize - new Vector2(0.5f)) * ShoreMapWidth;
                float nearest = ShoreReach;
                foreach (var (center, radius) in feet)
                    nearest = Math.Min(nearest, Vector2.Distance(place, center) - radius);
                pixels[(y * ShoreSize + x) * BytesPerPixel] = ToByte(1 - nearest / ShoreReach);
            }
        }
        return new Texture("Shores", ShoreSize, ShoreSize, pixels) { IsLinear = true };
    }

    private static byte ToByte(float share) => (byte)(Math.Clamp(share, 0, 1) * byte.MaxValue);

    // Between the nearest and the second nearest of points strewn one to a cell; the web repeats after its last cell.
    private static float BorderDistance(Vector2 place)
    {
        float nearest = float.MaxValue;
        float second = float.MaxValue;
        var cell = new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y));
        for (int y = -1; y <= 1; y++)
        {
            for (int x = -1; x <= 1; x++)
            {
                var other = cell + new Vector2(x, y);
                float distance = Vector2.Distance(place, other + PointIn(other));
                second = Math.Min(second, Math.Max(distance, nearest));
                nearest = Math.Min(nearest, distance);
            }
        }
        return second - nearest;
    }

    private static Vector2 PointIn(Vector2 cell)
    {
        int number = (int)(Maths.Repeat(cell.Y, WebCells) * WebCells + Maths.Repeat(cell.X, WebCells));
        var chance = new Rng(number);
        return new Vector2(chance.Value, chance.Value);
    }

    private static float Patches(float x, float y)
    {
        // Blending with the neighbour copies makes the edges meet.
        const float Cells = 5;
        float here = Noise.Perlin(x * Cells, y * Cells);
        float left = Noise.Perlin((x - 1) * Cells, y * Cells);
        float below = Noise.Perlin(x * Cells, (y - 1) * Cells);
        float both = Noise.Perlin((x - 1) * Cells, (y - 1) * Cells);
        return Maths.Lerp(Maths.Lerp(here, left, x), Maths.Lerp(below, both, x), y);
    }
}
