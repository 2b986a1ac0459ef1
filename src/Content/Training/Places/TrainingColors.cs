namespace Vorax.Content.Training;

/// <summary>The colours of the training ground. Nothing else shows in it but what can be shot and what the player holds.</summary>
internal static class TrainingColors
{
    public static readonly Color Night = Color.Hex("#141038");
    public static readonly Color Dusk = Color.Hex("#4A2F7E");
    public static readonly Color Rose = Color.Hex("#D9557F");
    public static readonly Color Gold = Color.Hex("#FFB066");
}
