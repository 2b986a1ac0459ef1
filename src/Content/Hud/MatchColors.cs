namespace Vorax.Content.Hud;

/// <summary>What the HUD says in colours: white for what is, light for the player's own, gold for gains, red for danger.</summary>
internal static class MatchColors
{
    public static readonly Color Ink = Color.White;
    public static readonly Color Light = Color.Hex("#7CF7E0");
    public static readonly Color Gold = Color.Hex("#FFCF7D");
    public static readonly Color Danger = Color.Hex("#FF5A5F");
}
