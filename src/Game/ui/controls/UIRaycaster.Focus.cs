namespace Vorax.UI;

// Without a mouse: the ray goes from control to control, the way that the player pressed.
public sealed partial class UIRaycaster
{
    private const float FirstRepeat = 0.4f;
    private const float NextRepeats = 0.11f;

    private static readonly (PlayerAction Action, Vector2 Way)[] Ways =
    [
        (PlayerAction.MenuUp, Vector2.UnitY),
        (PlayerAction.MenuDown, -Vector2.UnitY),
        (PlayerAction.MenuLeft, -Vector2.UnitX),
        (PlayerAction.MenuRight, Vector2.UnitX),
    ];

    private bool isFocusing;

    /// <summary>The pointer stands where the program has put it as the menu opened: whoever presses there means something else.</summary>
    private bool isPointerPut = true;
    private float untilRepeat;

    // The mouse leads as soon as it moves, keys and gamepad as soon as one of theirs is pressed.
    private void ChooseWay()
    {
        var actions = World.Actions;
        isPointerPut &= !actions.isPointing;
        if (!isPointerPut && (actions.isPointing || actions[PlayerAction.MenuPoint].Pressed))
            isFocusing = isResting = false;
        else if (actions.device == InputDevice.Gamepad || actions[PlayerAction.MenuConfirm].Pressed || PressedWay(out _))
        {
            // Where a mouse happens to rest is not what the key means.
            if (!isFocusing && actions[PlayerAction.MenuConfirm].Pressed)
                hoveredElement = null;
            isFocusing = true;
        }
    }

    private void MoveFocus(Camera eye)
    {
        var elements = World.Shared<UIElements>().All;
        if (hovered is null)
        {
            hoveredElement = NextFocus ?? FocusMap.Begin(eye, elements);
            // Between two screens there may be nothing yet.
            if (hovered is not null)
                World.Shared<UIElements>().NextFocus = null;
            untilRepeat = FirstRepeat;
            return;
        }
        hovered.SetRaycastInformation(hovered.focusPoint);
        if (!IsDue(out var way) || interactionState == IRaycaster.InteractionStates.Active)
            return;
        if (hovered.Step(way))
            return;
        if (FocusMap.Next(eye, elements, hovered, way) is { } next)
            Enter(next);
    }

    private UIElementBase? NextFocus => World.Shared<UIElements>().NextFocus is { canBeHovered: true } next ? next : null;

    /// <summary>Into a group one comes where it is switched on.</summary>
    public static UIElementBase WhereToEnter(UIElementBase from, UIElementBase next) =>
        next is UIButton { group: { toggledButton: { canBeHovered: true } chosen } group } && (from as UIButton)?.group != group
            ? chosen
            : next;

    // Within a group, going there is choosing.
    private void Enter(UIElementBase next)
    {
        next = WhereToEnter(hovered!, next);
        bool isNeighbour = next is UIButton { group: { choosesByFocus: true } group } && group == (hovered as UIButton)?.group;
        hoveredElement = next;
        if (isNeighbour && next is UIButton { toggled: false, isEnabled: true } button)
            button.Interact();
    }

    private bool IsDue(out Vector2 way)
    {
        if (PressedWay(out way))
        {
            untilRepeat = FirstRepeat;
            return true;
        }
        foreach (var (action, direction) in Ways)
        {
            if (!World.Actions[action].Held)
                continue;
            way = direction;
            untilRepeat -= Clock.UnscaledDeltaTime;
            if (untilRepeat > 0)
                return false;
            untilRepeat = NextRepeats;
            return true;
        }
        return false;
    }

    private bool PressedWay(out Vector2 way)
    {
        foreach (var (action, direction) in Ways)
        {
            way = direction;
            if (World.Actions[action].Pressed)
                return true;
        }
        way = default;
        return false;
    }
}
