namespace Vorax.UI;

/// <summary>A button, or a switch when it is toggleable.</summary>
public class UIButton : UIElementBase
{
    public enum ButtonStates
    {
        Disabled = 0,
        Normal = 1,
        Hovered = 2,
        Down = 3,
    }

    public bool toggleable;
    public string hoverSoundName = "UI_Play_UI_Hover";
    public string selectSoundName = "UI_Play_UI_Select";
    public readonly AuthoredEvent onPressed = new();
    public readonly AuthoredEvent<bool> onToggled = new();
    public readonly AuthoredEvent<bool> onVisible = new();

    private Animator? animator;
    private bool isOn;

    public event Action<UIButton, ButtonStates>? OnButtonStateChanged;

    public event Action<UIButton, bool>? OnToggled;

    /// <summary>The group in which only one is on.</summary>
    public UIButtonGroup? group { get; internal set; }

    /// <summary>The key that steps back uses it too.</summary>
    public bool leadsBack { get; set; }

    public ButtonStates buttonState
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            animator?.SetInteger(AnimatorHashes.State, (int)value);
            if (value == ButtonStates.Hovered)
                World.Sound.Post(hoverSoundName, Object);
            OnButtonStateChanged?.Invoke(this, value);
        }
    } = ButtonStates.Normal;

    /// <summary>Every write tells, also one that changes nothing.</summary>
    public bool toggled
    {
        get => isOn;
        set
        {
            isOn = value;
            animator?.SetBool(AnimatorHashes.Toggled, value);
            OnToggled?.Invoke(this, value);
            // A group may have switched it back meanwhile, and told of that.
            if (isOn == value)
                onToggled.Raise(value);
        }
    }

    public override bool isEnabled => buttonState != ButtonStates.Disabled;

    protected override void OnCreate()
    {
        animator = Get<Animator>();
        if (animator is not null)
            animator.KeepStateWhileDisabled = true;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        animator?.Advance(0);
    }

    protected override void OnFrame()
    {
        if (isEnabled)
            buttonState = !isHovered ? ButtonStates.Normal : isHeld ? ButtonStates.Down : ButtonStates.Hovered;
    }

    public void SetToggled(bool toggled) => this.toggled = toggled;

    public void SetEnabled(bool enabled) => buttonState = enabled ? ButtonStates.Normal : ButtonStates.Disabled;

    public void SetVisible(bool visible)
    {
        isVisible = visible;
        animator?.SetBool(AnimatorHashes.IsVisible, visible);
        onVisible.Raise(visible);
    }

    /// <summary>Marks the button that the player most likely wants.</summary>
    public void SetFocused(bool focused)
    {
        isPreferred = focused;
        animator?.SetBool(AnimatorHashes.IsFocused, focused);
    }

    public override void Interact()
    {
        if (!isEnabled)
            return;
        animator?.SetTrigger(AnimatorHashes.Pressed);
        if (toggleable)
            toggled = !toggled;
        World.Sound.Post(selectSoundName, Object);
        onPressed.Raise();
    }
}
