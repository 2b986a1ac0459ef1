/*
 * Fixed colours for enemies, parsed from hex once when the class is first used and then only read.
 */
namespace Vorax.Content.Style;

/// <summary>
/// What can hurt the player has colours that no environment uses. Bodies are dark, so that outline, eye and shots speak.
/// </summary>
internal static class EnemyPalette
{
    /// <summary>
    /// Hull, Plate and Edge climb in brightness within one blue-grey family: red goes 27, 52, 107.
    /// Keep that order, or edges stop standing out from the body.
    /// </summary>
    public static readonly Color Hull = Color.Hex("#1B1F33");
    public static readonly Color Plate = Color.Hex("#343B5C");
    public static readonly Color Edge = Color.Hex("#6B749C");

    public static readonly Color Coral = Color.Hex("#FF3B30");
    public static readonly Color Amber = Color.Hex("#FF9F1A");
    /// <summary>
    /// Warmer than pure white, with green at 241 and blue at 220.
    /// </summary>
    public static readonly Color White = Color.Hex("#FFF1DC");

    public static readonly Color Bone = Color.Hex("#7E9A86");
    public static readonly Color Moss = Color.Hex("#1D3A33");
    public static readonly Color Acid = Color.Hex("#8CFF2E");

    public static readonly Color Chalk = Color.Hex("#E9E4D6");
    public static readonly Color Tangerine = Color.Hex("#FF7A1F");

    public static readonly Color Azure = Color.Hex("#2E7BFF");
    public static readonly Color Lemon = Color.Hex("#F2FF2B");
    public static readonly Color Gold = Color.Hex("#FFC93C");

    /// <summary>
    /// Near to Azure, as both have full blue; green at 169 instead of 123 keeps them apart.
    /// </summary>
    public static readonly Color Shield = Color.Hex("#3FA9FF");
    public static readonly Color Violet = Color.Hex("#B45CFF");
    public static readonly Color Ink = Color.Hex("#5A4BFF");
    public static readonly Color Rose = Color.Hex("#FF2E88");
    public static readonly Color Electric = Color.Hex("#B6F0FF");
}
