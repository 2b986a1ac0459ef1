namespace Vorax.Multiplayer;

/// <summary>
/// Whoever touches it holds its gun, until he drops it, goes too far away or begins an event. There is always one on it for the next.
/// </summary>
public sealed class GunStand : Component
{
    private const float Touch = 2.6f;

    /// <summary>Metres in which the gun may be used.</summary>
    public float reach = 60;

    public PlayerHand.HandObjects gun = PlayerHand.HandObjects.Railgun;

    /// <summary>On the stand. Whoever holds it does not see it there.</summary>
    public GameObject? shownGun;

    /// <summary>Whoever has dropped it beside the stand gets it again once he has stepped away.</summary>
    private bool isOffered = true;

    protected override void OnFrame()
    {
        if (World.Network is { IsServer: true })
            Permit();
        else if (EntityManager.Instance?.player.OrNone() is { } rig)
            Lend(rig);
    }

    private void Permit()
    {
        foreach (var body in EntityManager.Instance?.players ?? [])
        {
            if (body is not RemotePlayer player)
                continue;
            if (IsNear(player.Position, reach) && !GameEventManager.IsInEvent(player))
                player.givenGuns.Add(gun);
            else
                player.givenGuns.Remove(gun);
        }
    }

    // Into both hands: what one of them shoots besides would hide what it strikes.
    private void Lend(GrapplePlayer rig)
    {
        bool isTouched = IsNear(rig.Position, Touch);
        isOffered |= !isTouched;
        bool mayHold = IsNear(rig.Position, reach) && rig.isAlive && GameEventManager.Instance?.localEvent is null;
        bool isGiven = mayHold && isTouched && isOffered;
        bool holds = false;
        foreach (var hand in rig.playerHands)
        {
            if (hand.activeHandObjectIndex == gun && !mayHold)
                hand.ResetToDefaultHandObject(silent: false);
            else if (hand.activeHandObjectIndex != gun && isGiven)
                hand.StartRoutine(hand.SetActiveHandObject(gun, silent: false));
            holds |= hand.activeHandObjectIndex == gun;
        }
        isOffered &= !holds;
        shownGun?.SetActive(!holds);
    }

    private bool IsNear(Vector3 place, float distance) => Vector3.DistanceSquared(place, Position) < distance * distance;
}
