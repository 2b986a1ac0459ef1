/*
 * Lists the states of a grapple gun under fixed numbers.
 */
namespace Vorax.Campaign.Weapons;

public enum GrappleGunStates
{
    Idle = 0,
    Grappling = 1,
    AimingZip = 2,
}
