using Vorax.Content.Bosses;

namespace Vorax.Scenarios;

/// <summary>One giant in the bowl of a hub, and players near and far who fight him until he falls.</summary>
internal sealed class GiantFight : IDisposable
{
    private const float LostShare = 0.02f;
    private const float LongestRoundTrip = 0.2f;
    private const float UsualFrames = 72;

    /// <summary>Of those after the first few: not everybody has a fast machine, and sixteen such fights would take all day.</summary>
    private const float FewFrames = 36;
    private const int FastMachines = 4;

    private readonly List<PlayerEntity> elsewhere = [];

    /// <param name="roundTrip">Of all of them; none: from 0 to 200 ms.</param>
    public GiantFight(int seed, int players, float? roundTrip = null, float frameRate = UsualFrames)
    {
        Bench = new Bench(seed);
        Bench.RunUntil(() => Bench.Server.Session.IsServer && Bench.Server.World.Scenes.ActiveName != "", 20);
        for (int i = 0; i < players; i++)
            Join(roundTrip ?? LongestRoundTrip * i / Math.Max(1, players - 1), i < FastMachines ? frameRate : FewFrames);
        AllPlay = Bench.RunUntil(() => Bench.Clients.All(static client => Bench.IsPlaying(client.World)), 20);
    }

    /// <summary>Beside a world that somebody looks into: nobody has joined yet.</summary>
    public GiantFight(World watched, int others)
    {
        Bench = new Bench(watched.Random.Range(0, int.MaxValue));
        Bench.Accompany(watched, LongestRoundTrip, LostShare);
        for (int i = 0; i < others; i++)
            Bench.Add(LongestRoundTrip / 2, LostShare);
    }

    public Bench Bench { get; }

    public World Server => Bench.Server.World;

    public bool AllPlay { get; }

    public GiantsBeacon Beacon => Server.FindAny<GiantsBeacon>()!;

    public GrappleEnemy? Giant => Beacon.giant;

    public int Faults => Server.Faults + Bench.Clients.Sum(static client => client.World.Faults);

    /// <summary>Somebody's body on the server.</summary>
    public PlayerBody BodyOf(Machine client)
    {
        using var turn = client.World.Enter();
        return Server.Network!.Find(EntityManager.Instance!.localMultiplayerAvatar!.Identity!.NetId)!.Get<PlayerBody>()!;
    }

    public Machine Join(float roundTrip, float frameRate = UsualFrames)
    {
        var client = Bench.Add(roundTrip, LostShare, frameRate);
        Bench.Join(client);
        return client;
    }

    /// <summary>Somebody has killed him: he has not left by himself.</summary>
    public bool HasDied { get; private set; }

    public bool HasFallen => Giant is not { killed: false };

    public void RunUntilFallen(double end) => Bench.RunUntil(() => HasFallen, end - Bench.Now);

    /// <summary>Brings him, and waits until he fights.</summary>
    /// <param name="states">Notes what he does meanwhile.</param>
    public void Bring(BossKind kind, BossWatch? states = null)
    {
        Begin(kind);
        Bench.RunUntil(() =>
        {
            using var turn = Server.Enter();
            states?.NoteStates();
            return Giant is { lifeCycleState: PlayerEntity.LifeCycleState.Active };
        }, 20);
        Giant?.OnDeath += (_, _, _) => HasDied = true;
    }

    public void Begin(BossKind kind)
    {
        using var turn = Server.Enter();
        Beacon.Bring(Giants.Of(kind)!);
    }

    /// <returns>Whether he dies of it.</returns>
    public bool Kill()
    {
        using var turn = Server.Enter();
        return Giant?.Kill(null, DamageTypes.System) == true;
    }

    public void CloseOtherBeacons()
    {
        using var turn = Server.Enter();
        foreach (var beacon in GameEventManager.Instance!.spawnHubs)
            beacon.Enabled = beacon.isGiant;
    }

    /// <summary>Somebody on each other ground, who has nothing to do with him.</summary>
    public void PlaceOthers(Template kind)
    {
        using var turn = Server.Enter();
        foreach (var ground in HubGrounds.Instance!.all.Skip(1).Where(static ground => ground.box.Size.X > 0))
        {
            if (ground.Spawn(kind, ground.box.Center, Quaternion.Identity)?.Get<PlayerEntity>() is not { } other)
                continue;
            other.invulnerable = true;
            elsewhere.Add(other);
        }
    }

    public int OthersFell { get; private set; }

    /// <summary>Whether they are still there; then they go.</summary>
    public void CountOthers()
    {
        using var turn = Server.Enter();
        OthersFell += elsewhere.Count(static other => other.lifeCycleState == PlayerEntity.LifeCycleState.Inactive);
        elsewhere.ForEach(static other => SimplePool.Despawn(other.Object));
        elsewhere.Clear();
    }

    public void Dispose() => Bench.Dispose();
}
