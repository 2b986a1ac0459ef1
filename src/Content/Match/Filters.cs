using static Vorax.UI.ColorFilter;

namespace Vorax.Content.Match;

/// <summary>The tints of the whole picture: cold while time is slow, gold for a win, red for a loss.</summary>
internal static class Filters
{
    public static readonly Dictionary<ColorFilterChannel, ColorFilterData> All = new()
    {
        [ColorFilterChannel.Slowmo] = Make(0.35f, "#05081F", "#1F3C8C", "#58B7E8", "#EAFBFF"),
        [ColorFilterChannel.LevelStart] = Make(0.55f, "#070A20", "#2A2466", "#6A63C9", "#E9ECFF"),
        [ColorFilterChannel.LevelReviewSuccess] = Make(0.55f, "#0B0A26", "#453070", "#E39A58", "#FFF6DC"),
        [ColorFilterChannel.LevelReviewFail] = Make(0.7f, "#0C0710", "#46152F", "#B93A48", "#FFE6DC"),
    };

    /// <summary>While the codex presents something that the player has just met.</summary>
    public static readonly ColorFilterData NewEnemy = Make(0.6f, "#0C0712", "#3A1640", "#B0496B", "#FFE9DC");
    public static readonly ColorFilterData NewWeapon = Make(0.6f, "#05101A", "#12405A", "#3FA9B8", "#F2FFF6");

    private static ColorFilterData Make(float amount, params ReadOnlySpan<string> fromDarkToBright)
    {
        var stops = new (float, Color)[fromDarkToBright.Length];
        for (int i = 0; i < stops.Length; i++)
            stops[i] = (i / (stops.Length - 1f), Color.Hex(fromDarkToBright[i]));
        return new ColorFilterData { gradientMap = new ColorGradient(stops), gradientMapAmount = amount, outlineColor = Color.Hex(fromDarkToBright[^1]) };
    }
}
