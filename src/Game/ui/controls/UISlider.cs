namespace Vorax.UI;

/// <summary>A value between 0 and 1, set where the press ends on its track.</summary>
public sealed class UISlider : UIElementBase
{
    public enum SliderStates
    {
        Disabled = 0,
        Normal = 1,
        Hovered = 2,
        Down = 3,
    }

    private const double SilenceAfterSound = 0.01;

    /// <summary>How far one press of a key moves it.</summary>
    public float stepSize = 0.05f;
    public IFillElement? img;
    public BoxCollider collider = null!;
    public string hoverSoundName = "UI_Play_UI_Hover";
    public string selectSoundName = "UI_Play_UI_Select";
    public readonly AuthoredEvent<float> onPressed = new();
    public readonly AuthoredEvent<bool> onVisible = new();

    private Animator? animator;
    private double waitTimeSelectSound;

    public event Action<UISlider, SliderStates>? OnSliderStateChanged;

    public SliderStates sliderState
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            animator?.SetInteger(AnimatorHashes.State, (int)value);
            if (value == SliderStates.Hovered)
                PlayHoverSound();
            OnSliderStateChanged?.Invoke(this, value);
        }
    } = SliderStates.Normal;

    public float value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            if (img is not null)
                img.fill = field;
        }
    }

    /// <summary>On the present value: a press there leaves it as it is.</summary>
    public override Vector3 focusPoint => Position + Object.Right * ((value - 0.5f) * Length);

    private float Length => collider.Size.X * Object.Scale.X;

    public override bool isEnabled => sliderState != SliderStates.Disabled;

    protected override void OnCreate()
    {
        animator = Get<Animator>();
        collider ??= Get<BoxCollider>()!;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        DoNotPlaySound();
        animator?.Advance(0);
    }

    protected override void OnFrame()
    {
        if (isEnabled)
            sliderState = !isHovered ? SliderStates.Normal : isHeld ? SliderStates.Down : SliderStates.Hovered;
    }

    public void SetEnabled(bool enabled) => sliderState = enabled ? SliderStates.Normal : SliderStates.Disabled;

    public void SetVisible(bool visible)
    {
        isVisible = visible;
        animator?.SetBool(AnimatorHashes.IsVisible, visible);
        onVisible.Raise(visible);
    }

    public override void Interact() => Use(CalculateValueFromRaycast());

    public override bool Step(Vector2 way)
    {
        if (way.X == 0)
            return false;
        Use(value + way.X * stepSize);
        return true;
    }

    /// <summary>The value that lies under the ray.</summary>
    public float CalculateValueFromRaycast()
    {
        var beside = lastRaycastedPosition - Position;
        return Math.Clamp(0.5f + Vector3.Dot(Object.Right, beside) / Length, 0, 1);
    }

    public void PlayHoverSound()
    {
        if (MayPlaySound)
            World.Sound.Post(hoverSoundName, Object);
    }

    public void PlaySelectSound()
    {
        if (!MayPlaySound)
            return;
        World.Sound.Post(selectSoundName, Object);
        DoNotPlaySound();
    }

    /// <summary>Silent for a moment.</summary>
    public void DoNotPlaySound() => waitTimeSelectSound = Clock.UnscaledTime;

    private bool MayPlaySound => Clock.UnscaledTime - waitTimeSelectSound > SilenceAfterSound;

    private void Use(float wanted)
    {
        if (!isEnabled)
            return;
        animator?.SetTrigger(AnimatorHashes.Pressed);
        PlaySelectSound();
        value = wanted;
        onPressed.Raise(value);
    }
}
