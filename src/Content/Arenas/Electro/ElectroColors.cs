namespace Vorax.Content.Arenas;

/// <summary>The five colours of the power field: wet slate and copper, and a yellow that one had better not touch.</summary>
internal static class ElectroColors
{
    public static readonly Color Pitch = Color.Hex("#0A1014");
    public static readonly Color Slate = Color.Hex("#2F3E44");
    public static readonly Color Storm = Color.Hex("#7F8F62");
    public static readonly Color Copper = Color.Hex("#A9582F");
    public static readonly Color Volt = Color.Hex("#E6FF4F");
}
