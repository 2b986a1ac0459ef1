namespace Vorax.Content.Style;

/// <summary>Dark glass, the light of hook points, and gold for what is chosen or earned.</summary>
internal static class MenuColors
{
    public static readonly Color Ink = Color.Hex("#F1FBF8");
    public static readonly Color Faint = Color.Hex("#A9CFCB");
    public static readonly Color Light = Color.Hex("#5CF2D6");
    public static readonly Color Gold = Color.Hex("#FFC46B");
    public static readonly Color Danger = Color.Hex("#FF5E62");
    public static readonly Color Glass = Color.Hex("#031722");
    public static readonly Color DeepGlass = Color.Hex("#010A12");
}
