namespace Vorax.Multiplayer;

/// <summary>
/// What others know of a player's hand: his own client tells it. His object carries two of them, the left one first.
/// </summary>
public sealed class NetworkedHandData : NetworkComponent
{
    private static readonly int LastHandObject = (int)Enum.GetValues<PlayerHand.HandObjects>()[^1];

    /// <summary>What it holds, by the numbers of <see cref="PlayerHand.HandObjects"/>.</summary>
    public readonly Synced<int> activeHandObjectIndex;
    public readonly Synced<bool> isHooked;
    public readonly Synced<bool> isRocketBoostActive;

    /// <summary>Where its hook is; for what moves ask its <see cref="RemoteRope"/>.</summary>
    public readonly Synced<Vector3> hookPosition;

    public NetworkedHandData()
    {
        activeHandObjectIndex = SyncFromOwner<int>(static held => Math.Clamp(held, 0, LastHandObject));
        isHooked = SyncFromOwner<bool>(static isHooked => isHooked);
        isRocketBoostActive = SyncFromOwner<bool>(static isActive => isActive);
        hookPosition = SyncFromOwner<Vector3>(KeepInReach);
    }

    internal void CopyFrom(PlayerHand hand)
    {
        activeHandObjectIndex.Set((int)hand.activeHandObjectIndex);
        isHooked.Set(hand.isHooked);
    }

    // A hook that nobody could have thrown so far is at home.
    private Vector3 KeepInReach(Vector3 place) => Get<NetworkedPlayer>() is { } player && !player.CanReach(place) ? Vector3.Zero : place;
}
