namespace Vorax.Content.Style;

/// <summary>What one can swing from shines alike in every place, and whatever else helps to stay in the air.</summary>
internal static class HookColors
{
    public static readonly Color Light = Color.Hex("#4FF0D2");

    /// <summary>Where a zip would go.</summary>
    public static readonly Color Zip = Color.Hex("#FFB066");
}
