namespace Vorax.Content.Arenas;

/// <summary>The five colours of the desert: red stone and gold sand under a sky like deep water.</summary>
internal static class DesertColors
{
    public static readonly Color Umber = Color.Hex("#3A1A28");
    public static readonly Color Clay = Color.Hex("#B4482C");
    public static readonly Color Sand = Color.Hex("#E8A04E");
    public static readonly Color Bone = Color.Hex("#FFE6BA");
    public static readonly Color Azure = Color.Hex("#14618C");
}
