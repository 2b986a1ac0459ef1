namespace Vorax;

/// <summary>
/// Turns a hook key into one press of the grip. The press waits, as long as the key is held, until the gun can take it
/// and a hook point comes under the aim; without one it throws after a short while anyway.
/// </summary>
public sealed class DeskGrip
{
    private const float PatienceForHookPoint = 0.15f;

    private bool isWaiting;
    private float waited;

    /// <summary>True from the press of the grip until it is let go.</summary>
    public bool isPressed { get; private set; }

    public void Follow(ButtonState key, IDeskGun? gun, float seconds)
    {
        if (key.Pressed)
        {
            isWaiting = true;
            waited = 0;
        }
        if (!key.Held)
            Release();
        else if (isWaiting && gun is { canHook: true })
            Press(gun, seconds);
    }

    /// <summary>Lets go although the key may be held; only a new press of the key grips again.</summary>
    public void Release()
    {
        isWaiting = false;
        isPressed = false;
    }

    private void Press(IDeskGun gun, float seconds)
    {
        if (gun.isAimingAtHookPoint || waited >= PatienceForHookPoint)
        {
            isWaiting = false;
            isPressed = true;
        }
        waited += seconds;
    }
}
