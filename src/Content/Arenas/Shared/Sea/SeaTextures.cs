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

    /// <summary>Red: 1 along winding lines. Green: large soft patches.</summary>
    public static readonly Texture Web = PaintedMap.Paint("Foam", WebSize, repeats: true, static place =>
        new Vector4(Ridge(place, 6) * 0.68f + Ridge(place, 14) * 0.32f, SeamlessNoise.At(place, PatchCells), 0, 1));

    /// <summary>Red: 1 at the foot of what stands in the sea, falling to 0 around it.</summary>
    public static Texture BuildShores(IReadOnlyList<(Vector2 Center, float Radius)> feet) => PaintedMap.Paint("Shores", ShoreSize, repeats: false, share =>
    {
        var place = (share - new Vector2(0.5f)) * ShoreMapWidth;
        float nearest = ShoreReach;
        foreach (var (center, radius) in feet)
            nearest = Math.Min(nearest, Vector2.Distance(place, center) - radius);
        return new Vector4(1 - nearest / ShoreReach, 0, 0, 1);
    });

    // Thin where noise changes sides, as foam gathers between two drifts.
    private static float Ridge(Vector2 place, float cells) => 1 - MathF.Abs(SeamlessNoise.At(place, cells) * 2 - 1);
}
