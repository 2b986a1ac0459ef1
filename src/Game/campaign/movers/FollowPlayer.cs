/*
 * Points the inherited chase at the player's head on every physics step, before the base moves.
 */
using Vorax.Engine;

namespace Vorax.Campaign.Movers;

/// <summary>Flies after the player's head.</summary>
public sealed class FollowPlayer : FollowTarget
{
    protected override void OnPhysicsStep()
    {
        transformTarget = EntityManager.Instance?.player.OrNone()?.hmdTransform;
        base.OnPhysicsStep();
    }
}
