namespace Vorax.Player;

public enum GrappleGunHand
{
    None = 0,
    Left = 1,
    Right = 2,
}
