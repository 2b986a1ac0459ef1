namespace Vorax.Scenarios;

/// <summary>Those who come and go: most of them without a world of their own, some as whole players.</summary>
/// <param name="stay">Seconds that one of them stays, on the whole; then another one comes.</param>
internal sealed class DayCrowd(Bench bench, Rng chance, float stay)
{
    private const float LongestRoundTrip = 0.2f;
    private const float LostShare = 0.02f;

    /// <summary>Of those who leave: somebody whose line breaks.</summary>
    private const float Lost = 0.3f;

    /// <summary>His clock learns the server's from several answers.</summary>
    private const double SecondsToSettle = 8;

    private const float SecondsBetweenSteps = 0.25f;

    private readonly List<DayVisitor> visitors = [];
    private readonly List<Machine> players = [];
    private readonly List<(Machine Player, int Number)> newcomers = [];
    private double playsSince;
    private bool isListening;
    private int wanted;
    private int wantedPlayers;

    public Machine? FirstPlayer => players.Count > 0 ? players[0] : null;

    public int Arrivals { get; private set; }

    public bool AreAllGone => visitors.TrueForAll(static one => one.IsGone) && players.TrueForAll(static one => !one.Session.IsClient);

    /// <param name="all">How many shall be there.</param>
    /// <param name="full">So many of them are whole players.</param>
    public void Want(int all, int full)
    {
        (wanted, wantedPlayers) = (all - full, full);
        if (isListening)
            return;
        isListening = true;
        bench.Stepped += Step;
    }

    /// <summary>Lets somebody come or go.</summary>
    public void Change()
    {
        visitors.RemoveAll(static one => one.IsGone);
        // Whose line has broken keeps his place until the server notices.
        bool hasRoom = bench.Server.Session.Connections.Count < Bench.MostClients;
        // He was called away, or found no room after all: another one comes.
        foreach (var one in players.FindAll(static one => !one.Session.Exists()))
            Dismiss(one);
        foreach (var one in visitors)
        {
            if (chance.Chance(SecondsBetweenSteps / stay))
                Dismiss(one);
        }
        newcomers.RemoveAll(Begin);
        if (visitors.Count > wanted)
            Dismiss(visitors[^1]);
        else if (visitors.Count < wanted && players.Count == wantedPlayers && hasRoom)
            Invite();
        if (players.Count > wantedPlayers)
            Dismiss(players[^1]);
        else if (players.Count < wantedPlayers && hasRoom)
            AddPlayer();
    }

    /// <summary>What one of the players sees, against what is.</summary>
    public void Compare(Samples clockErrors, Samples poseErrors)
    {
        if (players.Count == 0 || !Bench.IsPlaying(players[0].World))
            playsSince = bench.Now;
        if (bench.Now - playsSince < SecondsToSettle)
            return;
        var session = players[0].Session;
        clockErrors.Add(Math.Abs(players[0].Offset - bench.Server.Offset));
        foreach (var visitor in visitors)
        {
            if (visitor.IsIn && session.Find(visitor.Body)?.Get<NetworkPose>() is { ShownTime: > 0 } pose)
                poseErrors.Add(Vector3.Distance(pose.Position, visitor.PlaceAt(pose.ShownTime)));
        }
    }

    /// <summary>How many are there and do not know that the server closes.</summary>
    public int CountUntold() => visitors.Count(static one => one is { IsGone: false, IsIn: true, IsToldOfEnd: false }) + players.Count(static one => !IsToldOfEnd(one.World));

    /// <summary>The first whole player, as the server knows him.</summary>
    public NetworkedPlayer? FindRacer()
    {
        using var turn = bench.Server.World.Enter();
        return players.Count == 0 ? null : EntityManager.Instance!.networkedPlayers.Find(known => players[0].Session.Find(known.Identity!.NetId) is { IsOwned: true });
    }

    /// <summary>The first whole player reads how an event has ended.</summary>
    public bool ReadsResults()
    {
        using var turn = players[0].World.Enter();
        return GameEventManager.Instance is { statusLine: not null } events && events.gameEvents.Exists(static made => made.state == GameEventState.Ended);
    }

    private static bool IsToldOfEnd(World world)
    {
        using var turn = world.Enter();
        return EntityManager.Instance?.player.OrNone()?.hudController?.textOverlayText?.localizableString.id == "online_closing";
    }

    private void Step()
    {
        foreach (var one in visitors)
            one.Step(bench.Now);
    }

    private void Invite()
    {
        int number = ++Arrivals;
        float radius = chance.Range(90, 170);
        float height = chance.Range(195, 240);
        double pace = chance.Range(0.2f, 0.45f);
        var visitor = new DayVisitor(bench.NewLine($"10.1.{number / 250 % 250}.{number % 250 + 1}"), bench.Server, number, time =>
        {
            var (sin, cos) = Math.SinCos(time % 10_000 * pace + number);
            return new Vector3(radius * (float)cos, height + 12 * (float)Math.Sin(time % 10_000 * 0.6), radius * (float)sin);
        });
        visitors.Add(visitor);
        visitor.Join();
    }

    // Some say goodbye, others are heard of no more.
    private void Dismiss(DayVisitor one)
    {
        if (chance.Chance(Lost))
            one.Vanish();
        else
            one.Leave();
    }

    private void Dismiss(Machine player)
    {
        players.Remove(player);
        bench.Remove(player);
    }

    private void AddPlayer()
    {
        int number = ++Arrivals;
        var player = bench.Add(LongestRoundTrip * (1 + number % 4) / 4, LostShare);
        players.Add(player);
        bench.Join(player);
        newcomers.Add((player, number));
    }

    // What plays lives in the hub itself, and so begins there.
    private bool Begin((Machine Player, int Number) newcomer)
    {
        var (player, number) = newcomer;
        if (!players.Contains(player))
            return true;
        if (!Bench.IsPlaying(player.World))
            return false;
        if (number % 2 == 0)
            player.Play((rig, keys) => new EventGuest(rig, keys, number, isNew: number % 4 == 0).Play);
        else
            player.Play(static (rig, keys) => new MawGuest(rig, BossPlayer.Practised.Make(rig, keys)).Play);
        return true;
    }
}
