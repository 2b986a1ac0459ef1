namespace Vorax;

/// <summary>
/// Holding the zip key aims, letting go flies. A short tap flies as soon as something is under the aim. A hand that hangs
/// on a rope lets go of it first, and during a blink the key waits for as long as it is held.
/// </summary>
public sealed class DeskZip
{
    private enum Phase
    {
        Rest,
        Wanted,
        Aiming,
        LetGo,
    }

    /// <summary>Seconds from the press on. A key that is still held waits longer.</summary>
    private const float PatienceForGun = 0.5f;

    private Phase phase;
    private float waited;

    /// <summary>True from the key until the player flies or gives up.</summary>
    public bool isBusy => phase != Phase.Rest;

    /// <returns>Whether the button that aims and fires a zip is down in this frame.</returns>
    public bool Follow(ButtonState key, IDeskPlayer player, DeskGrip grip, float seconds)
    {
        if (player.rightGun is not { } gun)
        {
            phase = Phase.Rest;
            return false;
        }
        if (key.Pressed && phase == Phase.Rest)
            Want(player, gun, grip);
        return phase switch
        {
            Phase.Wanted => Begin(key, gun, grip, seconds),
            Phase.Aiming => Aim(key, gun),
            Phase.LetGo => Fly(gun),
            _ => false,
        };
    }

    // Nobody loses his rope, or a hook on its way, for a zip that he does not have.
    private void Want(IDeskPlayer player, IDeskGun gun, DeskGrip grip)
    {
        if (grip.isPressed && !player.hasZip)
        {
            gun.RefuseZip();
            return;
        }
        phase = Phase.Wanted;
        waited = 0;
    }

    private bool Begin(ButtonState key, IDeskGun gun, DeskGrip grip, float seconds)
    {
        if (gun.canAimZip)
        {
            phase = Phase.Aiming;
            return true;
        }
        // The rope must be gone before the button goes down, or the button would lock the next one.
        grip.Release();
        waited += seconds;
        if (waited > PatienceForGun && !key.Held)
            phase = Phase.Rest;
        return false;
    }

    private bool Aim(ButtonState key, IDeskGun gun)
    {
        if (gun.IsAimingZip && key.Held)
            return true;
        phase = gun.IsAimingZip ? Phase.LetGo : Phase.Rest;
        return false;
    }

    private bool Fly(IDeskGun gun)
    {
        if (gun.IsAimingZip)
            return gun.hasZipTarget;
        phase = Phase.Rest;
        return false;
    }
}
