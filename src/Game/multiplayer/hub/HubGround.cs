namespace Vorax.Multiplayer;

/// <summary>
/// A ground that many share: who is near, weak and in sight is hunted first, and whoever has many after him already is left to them.
/// Whoever shoots in from outside is hunted as well, but only so far: nobody carries a fight to where others rest.
/// </summary>
public class HubGround : Ground
{
    /// <summary>Nobody is hunted from farther away.</summary>
    private const float Sight = 200;

    /// <summary>Each who hunts somebody already makes him as good as so many metres farther away.</summary>
    private const float Crowding = 12;

    private const float ReducedShare = 0.7f;

    private static readonly int CoverMask = Layers.Mask(Layers.Obstacle, Layers.Environment);

    private readonly List<(PlayerBody Who, double Until)> attackers = [];

    /// <summary>What its players fight for or gather about.</summary>
    public Vector3 middle;

    /// <summary>Metres from the middle; whoever is farther is no longer followed, only shot at.</summary>
    public float pursuit = float.PositiveInfinity;

    /// <summary>Seconds for which a hit is remembered.</summary>
    public float grudge = 12;

    /// <summary>How many of all enemies may be here at once.</summary>
    public int share = 40;

    /// <summary>Metres about its middle in which things appear; 0: anywhere in its room.</summary>
    public float spawnRadius;

    /// <summary>Where those come back who die here.</summary>
    public IReadOnlyList<Pose> returnPlaces = [];

    /// <summary>Players fight each other here: whoever comes back does so far from all others.</summary>
    public bool isBattleground;

    /// <summary>Whoever dies here comes back there.</summary>
    public virtual HubGround whereOneReturns => this;

    public override bool isShared => true;

    public override bool Holds(PlayerBody player) => box.Contains(player.Position);

    public override bool MayBeHunted(PlayerBody player) =>
        player is { isAlive: true, invulnerable: false, isAside: false } && (Holds(player) || HasHit(player));

    public override bool LetsFollow(Vector3 from, Vector3 to) =>
        Vector3.Distance(to, middle) < pursuit || Vector3.Distance(from, middle) < pursuit;

    public override void Remember(PlayerBody attacker)
    {
        double now = attacker.Clock.Time;
        // Whoever has left would else be kept for good.
        for (int i = attackers.Count - 1; i >= 0; i--)
        {
            if (attackers[i].Who == attacker || attackers[i].Until <= now)
                attackers.RemoveAt(i);
        }
        attackers.Add((attacker, now + grudge));
    }

    // About what its players fight for, and never outside its room, which is free of walls.
    public override Vector3 GetSpawnPosition(SpawnWaveData.Position position)
    {
        if (spawnRadius <= 0)
            return base.GetSpawnPosition(position);
        float share = position switch
        {
            SpawnWaveData.Position.Random => 1,
            SpawnWaveData.Position.RandomReduced => ReducedShare,
            _ => 0,
        };
        return Vector3.Clamp(middle + World.Current.Random.OnUnitSphere * (spawnRadius * share), box.Min, box.Max);
    }

    // This box lies far from the world's origin: it shrinks about its own middle.
    public override Vector3 GetNearbyPoint(Vector3 point, float range, float boundsScale) =>
        GetNearbyPointInBounds(new Bounds(box.Center, box.Size * boundsScale), point, range, 1);

    public override PlayerBody? ChoosePrey(GrappleEnemy hunter)
    {
        if (EntityManager.Instance is not { } registry)
            return null;
        PlayerBody? best = null;
        float least = float.PositiveInfinity;
        foreach (var candidate in registry.players)
        {
            float distance = Vector3.Distance(hunter.Position, candidate.Position);
            float priority = candidate.health + distance;
            if (priority >= least || distance >= Sight || !MayBeHunted(candidate))
                continue;
            priority += Crowding * CountOthersAfter(candidate, hunter, registry);
            if (priority >= least || hunter.World.Physics.Linecast(hunter.Position, candidate.Position, out _, CoverMask))
                continue;
            least = priority;
            best = candidate;
        }
        return best;
    }

    private static int CountOthersAfter(PlayerBody player, GrappleEnemy hunter, EntityManager registry)
    {
        int count = 0;
        foreach (var enemy in registry.enemies)
            count += enemy is EnemyAI && enemy != hunter && enemy.target == player ? 1 : 0;
        return count;
    }

    protected bool HasHit(PlayerBody player)
    {
        foreach (var (who, until) in attackers)
        {
            if (who == player)
                return until > player.Clock.Time;
        }
        return false;
    }
}
