namespace Vorax.Content.Online;

/// <summary>Draws a trail on a sheet as it waves behind somebody who swings: bright and thick where he is, thin where he was.</summary>
internal static class TrailRibbon
{
    private const int Pieces = 26;
    private const float Waves = 5;
    private const float Speed = 1.6f;
    private const float Thinnest = 0.15f;

    /// <param name="head">Its right end.</param>
    /// <param name="size">Its length and how far it swings.</param>
    public static void Draw(Canvas canvas, ColorGradient colors, Vector2 head, Vector2 size, float thickness, double time)
    {
        var before = PlaceAt(0);
        for (int i = 1; i <= Pieces; i++)
        {
            float share = i / (float)Pieces;
            var next = PlaceAt(share);
            canvas.Line(before, next, thickness * (1 - (1 - Thinnest) * share), colors.Evaluate(share));
            before = next;
        }

        Vector2 PlaceAt(float share) => head + new Vector2(-size.X * share, size.Y * MathF.Sin((float)(time * Speed % Math.Tau) - share * Waves));
    }

    public static ColorGradient ColorsOf(TrailCosmeticData trail) => trail.trailPrefab.Specimen.Get<TrailRenderer>()!.Colors;
}
