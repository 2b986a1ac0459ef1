using System.Numerics;
using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>Whom an enemy should hunt: who is near enough, in sight and weak comes first.</summary>
public static class EntityMultiplayerUtility
{
    private static readonly int CoverMask = Layers.Mask(Layers.Obstacle, Layers.Environment);

    /// <param name="teamMask">Carried for whoever asks; all teams count.</param>
    public readonly record struct TargetFilter(float maxDistance, int teamMask, float minDistance, float distanceWeight, float healthWeight);

    /// <param name="priorityValue">The lower, the better.</param>
    public readonly record struct Target(NetworkIdentity identity, float priorityValue);

    public static List<Target> QueryValidPlayerTargets(GameObject targeterTransform, TargetFilter filter)
    {
        var bodies = new List<NetworkIdentity?>();
        if (EntityManager.Instance is { } registry)
            registry.networkedPlayers.ForEach(player => bodies.Add(player.controller?.avatar?.Identity));
        return QueryValidTargets(bodies, targeterTransform, filter);
    }

    public static List<Target> QueryValidEnemyTargets(GameObject targeterTransform, TargetFilter filter) =>
        EntityManager.Instance?.GetNetworkIdentities(typeof(Enemy), out var enemies) == true
            ? QueryValidTargets(enemies, targeterTransform, filter)
            : [];

    public static List<Target> QueryValidTargets(IReadOnlyList<NetworkIdentity?>? identities, GameObject targeterTransform, TargetFilter filter)
    {
        var targets = new List<Target>();
        foreach (var identity in identities ?? [])
        {
            if (!identity.Exists() || (identity.Get<IEntity>() ?? identity.Get<IAvatar>()?.entity) is not { data: { } data } entity)
                continue;
            float distance = Vector3.Distance(targeterTransform.Position, entity.position);
            if (distance <= filter.minDistance || distance >= filter.maxDistance)
                continue;
            if (!targeterTransform.World.Physics.Linecast(targeterTransform.Position, entity.position, out _, CoverMask))
                targets.Add(new Target(identity, data.health * filter.healthWeight + distance * filter.distanceWeight));
        }
        targets.Sort(static (a, b) => a.priorityValue.CompareTo(b.priorityValue));
        return targets;
    }
}
