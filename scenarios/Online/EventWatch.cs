namespace Vorax.Scenarios;

/// <summary>Watches all events of a hub: how they run, whether all machines tell the same of them, and who has nothing to do.</summary>
internal sealed class EventWatch
{
    private const double SecondsToTell = 1;
    private const double BetweenGlances = 0.25;
    private const double FightLasts = 10;
    private const float FarthestFromBeacon = 120;

    /// <summary>Metres a second through the finish. Whoever drifts along it is through a centimetre earlier or later, and that takes him long.</summary>
    private const float SlowestFinish = 1;
    private const double AboutFinish = 0.05;

    private readonly Bench bench;
    private readonly Machine[] guests;
    private readonly Dictionary<GameEvent, Run> runs = [];
    private readonly Dictionary<Machine, double> arrived = [];
    private readonly HashSet<Machine> begun = [];
    private readonly HashSet<(RaceGameEvent, double)> finishes = [];
    private double nextGlance;
    private long glances;
    private long idleGlances;

    public EventWatch(Bench bench)
    {
        this.bench = bench;
        guests = [.. bench.Clients];
        bench.Stepped += Look;
    }

    /// <summary>Seconds from the first steps to an event or a fight.</summary>
    public Samples FirstMinutes { get; } = new();

    public double Idle => idleGlances / (double)Math.Max(1, glances);

    /// <summary>Ended as they should, by kind.</summary>
    public Dictionary<GameEventType, int> Ended { get; } = [];

    /// <summary>What went wrong with others.</summary>
    public List<string> Broken { get; } = [];

    /// <summary>Results that some machine told otherwise.</summary>
    public int ResultsApart { get; private set; }

    /// <summary>Seconds between true and judged crossings of the finish.</summary>
    public Samples FinishErrors { get; } = new();

    /// <summary>
    /// Finishes that server and racer tell differently. Whoever flies over the very rim of a ring, for example, is in it here and beside it
    /// there, by millimetres.
    /// </summary>
    public int FinishesApart { get; private set; }

    /// <summary>Metres between the same shard on two machines.</summary>
    public Samples ShardsApart { get; } = new();

    public int Strays { get; private set; }

    /// <summary>Enemies that have lived about a beacon.</summary>
    public HashSet<Template> Met { get; } = [];

    /// <summary>How many of a beacon's waves have begun.</summary>
    public Dictionary<SpawnHub, int> Waves { get; } = [];

    private static NetworkedPlayer? Own => EntityManager.Instance?.networkedPlayer;

    private void Look()
    {
        foreach (var guest in guests)
            NoteFinish(guest);
        using var turn = bench.Server.World.Enter();
        if (GameEventManager.Instance is not { } events)
            return;
        foreach (var made in events.gameEvents.ToArray())
            Follow(made);
        foreach (var (made, run) in runs.ToArray())
        {
            if (!made.Exists() || made.state == GameEventState.Inactive)
                Close(made, run);
        }
        if (bench.Now < nextGlance)
            return;
        nextGlance = bench.Now + BetweenGlances;
        CountStrays(events);
        foreach (var hub in events.spawnHubs)
            Waves[hub] = Math.Max(Waves.GetValueOrDefault(hub), hub.waveCount);
        CompareShards();
        foreach (var guest in guests)
            Glance(guest, events);
    }

    private void Follow(GameEvent made)
    {
        if (made.state == GameEventState.Started && !runs.ContainsKey(made))
        {
            runs[made] = new Run(made.GetEventType());
            foreach (var participant in made.participants)
                runs[made].Experience[participant.netIdentity.Id] = ExperienceOf(participant.netIdentity.Id);
        }
        if (made.state != GameEventState.Ended || !runs.TryGetValue(made, out var run))
            return;
        if (run.EndedAt == 0)
        {
            run.EndedAt = bench.Now;
            NotePay(made, run);
            run.Players.AddRange(made.participants.Select(static participant => participant.netIdentity.Id));
        }
        else if (!run.IsCompared && bench.Now > run.EndedAt + SecondsToTell)
        {
            run.IsCompared = true;
            Compare(made);
        }
    }

    // What each of those must have at least who have earned something by it.
    private static void NotePay(GameEvent made, Run run)
    {
        int best = made.participants.Select(static participant => participant.score).DefaultIfEmpty().Max();
        foreach (var participant in made.participants)
        {
            uint id = participant.netIdentity.Id;
            bool wins = made is RaceGameEvent ? participant.isFinished : participant.score == best && best > 0;
            ulong xp = made is RaceGameEvent ? 50 * (ulong)(made.participants.Count - Place(made, participant) + 1) : 500;
            if (wins && run.Experience.TryGetValue(id, out ulong before))
                run.Pay[id] = before + xp;
        }
    }

    /// <summary>Greater than any for who has left.</summary>
    private ulong ExperienceOf(uint player)
    {
        foreach (var guest in guests)
        {
            using var turn = guest.World.Enter();
            if (Own?.Identity?.NetId == player)
                return PersistentData.data.playerLevel.totalXP;
        }
        return ulong.MaxValue;
    }

    private void Compare(GameEvent made)
    {
        string here = ResultOf(made);
        foreach (var guest in guests)
        {
            using var turn = guest.World.Enter();
            if (guest.World.Network?.Find(made.Identity!.NetId)?.Get<GameEvent>() is not { } seen || ResultOf(seen) == here)
                continue;
            ResultsApart++;
            Broken.Add($"{made.GetEventType()}: {here} there, {ResultOf(seen)} here");
        }
    }

