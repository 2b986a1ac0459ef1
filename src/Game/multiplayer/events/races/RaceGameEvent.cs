namespace Vorax.Multiplayer;

/// <summary>Who flies through all rings first? The server finds that in each racer's own track, to the moment.</summary>
public sealed partial class RaceGameEvent : GameEvent
{
    /// <summary>Seconds without a ring after which somebody flies no race any more.</summary>
    private const double LongestWithoutRing = 30;

    /// <summary>Times the best time that others have.</summary>
    private const double Patience = 3;

    private const ulong XPForPlace = 50;

    /// <summary>Seconds: nobody flies through a ring and out of it in less.</summary>
    private const double LongestPiece = 1 / 80.0;

    private const double SecondsUntilAllKnow = 0.4;

    /// <summary>Metres that nobody sees: at the start all are equally far from the first ring.</summary>
    private const float SideBySide = 0.3f;

    private readonly List<Racer> racers = [];

    public RaceGameEventDefinition raceGameEventDefinition = null!;

    protected override double SecondsOfResults => 8;

    public override GameEventType GetEventType() => GameEventType.Race;

    public override double GetInviteTime() => 10;

    /// <summary>His place, from 1.</summary>
    public override int GetPlayerScore(NetworkedPlayer player) => GetPlayerPosition(player) + 1;

    // Whoever has left out rings is not there yet before his time has come, and others may still be faster.
    protected override int Compare(in GameEventParticipant one, in GameEventParticipant other)
    {
        double now = state == GameEventState.Started ? Now : double.PositiveInfinity;
        bool isHere = one.isFinished && one.finishTime <= now;
        bool isOtherHere = other.isFinished && other.finishTime <= now;
        if (isHere != isOtherHere)
            return isHere ? -1 : 1;
        if (one.isFinished && other.isFinished)
            return one.finishTime.CompareTo(other.finishTime);
        if (one.isFinished != other.isFinished)
            return one.isFinished ? 1 : -1;
        // What stands at the end is the same for all, wherever they fly by then.
        float ahead = one.score == other.score && state == GameEventState.Started ? ToNextRing(other) - ToNextRing(one) : 0;
        return MathF.Abs(ahead) > SideBySide ? -MathF.Sign(ahead) : base.Compare(one, other);
    }

    protected override IReadOnlyList<Pose> StartPlaces => raceGameEventDefinition.startPlaces;

    // At the ring that he came through last, on his way to the next.
    protected override Pose? ChoosePlace(NetworkedPlayer player)
    {
        if (racers.Find(racer => racer.Player == player) is not { Progress.lastCrossed: >= 0 and var last })
            return StartPlaceOf(player);
        var course = raceGameEventDefinition.waypoints;
        return new Pose(course[last].Middle, Maths.LookRotation(course[last + 1].Middle - course[last].Middle));
    }

    protected override void Begin()
    {
        foreach (var participant in participants)
        {
            if (PlayerOf(participant.netIdentity) is { } player)
                racers.Add(new Racer(player, new RaceProgress(raceGameEventDefinition), startTime));
        }
    }

    protected override void Run(double now)
    {
        for (int i = racers.Count - 1; i >= 0; i--)
        {
            var racer = racers[i];
            if (Holds(racer.Player))
                Judge(racer, now);
            // With the last one the race ends at once: his time and the results are one piece of news.
            if (!Holds(racer.Player))
                racers.RemoveAt(i);
        }
        if (racers.Count == 0 || now - startTime > Patience * BestTime)
            EndEvent();
    }

    private void Judge(Racer racer, double now)
    {
        if (Follow(racer, now))
            Note(racer);
        else if (now - Math.Max(racer.Progress.crossedAt, startTime) > LongestWithoutRing)
            Leave(racer.Player);
    }

    /// <param name="place">From 0 up.</param>
    internal static ulong PayFor(int place, int racers) => XPForPlace * (ulong)(racers - place + 1);

    protected override void Pay()
    {
        foreach (var participant in participants)
        {
            if (participant.isFinished && PlayerOf(participant.netIdentity) is { } player)
                Pay(participant, PayFor(GetPlayerPosition(player), participants.Count));
        }
    }

    protected override void Clear() => racers.Clear();

    private double BestTime
    {
        get
        {
            double best = double.PositiveInfinity;
            foreach (var participant in participants)
                best = participant.isFinished ? Math.Min(best, participant.finishTime - startTime) : best;
            return best;
        }
    }

    /// <summary>Looks at the way that he has flown since the last time.</summary>
    /// <returns>Whether he has passed a ring.</returns>
    private static bool Follow(Racer racer, double now)
    {
        if (racer.Player.avatar?.Identity is not { } body)
            return false;
        int before = racer.Progress.passed;
        double known = Math.Min(now, body.PlacesUntil);
        while (racer.Until < known && !racer.Progress.isFinished)
        {
            double next = Math.Min(known, racer.Until + LongestPiece);
            if (body.WhenPut(racer.Until, next) is null && body.PlaceAt(racer.Until) is { } from && body.PlaceAt(next) is { } to)
                racer.Progress.Fly(new Way(racer.Until, next, from.Position, to.Position));
            racer.Until = next;
        }
        return racer.Progress.passed > before || racer.Progress.isFinished;
    }

    private void Note(Racer racer)
    {
        int place = IndexOf(racer.Player);
        var progress = racer.Progress;
        participants[place] = participants[place] with
        {
            score = progress.passed,
            finishTime = progress.isFinished ? progress.crossedAt + progress.penalty : -1,
        };
        if (progress.isFinished)
            Log.Debug($"{racer.Player.networkedPlayerData.nickName.Value} has finished {LogName}", this);
    }

    // As it was when all machines know it: each sees the others late, and itself ahead.
    private float ToNextRing(in GameEventParticipant participant)
    {
        var course = raceGameEventDefinition.waypoints;
        return participant.score < course.Count && PlayerOf(participant.netIdentity)?.avatar?.Identity?.PlaceAt(Now - SecondsUntilAllKnow) is { } there
            ? Vector3.Distance(there.Position, course[participant.score].Middle)
            : 0;
    }

    private sealed class Racer(NetworkedPlayer player, RaceProgress progress, double start)
    {
        public NetworkedPlayer Player => player;

        public RaceProgress Progress => progress;

        /// <summary>How far his way has been looked at.</summary>
        public double Until { get; set; } = start;
    }
}
