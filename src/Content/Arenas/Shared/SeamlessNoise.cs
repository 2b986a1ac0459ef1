namespace Vorax.Content.Arenas;

/// <summary>Smooth chance for textures that repeat.</summary>
internal static class SeamlessNoise
{
    /// <param name="place">From 0 to 1 across the texture.</param>
    /// <param name="cells">Hills from edge to edge.</param>
    public static float At(Vector2 place, float cells)
    {
        // The copies beyond the edges fade in as the own picture fades out.
        float here = Noise.Perlin(place.X * cells, place.Y * cells);
        float left = Noise.Perlin((place.X - 1) * cells, place.Y * cells);
        float below = Noise.Perlin(place.X * cells, (place.Y - 1) * cells);
        float both = Noise.Perlin((place.X - 1) * cells, (place.Y - 1) * cells);
        return Maths.Lerp(Maths.Lerp(here, left, place.X), Maths.Lerp(below, both, place.X), place.Y);
    }
}
