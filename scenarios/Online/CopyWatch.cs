namespace Vorax.Scenarios;

/// <summary>
/// Finds what clients show otherwise than it is on the server: everything has to be the same some time after its last change, and
/// to be gone everywhere some time after its end.
/// </summary>
internal sealed class CopyWatch(World server, IReadOnlyList<World> clients)
{
    /// <summary>Seconds that a change may take.</summary>
    private const double Patience = 1;

    private readonly Dictionary<uint, Truth> living = [];
    private readonly Dictionary<uint, Truth> gone = [];
    private readonly HashSet<string> differences = [];

    public IReadOnlyCollection<string> Differences => differences;

    /// <summary>Things that were there at some time.</summary>
    public int Seen { get; private set; }

    /// <summary>Call it once a frame.</summary>
    public void Look(double now)
    {
        foreach (var identity in server.Network!.Objects)
        {
            if (identity.Get<PlayerEntity>() is not { } entity)
                continue;
            var state = new State(entity.health, entity.healthMax, entity.lifeCycleState, identity.Object.Active);
            if (!living.TryGetValue(identity.NetId, out var known))
                Seen++;
            if (known is null || known.State != state)
                living[identity.NetId] = new Truth(identity.Object.Template?.Name ?? identity.Object.Name, state, now);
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
            if (now - truth.Since < Patience)
                continue;
            if (client.Network?.Find(id) is not { } copy)
                differences.Add($"{truth.Name} is missing");
            else if (copy.Get<PlayerEntity>() is { } entity)
                Compare(truth, new State(entity.health, entity.healthMax, entity.lifeCycleState, copy.Object.Active));
        }
        foreach (var (id, truth) in gone)
        {
            if (now - truth.Since > Patience && client.Network?.Find(id) is not null)
                differences.Add($"{truth.Name} is still there");
        }
    }

    private void Compare(Truth truth, State shown)
    {
        if (shown != truth.State)
            differences.Add($"{truth.Name} shows {shown} where it is {truth.State}");
    }

    private sealed record Truth(string Name, State State, double Since);

    private readonly record struct State(float Health, float Most, PlayerEntity.LifeCycleState Life, bool IsActive);
}
