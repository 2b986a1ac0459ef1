namespace Vorax.Scenarios;

/// <summary>Looks on hunted players' own screens: when a missile was seen to be after him, and how near he was when it went off.</summary>
internal sealed class MissileWatch
{
    /// <summary>Seconds until all know of a blow.</summary>
    private const double LongestNews = 0.8;

    /// <summary>Metres that he may fly in that time.</summary>
    private const float Apart = 60;

    private readonly Bench bench;
    private readonly List<(Vector3 Place, double Time)> blows = [];
    private readonly Dictionary<(Machine, uint), Hunt> hunts = [];

    public MissileWatch(Bench bench)
    {
        this.bench = bench;
        using var turn = bench.Server.World.Enter();
        EntityManager.Instance!.OnDamageReported += (_, hurt, type, _, _) =>
        {
            if (hurt is PlayerBody && type == DamageTypes.Missile)
                blows.Add((hurt.Position, bench.Now));
        };
    }

    /// <summary>Seconds from the first sign to the blast of those that struck.</summary>
    public IEnumerable<double> Warnings => hunts.Values
        .Where(hunt => hunt.IsOver && hunt.Distance <= hunt.Range
            && blows.Exists(blow => Math.Abs(blow.Time - hunt.LastSeen) < LongestNews && Vector3.Distance(blow.Place, hunt.Prey) < Apart))
        .Select(static hunt => hunt.LastSeen - hunt.Since);

    /// <summary>Missiles that were after somebody, and have gone off.</summary>
    public int Ended => hunts.Values.Count(static hunt => hunt.IsOver);

    public double Dodged => Ended == 0 ? double.NaN : hunts.Values.Count(static hunt => hunt.IsOver && hunt.Distance > hunt.Range) / (double)Ended;

    public void Look()
    {
        foreach (var client in bench.Clients)
        {
            using var turn = client.World.Enter();
            if (EntityManager.Instance?.player is { } rig)
                LookAt(client, rig);
        }
    }

    private void LookAt(Machine client, GrapplePlayer rig)
    {
        foreach (var thing in client.World.Network!.Objects)
        {
            // One whose end was foretold wrongly comes back, and is still the same.
            if (thing.Get<Missile>() is { killed: false, activityTarget: GrapplePlayer } missile)
                hunts[(client, thing.NetId)] = new Hunt(
                    hunts.TryGetValue((client, thing.NetId), out var known) ? known.Since : bench.Now, bench.Now, rig.Position,
                    Vector3.Distance(missile.Position, rig.Position + Vector3.UnitY), missile.range);
        }
        foreach (var (key, hunt) in hunts)
        {
            if (!hunt.IsOver && key.Item1 == client && client.World.Network.Find(key.Item2) is null)
                hunts[key] = hunt with { IsOver = true };
        }
    }

    /// <param name="Distance">From him, when it was last seen.</param>
    private readonly record struct Hunt(double Since, double LastSeen, Vector3 Prey, float Distance, float Range, bool IsOver = false);
}
