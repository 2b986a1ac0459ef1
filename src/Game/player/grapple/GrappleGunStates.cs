namespace Vorax.Player;

public enum GrappleGunStates
{
    Idle = 0,
    Grappling = 1,
    AimingZip = 2,
}
