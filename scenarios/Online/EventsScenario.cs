using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>
/// Strangers in the hub, near and far: does something begin for each of them within a minute, does it end as it should, and can anybody
/// spoil it?
/// </summary>
public sealed partial class EventsScenario : Scenario
{
    private const float LongestRoundTrip = 0.2f;
    private const float LostShare = 0.02f;
    private const double Most = 0.99;

    /// <summary>Share of the finishes that server and racer may tell differently. It is about 1 %.</summary>
    private const double MostFinishesApart = 0.05;
    private const int FewGuests = 6;
    private const double Hour = 3600;
    private const double ShortHour = 60;

    /// <summary>So often a long run tells how it stands, in case nobody can wait for its end.</summary>
    private const double BetweenNews = 300;

    /// <summary>In the short form events end so soon.</summary>
    private const int ShortEvent = 12;

    private readonly List<string> left = [];
    private int faults;

    public override string Name => "events";

    public override string About => "strangers in the hub: races, rushes, duels and deathmatches begin, end and pay, and nobody spoils them";

    public override float Seconds => 300;

    private int Guests => IsShort ? FewGuests : Bench.MostClients;

    public override void Build()
    {
        if (!Measures)
            BuildStage();
    }

    public override IEnumerator<Wait> Script()
    {
        if (!Measures)
        {
            yield return Wait.Run(TakePictures());
            yield break;
        }
        if (Only is null or "hour")
            SpendAnHour();
        yield return Wait.Frame;
        if (Only == "beacons" || (Only is null && !IsShort))
            FightForBeacons();
        yield return Wait.Frame;
        if (Only == "deathmatch" || (Only is null && !IsShort))
            FightInTheCanyon();
        yield return Wait.Frame;
        if (Only is null or "friends")
            SpendEveningWithFriends();
        yield return Wait.Frame;
        if (Only is null or "races")
            RaceCutters();
        yield return Wait.Frame;
        if (Only == "courses" || (Only is null && !IsShort))
            FlyCourses();
        yield return Wait.Frame;
        if (Only is null or "lies")
            Lie();
        yield return Wait.Frame;
        if (Only is null or "orders")
            TryAllOrders();
        Check("faults", faults == 0, $"{faults} on all machines");
        Figure("left_behind", left.Count, "things");
        Check("nothing_stays", left.Count == 0, string.Join(", ", left.Take(10)));
    }

    private Bench Open(int guests, Func<int, float> roundTrip, float frameRate = 72)
    {
        var bench = new Bench(World.Random.Range(0, int.MaxValue));
        bench.Open();
        for (int i = 0; i < guests; i++)
            bench.Join(bench.Add(roundTrip(i), LostShare, frameRate));
        if (!bench.AwaitAll())
            Check("all_play", false, "somebody did not get in");
        return bench;
    }

    private void Close(Bench bench)
    {
        faults += bench.Server.World.Faults + bench.Clients.Sum(static client => client.World.Faults);
        bench.Dispose();
    }

    private static T Find<T>(World world, int number = 0) where T : GameEvent
    {
        using var turn = world.Enter();
        return GameEventManager.Instance!.gameEvents.OfType<T>().ElementAt(number);
    }

    private void SpendAnHour()
    {
        var bench = Open(Guests, i => LongestRoundTrip * i / (Guests - 1));
        if (IsShort)
            SetLength(bench, ShortEvent);
        LetAllPlay(bench);
        var watch = new EventWatch(bench);
        var peace = new ReturnWatch(bench);
        bench.Run(IsShort ? 5 : 60);
        foreach (var machine in (Machine[])[bench.Server, .. bench.Clients])
            machine.Expense.Reset();
        var pay = new PayRecord(bench);
        double seconds = IsShort ? ShortHour : Hour;
        for (double until = Math.Min(BetweenNews, seconds), spent = 0; spent < seconds; until = Math.Min(until + BetweenNews, seconds))
        {
            bench.Run(until - spent);
            spent = until;
            Log.Info($"After {spent / 60:0} minutes: {watch.Ended.Values.Sum()} events ended, {watch.Broken.Count} not as they should, "
                + $"{watch.ResultsApart} results differ, {watch.Strays} strays, idle {watch.Idle:0.00}, first minute {watch.FirstMinutes.Within(0.95):0} s, "
                + $"best earned {pay.BestOf(1)} within a minute, {pay.BestOf(5)} within five, {pay.BestOf((int)(spent / 60))} in all");
        }
        Tell(bench, watch, pay, seconds);
        TellReturns(peace);
        Close(bench);
    }

