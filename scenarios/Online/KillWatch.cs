namespace Vorax.Scenarios;

/// <summary>The kills that players' own screens show before the server tells: how soon after the last bullet, and which were wrong.</summary>
internal sealed class KillWatch
{
    // Handlers run inside frames whose garbage is measured.
    private const int Room = 4096;

    private readonly List<double> delays = new(Room);
    private readonly HashSet<PlayerEntity> foretold = new(Room);

    /// <summary>Frames from the last bullet's arrival to the death on the shooter's screen.</summary>
    public Samples Frames
    {
        get
        {
            var frames = new Samples();
            delays.ForEach(frames.Add);
            return frames;
        }
    }

    public int Foretold { get; private set; }

    public int TakenBack { get; private set; }

    public void ListenTo(World client, float frameRate)
    {
        using var turn = client.Enter();
        if (GlobalEvents.Instance is not { } shots)
            return;
        shots.foretold.OnForetold += enemy =>
        {
            Foretold++;
            foretold.Add(enemy);
        };
        shots.foretold.OnTakenBack += _ => TakenBack++;
        shots.OnHit += (struck, hash) =>
        {
            if (foretold.Remove(struck) && ArrivalOf(shots, struck, hash) is { } arrival)
                delays.Add((client.Network!.Time - arrival) * frameRate);
        };
    }

    private static double? ArrivalOf(GlobalEvents shots, PlayerEntity struck, int hash)
    {
        foreach (var bullet in shots.bullets)
        {
            if (bullet.isOwn && struck.Get<NetworkIdentity>() is { } identity && bullet.data.HitHash(identity.NetId) == hash)
                return bullet.way.MomentAt(struck.Position, out _);
        }
        return null;
    }
}
