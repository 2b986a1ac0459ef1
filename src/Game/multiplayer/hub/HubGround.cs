namespace Vorax.Multiplayer;

/// <summary>A ground that many share: who is near, weak and in sight is hunted first.</summary>
public sealed class HubGround : Ground
{
    /// <summary>Nobody is hunted from farther away.</summary>
    private const float Sight = 200;

    private static readonly int CoverMask = Layers.Mask(Layers.Obstacle, Layers.Environment);

    public override bool isShared => true;

    public override bool Holds(PlayerBody player) => box.Contains(player.Position);

    public override PlayerBody? ChoosePrey(GrappleEnemy hunter)
    {
        PlayerBody? best = null;
        float least = float.PositiveInfinity;
        foreach (var candidate in EntityManager.Instance?.players ?? [])
        {
            float distance = Vector3.Distance(hunter.Position, candidate.Position);
            float priority = candidate.health + distance;
            if (priority >= least || distance >= Sight || !candidate.isAlive || !Holds(candidate)
                || hunter.World.Physics.Linecast(hunter.Position, candidate.Position, out _, CoverMask))
                continue;
            least = priority;
            best = candidate;
        }
        return best;
    }
}
