namespace Vorax.UI;

/// <summary>A vignette that shows whatever the player does.</summary>
public sealed class ForcedVignette
{
    public Color color = Color.Black;

    /// <summary>0 to 1; 0 leaves it to the player's motion.</summary>
    public float amount;
}
