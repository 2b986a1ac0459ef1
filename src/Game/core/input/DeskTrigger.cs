namespace Vorax;

/// <summary>
/// The player may keep the fire button down all the time: while a hook is out the gun does not see it, and afterwards it
/// is simply held again. Neither change looks like a press or a release, which would set off a charged weapon.
/// </summary>
public sealed class DeskTrigger
{
    private bool isHidden;
    private bool wasHeld;
    private bool awaitsPress;

    /// <summary>Who holds it down has to press it anew. That is no release, which would set off a charged weapon.</summary>
    public void LetGo(ButtonState trigger)
    {
        awaitsPress |= wasHeld;
        trigger.Settle(false);
    }

    public void Follow(bool held, bool isGripPressed, IDeskGun? gun, ButtonState trigger)
    {
        awaitsPress &= held;
        held &= !awaitsPress;
        bool wasHidden = isHidden;
        isHidden = gun is not null && (gun.hookPosition is not null || (isGripPressed && gun.canHook));
        if (isHidden != wasHidden)
            trigger.Settle(held && !isHidden);
        else if (!isHidden)
            trigger.Follow(held);
        else if (gun!.usesTriggerWhileHanging)
            FollowNewPress(held, trigger);
        wasHeld = held;
    }

    // A button that has been down since before the hook stays unseen until it is pressed anew.
    private void FollowNewPress(bool held, ButtonState trigger)
    {
        if (trigger.Held || !wasHeld)
            trigger.Follow(held);
        else
            trigger.Settle(false);
    }
}
