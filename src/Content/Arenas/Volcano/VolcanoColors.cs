namespace Vorax.Content.Arenas;

/// <summary>The five colours of the volcano: black stone and ash over a fire that lights all of it from below.</summary>
internal static class VolcanoColors
{
    public static readonly Color Soot = Color.Hex("#120A10");
    public static readonly Color Basalt = Color.Hex("#3B2D3A");
    public static readonly Color Ash = Color.Hex("#85686C");
    public static readonly Color Lava = Color.Hex("#FF4E12");
    public static readonly Color Gold = Color.Hex("#FFC04A");
}
