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

    /// <summary>Red: 1 along winding lines. Green: large soft patches.</summary>
    public static readonly Texture Web = PaintedMap.Paint("Foam", WebSize, repeats: true, static place =>
        new Vector4(Ridge(place, 6) * 0.68f + Ridge(place, 14) * 0.32f, SeamlessNoise.At(place, PatchCells), 0, 1));

    /// <summary>Red: 1 at the foot of what stands in the sea, falling to 0 around it.</summary>
    public static Texture BuildShores(IReadOnlyList<(Vector2 Center, float Radius)> feet)
    {
        float[] distances = MeasureShores(feet);
        return PaintedMap.Paint("Shores", ShoreSize, repeats: false, share =>
            new Vector4(1 - distances[(int)(share.Y * ShoreSize) * ShoreSize + (int)(share.X * ShoreSize)] / ShoreReach, 0, 0, 1));
    }

    // Only the surroundings of each foot: asking all feet at every point would take a start most of its time.
    private static float[] MeasureShores(IReadOnlyList<(Vector2 Center, float Radius)> feet)
    {
        const float MetresPerPixel = ShoreMapWidth / ShoreSize;
        float[] distances = new float[ShoreSize * ShoreSize];
        Array.Fill(distances, ShoreReach);
        foreach (var (center, radius) in feet)
        {
            var middle = (center + new Vector2(ShoreMapWidth / 2)) / MetresPerPixel;
            float reach = (radius + ShoreReach) / MetresPerPixel + 1;
            for (int y = Pixel(middle.Y - reach); y < Pixel(middle.Y + reach); y++)
            {
                for (int x = Pixel(middle.X - reach); x < Pixel(middle.X + reach); x++)
                {
                    float distance = Vector2.Distance(new Vector2(x + 0.5f, y + 0.5f), middle) * MetresPerPixel - radius;
                    distances[y * ShoreSize + x] = Math.Min(distances[y * ShoreSize + x], distance);
                }
            }
        }
        return distances;
    }

    private static int Pixel(float at) => Math.Clamp((int)at, 0, ShoreSize);

    // Thin where noise changes sides, as foam gathers between two drifts.
    private static float Ridge(Vector2 place, float cells) => 1 - MathF.Abs(SeamlessNoise.At(place, cells) * 2 - 1);
}
