namespace Vorax.Content.Arenas;

/// <summary>The five colours of the void: next to nothing, and the last light of whatever falls into a dark star.</summary>
internal static class VoidColors
{
    public static readonly Color Nothing = Color.Hex("#05030C");
    public static readonly Color Plum = Color.Hex("#351650");
    public static readonly Color Magenta = Color.Hex("#E0307F");
    public static readonly Color Peach = Color.Hex("#FFB58C");
    public static readonly Color Star = Color.Hex("#ECE4FF");
}
