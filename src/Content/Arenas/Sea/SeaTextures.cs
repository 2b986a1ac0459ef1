using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>Where foam lies: a web that drifts over open water, and a map of what stands in the sea.</summary>
internal static class SeaTextures
{
    /// <summary>Metres that the map of the shores covers, its middle on the world's origin.</summary>
    public const float ShoreMapWidth = 1024;

    private const int WebSize = 256;
    private const float PatchCells = 5;
    private const int ShoreSize = 512;
    private const float ShoreReach = 26;
    private const int BytesPerPixel = 4;

    /// <summary>Red: 1 along winding lines. Green: large soft patches.</summary>
    public static Texture BuildWeb()
    {
        var pixels = new byte[WebSize * WebSize * BytesPerPixel];
        for (int y = 0; y < WebSize; y++)
        {
            for (int x = 0; x < WebSize; x++)
            {
                int at = (y * WebSize + x) * BytesPerPixel;
                var place = new Vector2(x, y) / WebSize;
                pixels[at] = ToByte(Ridge(place, 6) * 0.68f + Ridge(place, 14) * 0.32f);
                pixels[at + 1] = ToByte(SeamlessNoise.At(place, PatchCells));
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

    // Thin where noise changes sides, as foam gathers between two drifts.
    private static float Ridge(Vector2 place, float cells) => 1 - MathF.Abs(SeamlessNoise.At(place, cells) * 2 - 1);
}
