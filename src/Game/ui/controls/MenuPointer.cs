using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax;

/// <summary>In menus a ray runs through the pointer: the button that it meets lights up, and is used when the press ends there.</summary>
public sealed class MenuPointer : Component
{
    private const float Range = 20;

    private GrapplePlayer player = null!;
    private UIButton? hovered;

    protected override void OnCreate() => player = Get<GrapplePlayer>()!;

    protected override void OnFrame()
    {
        bool isInMenu = player.state is GrapplePlayer.PlayerState.Menu or GrapplePlayer.PlayerState.PauseMenu;
        World.Actions.IsPointerFree = isInMenu;
        Hover(isInMenu ? Find() : null);
        if (!hovered.Exists() || hovered.buttonState == UIButton.ButtonStates.Disabled)
            return;
        var press = World.Actions[PlayerAction.MenuPoint];
        hovered.buttonState = press.Held ? UIButton.ButtonStates.Down : UIButton.ButtonStates.Hovered;
        if (press.Released)
            hovered.Interact();
    }

    private void Hover(UIButton? next)
    {
        if (next == hovered)
            return;
        if (hovered.Exists() && hovered.buttonState != UIButton.ButtonStates.Disabled)
            hovered.buttonState = UIButton.ButtonStates.Normal;
        hovered = next;
    }

    private UIButton? Find()
    {
        var eye = player.hmdCamera;
        var through = eye.ViewportToWorld((World.Actions.Pointer + Vector2.One) / 2, 1);
        return World.Physics.Raycast(
            eye.Position, through - eye.Position, out var hit, Range, Layers.Mask(Layers.UI), Triggers.Include)
            ? hit.Collider.Object.Get<UIButton>()
            : null;
    }
}
