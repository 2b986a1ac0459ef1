using Vorax.Engine;

namespace Vorax;

/// <summary>Something in the world to press. A press counts when it is let go on the button.</summary>
public class UIButton : Component
{
    public enum ButtonStates
    {
        Disabled = 0,
        Normal = 1,
        Hovered = 2,
        Down = 3,
    }

    public string hoverSoundName = "UI_Play_UI_Hover";
    public string selectSoundName = "UI_Play_UI_Select";
    public readonly AuthoredEvent onPressed = new();
    public readonly AuthoredEvent<bool> onVisible = new();

    private Animator? animator;
    private ButtonStates state = ButtonStates.Normal;

    public ButtonStates buttonState
    {
        get => state;
        set
        {
            if (state == value)
                return;
            state = value;
            animator?.SetInteger(AnimatorHashes.State, (int)value);
            if (value == ButtonStates.Hovered)
                World.Sound.Post(hoverSoundName, Object);
        }
    }

    protected override void OnCreate() => animator = Get<Animator>();

    public void SetEnabled(bool enabled) => buttonState = enabled ? ButtonStates.Normal : ButtonStates.Disabled;

    public void SetVisible(bool visible)
    {
        animator?.SetBool(AnimatorHashes.IsVisible, visible);
        onVisible.Raise(visible);
    }

    /// <summary>Marks the button that the player most likely wants.</summary>
    public void SetFocused(bool focused) => animator?.SetBool(AnimatorHashes.IsFocused, focused);

    public void Interact()
    {
        if (state == ButtonStates.Disabled)
            return;
        animator?.SetTrigger(AnimatorHashes.Pressed);
        World.Sound.Post(selectSoundName, Object);
        onPressed.Raise();
    }
}
