namespace Vorax.Multiplayer;

/// <summary>What others know of a player's hand. His object carries two of them, the left one first.</summary>
public sealed class NetworkedHandData : NetworkComponent
{
    /// <summary>What it holds, by the numbers of <see cref="Vorax.Player.PlayerHand.HandObjects"/>.</summary>
    public readonly Synced<int> activeHandObjectIndex;
    public readonly Synced<bool> isHooked;
    public readonly Synced<bool> isRocketBoostActive;
    public readonly Synced<Vector3> hookPosition;

    public NetworkedHandData()
    {
        activeHandObjectIndex = Sync<int>();
        isHooked = Sync<bool>();
        isRocketBoostActive = Sync<bool>();
        hookPosition = Sync<Vector3>();
    }
}