    private double TellReturns(ReturnWatch peace)
    {
        double intoFire = peace.IntoFire / (double)Math.Max(1, peace.Returns);
        Figure("returned_into_fire", intoFire, $"of {peace.Returns} returns: hit again at once by whoever had killed him; {peace.ByChance:0.000} by any one of the others");
        return intoFire;
    }

    private static void LetAllPlay(Bench bench)
    {
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            int who = i;
            bench.Clients[i].Play((rig, keys) => new EventGuest(rig, keys, who, isNew: who % 2 == 0).Play);
        }
    }

    private static void SetLength(Bench bench, int seconds)
    {
        foreach (var machine in (Machine[])[bench.Server, .. bench.Clients])
        {
            using var turn = machine.World.Enter();
            foreach (var made in GameEventManager.Instance!.gameEvents)
                made.timeoutTime = seconds;
        }
    }

    private void Tell(Bench bench, EventWatch watch, PayRecord pay, double seconds)
    {
        var cost = bench.Server.Expense;
        double frame = cost.Milliseconds.Within(Most);
        double down = cost.Sent / seconds / Guests / 1000;
        double garbage = bench.Clients.Max(static client => client.Expense.UsualGarbage);
        int ended = watch.Ended.Values.Sum();
        foreach (int minutes in (int[])[1, 5, 15, 60])
        {
            if (minutes * 60 <= seconds)
                Figure($"best_earns_{minutes}", pay.BestOf(minutes), "experience within so many minutes");
        }
        Figure("first_minute", watch.FirstMinutes.Within(0.5), "s to an event or a fight, for half of them");
        Figure("first_minute_95", watch.FirstMinutes.Within(0.95), "s");
        Figure("idle", watch.Idle, "of their time");
        Figure("ended", ended, $"events: {string.Join(", ", watch.Ended.Select(static kind => $"{kind.Value} {kind.Key}"))}");
        Figure("results_apart", watch.ResultsApart, "on some machine");
        Figure("finish_error", watch.FinishErrors.Within(Most), $"s in {watch.FinishErrors.Count} finishes");
        Figure("finishes_apart", watch.FinishesApart, "with a ring missed, or a finish reached, for server or racer alone");
        Figure("shard_apart", watch.ShardsApart.Within(Most), $"m, in {watch.ShardsApart.Count} looks at one");
        Figure("strays", watch.Strays, "enemies far from their beacon");
        // How far the fights there come is left to the players.
        var kinds = KindsIn(GetBeacons(bench).Zip(BeaconWaves.All, (beacon, waves) => waves.Take(watch.Waves[beacon])));
        var unmet = kinds.Except(watch.Met).Select(static kind => kind.Name).Order().ToList();
        Figure("kinds_met", kinds.Count - unmet.Count, $"of {kinds.Count} that come with the waves which have begun");
        Figure("server_frame", frame, "ms");
        Figure("down", down, "kB/s to each player");
        Figure("garbage_server", cost.UsualGarbage, "bytes a frame");
        Figure("garbage_client", garbage, "bytes a frame");
        Check("events_end", watch.Broken.Count == 0, string.Join("; ", watch.Broken.Take(5)));
        Check("enough_events", ended >= (IsShort ? 1 : 30) && (IsShort || Enum.GetValues<GameEventType>().All(kind => watch.Ended.GetValueOrDefault(kind) >= 3)), $"{ended}");
        Check("results_agree", watch.ResultsApart == 0, $"{watch.ResultsApart}");
        Check("shards_are_alike", !(watch.ShardsApart.Within(Most) > 0.5), $"{watch.ShardsApart.Within(Most):0.00} m apart");
        Check("no_strays", watch.Strays == 0, $"{watch.Strays}");
        Check("finishes_are_true", !(watch.FinishErrors.Within(Most) > 0.02), $"{watch.FinishErrors.Within(Most):0.000} s off");
        Check("finishes_agree", watch.FinishesApart <= Math.Max(1, MostFinishesApart * watch.FinishErrors.Count), $"{watch.FinishesApart} do not");
        Check("line_is_enough", down <= 100, $"{down:0} kB/s");
        if (IsShort)
            return;
        Check("all_are_met", unmet.Count == 0, string.Join(", ", unmet));
        Check("first_minute", watch.FirstMinutes.Within(0.5) <= 30 && watch.FirstMinutes.Within(0.95) <= 60,
            $"{watch.FirstMinutes.Within(0.5):0} s, {watch.FirstMinutes.Within(0.95):0} s for the slowest");
        Check("somebody_is_there", watch.Idle <= 0.25, $"{watch.Idle:P0} of their time nothing happens");
        Check("server_keeps_up", frame <= 6, $"1 % of frames take more than {frame:0.0} ms");
        Check("little_garbage", cost.UsualGarbage <= 100 && garbage <= 16, $"{cost.UsualGarbage:0} and {garbage:0} bytes a frame");
    }

    // Seven fly all rings, one goes straight to the finish.
    private void RaceCutters()
    {
        foreach (int course in IsShort ? [0] : (int[])[0, 1])
        {
            foreach (float speed in IsShort ? [72] : (float[])[30, 72])
            {
                var bench = Open(Pilots, static i => LongestRoundTrip * i / (Pilots - 1));
                for (int i = 0; i < Pilots; i++)
                {
                    int who = i;
                    bench.Clients[i].Play((rig, _) => new RacePilot(rig, speed * (1 - 0.01f * who), cuts: who == 3).Play);
                }
                Begin<RaceGameEvent>(bench, course);
                var race = Find<RaceGameEvent>(bench.Server.World, course);
                bool ends = bench.RunUntil(() => race.state == GameEventState.Ended, 220);
                using (bench.Server.World.Enter())
                {
                    var cutter = bench.Server.World.Network!.Find(IdOf(bench.Clients[3]))?.Get<NetworkedPlayer>();
                    int place = cutter is null ? -1 : race.GetPlayerPosition(cutter) + 1;
                    string name = $"cutter_{(course == 0 ? "sprint" : "long")}_{speed:0}";
                    Figure(name, place, $"place of {race.participants.Count} with a short cut");
                    Check(name, ends && (place == 0 || place == race.participants.Count), $"he comes in at {place}");
                    Check(name + "_others", race.participants.Count(static one => one.isFinished) >= Pilots - 1, $"{race.participants.Count(static one => one.isFinished)} arrive");
                }
                Close(bench);
            }
        }
    }

    private static uint IdOf(Machine machine)
    {
        using var turn = machine.World.Enter();
        return EntityManager.Instance!.networkedPlayer!.Identity!.NetId;
    }

    // The first offers it, all others come.
    private static void Begin<T>(Bench bench, int number = 0) where T : GameEvent
    {
        using (bench.Clients[0].World.Enter())
            Find<T>(bench.Clients[0].World, number).Offer();
        bench.RunUntil(() => Find<T>(bench.Server.World, number).state == GameEventState.Inviting, 3);
        bench.Run(0.5);
        foreach (var client in bench.Clients.Skip(1))
        {
            using var turn = client.World.Enter();
            Find<T>(client.World, number).Accept();
        }
        bench.RunUntil(() => Find<T>(bench.Server.World, number).state == GameEventState.Started, 20);
    }
}