    private static string ResultOf(GameEvent made) => string.Join("; ", made.participants.Select(participant =>
        $"{participant.netIdentity.Id} {participant.score} {participant.finishTime} {Place(made, participant)}"));

    private static int Place(GameEvent made, GameEventParticipant participant) =>
        participant.netIdentity.Target?.Get<NetworkedPlayer>() is { } player ? made.GetPlayerPosition(player) : -1;

    // All who took part are free again.
    private void Close(GameEvent made, Run run)
    {
        runs.Remove(made);
        var held = run.Players.Select(id => bench.Server.World.Network!.Find(id)?.Get<NetworkedPlayer>())
            .Where(player => player is not null && made.Exists() && made.Holds(player)).ToList();
        foreach (var (player, due) in run.Pay)
        {
            if (ExperienceOf(player) < due)
                Broken.Add($"{run.Kind} has not paid {player}");
        }
        if (run.EndedAt > 0 && held.Count == 0)
            Ended[run.Kind] = Ended.GetValueOrDefault(run.Kind) + 1;
        else
            Broken.Add($"{run.Kind} ended {(run.EndedAt > 0 ? $"and holds {held.Count}" : "without results")}");
    }

    private void CountStrays(GameEventManager events)
    {
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            foreach (var hub in events.spawnHubs)
            {
                if (hub.isGiant || !enemy.isAlive || enemy.ground != hub.ground)
                    continue;
                if (enemy.Object.Template is { } kind)
                    Met.Add(kind);
                // Missiles fly on over the edge, and go off soon behind it.
                if (enemy is not Missile && Vector3.Distance(enemy.Position, hub.Position) > FarthestFromBeacon)
                    Strays++;
            }
        }
    }

    // Where somebody has it who thinks that it is now.
    private void CompareShards()
    {
        foreach (var identity in bench.Server.World.Network!.Objects)
        {
            if (identity.Get<NetworkedShard>() is not { isGettingCollected: false } shard)
                continue;
            double now = bench.Server.Session.Time;
            var guest = guests[(int)(identity.NetId % guests.Length)];
            using var turn = guest.World.Enter();
            if (guest.World.Network?.Find(identity.NetId)?.Get<NetworkedShard>() is { isGettingCollected: false } seen)
                ShardsApart.Add(Vector3.Distance(shard.PlaceAt(now), seen.PlaceAt(now + guest.Offset - bench.Server.Offset)));
        }
    }

    private void Glance(Machine guest, GameEventManager events)
    {
        uint id;
        using (guest.World.Enter())
        {
            if (Own?.Identity is not { } identity || EntityManager.Instance is not { player.isStarted: true } and not { player.IsHeld: true })
                return;
            id = identity.NetId;
        }
        if (bench.Server.World.Network!.Find(id)?.Get<NetworkedPlayer>() is not { body: { } body } player)
            return;
        arrived.TryAdd(guest, bench.Now);
        bool isBusy = events.IsBusy(player) || bench.Server.Session.Time - body.foughtAt < FightLasts;
        if (isBusy && begun.Add(guest))
            FirstMinutes.Add(bench.Now - arrived[guest]);
        glances++;
        idleGlances += isBusy ? 0 : 1;
    }

    // His own screen knows best when he was through.
    private void NoteFinish(Machine guest)
    {
        using var turn = guest.World.Enter();
        foreach (var made in GameEventManager.Instance?.gameEvents ?? [])
        {
            if (made is not RaceGameEvent race || Own is not { } own || !race.TryGetParticipant(own, out var participant) || !participant.isFinished
                || !finishes.Add((race, participant.finishTime)))
                continue;
            // He may have come through for the server alone: what his screen shows is an older race then.
            if (race.finished is not { } way || way.crossedAt < race.startTime)
                FinishesApart++;
            else if (SpeedThroughFinish(race, own, way.crossedAt) >= SlowestFinish)
                CompareFinish(race, participant.finishTime - way.penalty - bench.Server.Offset, way.crossedAt - guest.Offset);
        }
    }

    // A ring that only one of them counts as missed says nothing about the moment.
    private void CompareFinish(RaceGameEvent race, double judged, double seen)
    {
        double penalty = race.raceGameEventDefinition.missedWaypointPenalty;
        double ringsApart = Math.Round((judged - seen) / penalty);
        FinishErrors.Add(Math.Abs(judged - seen - ringsApart * penalty));
        FinishesApart += ringsApart == 0 ? 0 : 1;
    }

    private static float SpeedThroughFinish(RaceGameEvent race, NetworkedPlayer player, double moment)
    {
        if (player.avatar?.Identity is not { } body || body.PlaceAt(moment - AboutFinish) is not { } before || body.PlaceAt(moment + AboutFinish) is not { } after)
            return float.PositiveInfinity;
        var way = after.Position - before.Position;
        return MathF.Abs(Vector3.Dot(race.raceGameEventDefinition.waypoints[^1].Ahead, way)) / (float)(2 * AboutFinish);
    }

    private sealed class Run(GameEventType kind)
    {
        public GameEventType Kind => kind;

        public double EndedAt { get; set; }

        public bool IsCompared { get; set; }

        public List<uint> Players { get; } = [];

        /// <summary>Of each who takes part, at the start.</summary>
        public Dictionary<uint, ulong> Experience { get; } = [];

        public Dictionary<uint, ulong> Pay { get; } = [];
    }
}
