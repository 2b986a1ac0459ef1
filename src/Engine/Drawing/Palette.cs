namespace Vorax.Engine;

/// <summary>Five colours from which the light and air of a place are worked out, so that they go together.</summary>
/// <param name="Zenith">The sky above.</param>
/// <param name="Horizon">Where sky, land and fog meet.</param>
/// <param name="Depth">What lies below: ground fog, the sky under the horizon.</param>
/// <param name="Sun">Its light and the haze around it.</param>
/// <param name="Shade">What the sides without sun take on.</param>
public sealed record Palette(Color Zenith, Color Horizon, Color Depth, Color Sun, Color Shade)
{
    public static Palette Dusk { get; } = new(
        Color.Hex("#0B1030"), Color.Hex("#D8527A"), Color.Hex("#6A3578"), Color.Hex("#FFB59A"), Color.Hex("#5E6BD8"));
}
