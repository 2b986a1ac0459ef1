namespace Vorax.UI;

/// <summary>
/// The ray with which menus are used. It runs through the pointer; keys and gamepad take it from control to control
/// instead. Whatever it meets lights up, and is used when a press begins and ends there.
/// </summary>
public sealed partial class UIRaycaster : Component, IRaycaster
{
    private const float raycastMaxDistance = 20;
    private const int MostControlsInLine = 16;

    public GrapplePlayer player = null!;
    public int interactionLayerMask = Layers.Mask(Layers.UI);

    private readonly Hit[] hits = new Hit[MostControlsInLine];
    private HeadsetHapticsUtility? haptics;
    private IRaycaster.InteractionStates state;
    private UIElementBase? hovered;
    private bool isResting = true;

    public UIElementBase? pressedElement { get; private set; }

    /// <summary>A held button that comes up uses what the ray meets, if it went down there.</summary>
    public IRaycaster.InteractionStates interactionState
    {
        get => state;
        set
        {
            if (state == value)
                return;
            if (value == IRaycaster.InteractionStates.Enabled && state == IRaycaster.InteractionStates.Active && hovered.Exists() && hovered == pressedElement)
            {
                hovered.Interact();
                haptics?.TriggerHaptics();
            }
            state = value;
        }
    }

    public UIElementBase? hoveredElement
    {
        get => hovered;
        set
        {
            if (hovered == value)
                return;
            hovered?.Unregister(this);
            hovered = value;
            World.Shared<UIElements>().hovered = value;
            if (value is null)
                return;
            value.Register(this);
            haptics?.TriggerHaptics();
        }
    }

    protected override void OnCreate() => haptics = Get<HeadsetHapticsUtility>();

    protected override void OnFrame()
    {
        bool isInMenu = player.state is GrapplePlayer.PlayerState.Menu or GrapplePlayer.PlayerState.PauseMenu;
        World.Actions.isPointerFree = isInMenu;
        if (World.Shared<UIElements>().isListening)
        {
            state = IRaycaster.InteractionStates.Enabled;
            pressedElement = null;
            return;
        }
        if (!isInMenu || World.Drawing.MainCamera is not { } eye)
        {
            interactionState = IRaycaster.InteractionStates.Disabled;
            hoveredElement = pressedElement = null;
            isResting = isPointerPut = true;
            World.Shared<UIElements>().NextFocus = null;
            return;
        }
        LeaveHidden();
        ChooseWay();
        World.Shared<UIElements>().showsFocus = isFocusing;
        var use = World.Actions[isFocusing ? PlayerAction.MenuConfirm : PlayerAction.MenuPoint];
        interactionState = use.Held ? IRaycaster.InteractionStates.Active : IRaycaster.InteractionStates.Enabled;
        // What was just used may have brought another screen.
        LeaveHidden();
        if (isFocusing)
            MoveFocus(eye);
        else
            PointAt(eye);
        if (use.Pressed)
            pressedElement = hovered;
        if (IsSteppingBack)
            StepBack();
    }

    // What only closes keeps the focus: whoever presses once more means nothing that lies elsewhere.
    private void LeaveHidden()
    {
        if (hovered is null or { isInReach: true })
            return;
        hoveredElement = null;
        isResting = true;
    }

    private void PointAt(Camera eye)
    {
        // What comes up below a mouse that nobody moves is not what he points at.
        if (isResting)
            return;
        var through = eye.ViewportToWorld((World.Actions.pointer + Vector2.One) / 2, 1);
        var way = through - eye.Position;
        int count = World.Physics.RaycastAll(eye.Position, way, hits, raycastMaxDistance, interactionLayerMask, Triggers.Include);
        UIElementBase? met = null;
        foreach (ref readonly var hit in hits.AsSpan(0, count))
        {
            // What lies below a dialog is not in its way, however near it is.
            if (hit.Collider.Object.Get<UIElementBase>() is not { isOnTopLayer: true } element)
                continue;
            element.SetRaycastInformation(hit.Point);
            met = element.canBeHovered ? element : null;
            break;
        }
        hoveredElement = met;
    }

    // In the pause menu itself that key ends the pause.
    private bool IsSteppingBack =>
        World.Actions[PlayerAction.MenuBack].Pressed
        || (World.Actions[PlayerAction.Pause].Pressed && (player.state == GrapplePlayer.PlayerState.Menu || IsInFullView));

    private bool IsInFullView => player.pauseMenuController is { fullscreenController.isOpen: true };

    private void StepBack()
    {
        foreach (var element in World.Shared<UIElements>().All)
        {
            if (element is not UIButton { leadsBack: true, canBeHovered: true } button)
                continue;
            button.Interact();
            return;
        }
    }
}
