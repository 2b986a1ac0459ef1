namespace Vorax.Content.Menus;

/// <summary>How a control answers: it comes nearer and lights up under the pointer, and gives way when pressed.</summary>
internal abstract class ControlLook : Appearing
{
    /// <summary>Share of the way to another look that is left after a second.</summary>
    private const float LookLeft = 1.5e-8f;
    private const float Thickness = 0.02f;
    private const float Nearer = -0.07f;
    private const float PressedBy = 0.1f;

    private UIElementBase control = null!;
    private BoxCollider area = null!;
    private float afterglow;

    public override bool IsWanted => control.isVisible;

    /// <summary>0 to 1: somebody points at it.</summary>
    protected float Light { get; private set; }

    /// <summary>0 to 1: it is pressed.</summary>
    protected float Pressed { get; private set; }

    /// <summary>0 to 1: it is switched on.</summary>
    protected float On { get; private set; }

    /// <summary>0 to 1: keys or gamepad have brought the focus here.</summary>
    protected float Focus { get; private set; }

    /// <summary>1 right after it was used, then fading.</summary>
    protected float Afterglow => afterglow * afterglow;

    protected bool IsEnabled => control.isEnabled;

    /// <summary>A faint light on what the player most likely wants.</summary>
    protected float Invitation => control.isPreferred && control.isEnabled ? 0.35f : 0;

    protected override Vector3 Offset => new(0, 0, Nearer * Light + PressedBy * Pressed);

    /// <summary>Adds a control of that size with its look.</summary>
    protected static TLook Add<TLook, TControl>(GameObject parent, string name, Vector2 place, Vector2 size, out TControl control)
        where TLook : ControlLook, new() where TControl : UIElementBase, new()
    {
        var look = Add<TLook>(parent, name, place);
        look.Object.Layer = Layers.UI;
        look.area = look.Object.Add<BoxCollider>();
        look.area.IsTrigger = true;
        look.area.Size = new Vector3(size, Thickness);
        look.control = control = look.Object.Add<TControl>();
        return look;
    }

    protected override void OnLateFrame()
    {
        float seconds = Clock.UnscaledDeltaTime;
        var (isHovered, isPressed) = StateOf(control);
        bool isFocused = isHovered && World.Shared<UIElements>().showsFocus;
        if (Pressed > 0.5f && !isPressed && isHovered)
            afterglow = 1;
        Light = Maths.Ease(Light, isHovered ? 1 : 0, LookLeft, seconds);
        Pressed = Maths.Ease(Pressed, isPressed ? 1 : 0, LookLeft, seconds);
        On = Maths.Ease(On, control is UIButton { toggled: true } ? 1 : 0, LookLeft, seconds);
        Focus = Maths.Ease(Focus, isFocused ? 1 : 0, LookLeft, seconds);
        afterglow = Math.Max(0, afterglow - seconds * 2.5f);
        area.Enabled = control.isVisible;
        base.OnLateFrame();
    }

    private static (bool IsHovered, bool IsPressed) StateOf(UIElementBase control) => control switch
    {
        UIButton button => (control.activeRaycasters.Count > 0, button.buttonState == UIButton.ButtonStates.Down),
        UISlider slider => (control.activeRaycasters.Count > 0, slider.sliderState == UISlider.SliderStates.Down),
        _ => (control.activeRaycasters.Count > 0, false),
    };
}
