namespace Vorax.Scenarios;

/// <summary>Looks on hunted players' own screens: when a missile was seen to be after him, and how near he was when it went off.</summary>
internal sealed class MissileWatch(Bench bench)
{
    private readonly Dictionary<(Machine, uint), Hunt> hunts = [];

    private int struck;

    /// <summary>Seconds from the first sign to the blast of those that went off near enough to strike.</summary>
    public List<double> Warnings { get; } = [];

    /// <summary>Missiles that were after somebody, and have gone off.</summary>
    public int Ended { get; private set; }

    public double Dodged => Ended == 0 ? double.NaN : 1 - (double)struck / Ended;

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
            if (thing.Get<Missile>() is not { killed: false, activityTarget: GrapplePlayer } missile)
                continue;
            var key = (client, thing.NetId);
            hunts[key] = new Hunt(hunts.TryGetValue(key, out var known) ? known.Since : bench.Now, Vector3.Distance(missile.Position, rig.Position + Vector3.UnitY), missile.range);
        }
        foreach (var (key, hunt) in hunts)
        {
            if (key.Item1 != client || client.World.Network.Find(key.Item2)?.Get<Missile>() is { killed: false })
                continue;
            hunts.Remove(key);
            Ended++;
            if (hunt.Distance > hunt.Range)
                continue;
            struck++;
            Warnings.Add(bench.Now - hunt.Since);
        }
    }

    /// <param name="Distance">From him, when it was last seen.</param>
    private readonly record struct Hunt(double Since, float Distance, float Range);
}
