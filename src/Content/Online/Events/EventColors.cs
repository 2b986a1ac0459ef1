namespace Vorax.Content.Online;

/// <summary>What tells one event from another from far away.</summary>
internal static class EventColors
{
    public static readonly Color Race = Color.Hex("#5CF2D6");
    public static readonly Color Rush = Color.Hex("#FFC46B");
    public static readonly Color Deathmatch = Color.Hex("#FF5E62");
    public static readonly Color Missed = Color.Hex("#FF5E62");
}
