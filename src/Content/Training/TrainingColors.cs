using Vorax.Engine;

namespace Vorax.Content.Training;

/// <summary>The five colours of the training ground. Nothing else shows in it but what can hurt and what the player holds.</summary>
internal static class TrainingColors
{
    public static readonly Color Night = Color.Hex("#17123A");
    public static readonly Color Dusk = Color.Hex("#4A2F78");
    public static readonly Color Rose = Color.Hex("#E0607E");
    public static readonly Color Gold = Color.Hex("#FFB56B");
    public static readonly Color Mint = Color.Hex("#5CF2D6");
}
