namespace Vorax.UI;

/// <summary>What a control sees of a ray that points at it.</summary>
public interface IRaycaster
{
    public enum InteractionStates
    {
        Disabled = 0,
        Enabled = 1,

        /// <summary>Its button is held.</summary>
        Active = 2,
    }

    InteractionStates interactionState { get; set; }

    /// <summary>Where its button went down. Nothing else is meant by what follows.</summary>
    UIElementBase? pressedElement { get; }
}
