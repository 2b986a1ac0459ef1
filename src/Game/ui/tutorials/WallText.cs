namespace Vorax.UI;

/// <summary>A counter of a lesson. Any part may be missing.</summary>
public sealed class WallText
{
    public ITextElement? text;

    /// <summary>Shows and hides it.</summary>
    public Animator? animator;

    /// <summary>Beside the counter while pickups are counted.</summary>
    public GameObject? pickupIcon;
}
