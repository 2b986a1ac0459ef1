namespace Vorax.Scenarios;

/// <summary>Looks on hunted players' own screens: when a missile was seen to be after him, and how near he was when it went off.</summary>
internal sealed class MissileWatch(Bench bench)
{
    private readonly Dictionary<(Machine, uint), Hunted> hunts = [];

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
            if (EntityManager.Instance?.player is not { } rig)
                continue;
            foreach (var thing in client.World.Network!.Objects)
            {
                if (thing.Get<Missile>() is not { } missile)
                    continue;
                var key = (client, thing.NetId);
                if (!hunts.TryGetValue(key, out var hunt))
                {
                    if (missile is { isAlive: true, killed: false, activityTarget: GrapplePlayer })
                        hunts[key] = new Hunted(bench.Now);
                }
                else if (missile.killed && !hunt.HasEnded)
                {
                    hunts[key] = hunt with { HasEnded = true };
                    Ended++;
                    if (Vector3.Distance(missile.Position, rig.Position + Vector3.UnitY) > missile.range)
                        continue;
                    struck++;
                    Warnings.Add(bench.Now - hunt.Since);
                }
            }
        }
    }

    private readonly record struct Hunted(double Since, bool HasEnded = false);
}
