namespace Vorax.Multiplayer;

/// <summary>Whoever has nothing to drop, and is in the middle of nothing, is back at a start place by the same key.</summary>
public sealed class ManualRespawn : Component
{
    protected override void OnFrame()
    {
        if (InputManager.Instance is not { } input || !(input.controllerL.dropWpnBtnDown || input.controllerR.dropWpnBtnDown)
            || PauseMenuController.HoldsView || GameEventManager.Instance is not { localEvent: null }
            || EntityManager.Instance?.player.OrNone() is not { IsHeld: false } player || !HasNothingToDrop(player))
            return;
        if (PlayerStartPoint.TakeNext() is { } start)
            player.ReturnTo(new Pose(start.Position, start.Rotation));
    }

    private static bool HasNothingToDrop(GrapplePlayer player)
    {
        foreach (var hand in player.playerHands)
        {
            if (hand.activeHandObjectIndex is not (PlayerHand.HandObjects.Pistol or PlayerHand.HandObjects.EmptyHand))
                return false;
        }
        return true;
    }
}
