/*
 * Measures how many enemy shots miss, judged by where the victim is on his own client and not
 * where others see him. Look first extends ways with the stretch a client's own avatar covered
 * since the last frame, then NoteNew takes up bullets from the screen world, and Follow holds the
 * two paths against each other. A shot enters counts only after its flight has ended, and Dodged
 * reads from there.
 */
namespace Vorax.Scenarios;

/// <summary>How many of the enemies' shots pass the player at whom they were aimed, where he truly is.</summary>
internal sealed class BoltWatch(World server, World screen, IReadOnlyDictionary<World, PlayerBody> players)
{
    /// <summary>His own width and the bolt's.</summary>
    private const float Reach = 1.25f;

    private readonly Dictionary<int, Shot> flying = [];
    private readonly Dictionary<World, Way> ways = [];
    private readonly List<int> landed = [];
    private readonly Dictionary<PlayerBody, (int All, int Hits)> counts = [];

    private sealed record Shot(Way Way, World Victim)
    {
        public bool HasHit { get; set; }
    }

    public double Dodged(Func<PlayerBody, bool> which)
    {
        var some = counts.Where(of => which(of.Key)).Select(static of => of.Value).ToList();
        // With 10 shots counted and 3 hits this gives 0.7. With none counted, 0 / 0.0 makes it
        // NaN.
        return 1 - some.Sum(static of => of.Hits) / (double)some.Sum(static of => of.All);
    }

    /// <summary>Call it once a frame.</summary>
    public void Look()
    {
        foreach (var client in players.Keys)
        {
            using var turn = client.Enter();
            // The new stretch begins where and when the last one ended, so that no movement is
            // lost between frames. The first one begins and ends at the same time.
            if (EntityManager.Instance?.localMultiplayerAvatar is { } own)
                ways[client] = new Way(ways.TryGetValue(client, out var last) ? last.End : client.Network!.Time, client.Network!.Time, last.To, own.Position);
        }
        NoteNew();
        Follow();
    }

    private void NoteNew()
    {
        using var turn = screen.Enter();
        foreach (var bullet in GlobalEvents.Instance?.bullets ?? [])
        {
            // The victim is whomever the server's enemy targets when the bullet is first noted; a
            // later change of target does not alter the shot.
            if (!flying.ContainsKey(bullet.data.bulletHash)
                && server.Network!.Find(bullet.data.entityNetworkIdentity.Id)?.Get<GrappleEnemy>()?.target is PlayerBody prey
                && players.FirstOrDefault(player => player.Value == prey).Key is { } victim)
                flying[bullet.data.bulletHash] = new Shot(bullet.way, victim);
        }
    }

    private void Follow()
    {
        landed.Clear();
        foreach (var (hash, shot) in flying)
        {
            var player = ways[shot.Victim];
            shot.HasHit |= shot.Way.Nearest(player) <= Reach;
            // The flight reaches into the player's latest stretch, so it may yet hit him and is
            // not counted.
            if (shot.Way.End >= player.Start)
                continue;
            landed.Add(hash);
            var (all, hits) = counts.GetValueOrDefault(players[shot.Victim]);
            counts[players[shot.Victim]] = (all + 1, hits + (shot.HasHit ? 1 : 0));
        }
        landed.ForEach(hash => flying.Remove(hash));
    }
}
