namespace Vorax.Places.Movers;

/// <summary>Flies after the player's head.</summary>
public sealed class FollowPlayer : FollowTarget
{
    protected override Vector3? Goal => EntityManager.Instance?.player.OrNone()?.hmdTransform.Position;
}
