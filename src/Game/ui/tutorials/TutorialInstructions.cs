namespace Vorax.UI;

/// <summary>What a step of a lesson says before the player begins.</summary>
public sealed class TutorialInstructions
{
    /// <summary>The id of a text; empty for a step without a title.</summary>
    public string title = "";

    /// <summary>The id of a text that may name keys.</summary>
    public string text = "";

    /// <summary>Spoken where the voice speaks the player's language.</summary>
    public AudioData? audioData;

    /// <summary>The moving picture of how it is done, with the keys that it takes.</summary>
    public Animator? videoAnimator;
}
