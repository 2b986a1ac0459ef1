namespace Vorax.Content.Arenas;

/// <summary>The five colours of the ice mountain: blue ice and dark rock under a morning that only the summits see.</summary>
internal static class IceColors
{
    public static readonly Color Deep = Color.Hex("#16346B");
    public static readonly Color Glacier = Color.Hex("#4C9AD8");
    public static readonly Color Snow = Color.Hex("#DDEBFF");
    public static readonly Color Rose = Color.Hex("#F5A596");
    public static readonly Color Gneiss = Color.Hex("#3C3560");
}
