namespace Vorax.UI;

public sealed partial class StoryPanel
{
    /// <summary>One picture and what is said to it.</summary>
    public sealed class StoryPanelElement
    {
        public Animator? animator;
        public AudioData? audioData;

        /// <summary>Seconds that it stays.</summary>
        public float holdDuration = 0.2f;

        /// <summary>Seconds that it takes to make room for the next one.</summary>
        public float transitionDuration = 0.35f;
        public readonly AuthoredEvent onElementActivated = new();
    }
}
