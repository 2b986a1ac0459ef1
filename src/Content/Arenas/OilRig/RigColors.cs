namespace Vorax.Content.Arenas;

/// <summary>The five colours of the rig: cold water under a burning horizon.</summary>
internal static class RigColors
{
    public static readonly Color Abyss = Color.Hex("#04202E");
    public static readonly Color Petrol = Color.Hex("#155B6B");
    public static readonly Color Mist = Color.Hex("#8CCBB8");
    public static readonly Color Heather = Color.Hex("#584A70");
    public static readonly Color Flare = Color.Hex("#FFC078");
}
