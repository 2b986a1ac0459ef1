namespace Vorax.Multiplayer;

/// <summary>Whoever has nothing to drop, and is in the middle of nothing, is back at a start place by the same key.</summary>
public sealed class ManualRespawn : Component
{
    /// <summary>As the last frame ended: in this one the same press may have emptied his hands.</summary>
    private bool hasNothingToDrop;

    private static GrapplePlayer? Rig => EntityManager.Instance?.player.OrNone();

    protected override void OnFrame()
    {
        if (!World.Actions[PlayerAction.Drop].Pressed || !hasNothingToDrop || PauseMenuController.holdsView
            || GameEventManager.Instance is not { localEvent: null } || Rig is not { IsHeld: false })
            return;
        EntityManager.Instance?.localMultiplayerAvatar?.AskToStart();
    }

    protected override void OnLateFrame() => hasNothingToDrop = Rig is { } player && HoldsNothing(player);

    private static bool HoldsNothing(GrapplePlayer player)
    {
        foreach (var hand in player.playerHands)
        {
            if (hand.activeHandObjectIndex is not (PlayerHand.HandObjects.Pistol or PlayerHand.HandObjects.EmptyHand))
                return false;
        }
        return true;
    }
}
