namespace Vorax.Scenarios;

/// <summary>
/// Finds what clients show otherwise than it is on the server: everything has to be the same some time after its last change, and
/// to be gone everywhere some time after its end.
/// </summary>
/// <param name="stateOf">What has to be the same; none: what it asks by itself. It does not ask for what has no state.</param>
internal sealed class CopyWatch(World server, IReadOnlyList<World> clients, Func<NetworkIdentity, object?>? stateOf = null)
{
    /// <summary>Seconds that a change may take.</summary>
    private const double Patience = 1;

    private readonly Dictionary<uint, Truth> living = [];
    private readonly Dictionary<uint, Truth> gone = [];
    private readonly Dictionary<(World, uint), double> apart = [];
    private readonly HashSet<string> differences = [];

    public IReadOnlyCollection<string> Differences => differences;

    /// <summary>The templates of everything that was there at some time.</summary>
    public HashSet<string> Seen { get; } = [];

    /// <summary>Call it once a frame.</summary>
    public void Look(double now)
    {
        foreach (var identity in server.Network!.Objects)
        {
            if (StateOf(identity) is not { } state)
                continue;
            if (living.TryGetValue(identity.NetId, out var known) && known.State.Equals(state))
                continue;
            string name = identity.Object.Template?.Name ?? identity.Object.Name;
            Seen.Add(name);
            living[identity.NetId] = new Truth(name, state, now);
        }
        foreach (var (id, truth) in living)
        {
            if (server.Network.Find(id) is not null)
                continue;
            living.Remove(id);
            gone[id] = truth with { Since = now };
        }
        foreach (var client in clients)
            Compare(client, now);
    }

    private void Compare(World client, double now)
    {
        foreach (var (id, truth) in living)
        {
            var copy = client.Network?.Find(id);
            var shown = copy is null ? null : StateOf(copy);
            if (copy is not null && (shown is null || shown.Equals(truth.State)))
            {
                apart.Remove((client, id));
                continue;
            }
            // A client may foretell something, and be wrong for a moment.
            apart.TryAdd((client, id), now);
            if (now - Math.Max(truth.Since, apart[(client, id)]) >= Patience)
                differences.Add(copy is null ? $"{truth.Name} is missing" : $"{truth.Name} shows {shown} where it is {truth.State}");
        }
        foreach (var (id, truth) in gone)
        {
            if (now - truth.Since > Patience && client.Network?.Find(id) is not null)
                differences.Add($"{truth.Name} is still there");
        }
    }

    // A player's health stands in his record; his body only feels the blows.
    private object? StateOf(NetworkIdentity identity)
    {
        if (stateOf is not null)
            return stateOf(identity);
        if (identity.Get<NetworkedPlayerData>() is { } record)
            return new State(record.health, record.healthMax, record.lifeCycleState, HasFallen: false, default, identity.Object.Active, Shield: 0, Barrier: 0);
        return identity.Get<GrappleEnemy>() is { } enemy
            ? new State(enemy.health, enemy.healthMax, enemy.lifeCycleState, enemy.killed, enemy.activity, identity.Object.Active,
                enemy.activeShield.OrNone() is { isAlive: true } shield ? shield.health : 0, enemy.shieldAmount)
            : null;
    }

    private sealed record Truth(string Name, object State, double Since);

    private readonly record struct State(float Health, float Most, PlayerEntity.LifeCycleState Life, bool HasFallen, Activity Does, bool IsActive, float Shield, float Barrier);
}
