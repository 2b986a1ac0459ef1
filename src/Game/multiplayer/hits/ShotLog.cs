namespace Vorax.Multiplayer;

/// <summary>A player's last bullets on a server, each until a second after its end. He can hit with none that is not in here.</summary>
public sealed class ShotLog
{
    public const double SecondsBetweenShots = 0.15;

    private const int MostShots = 64;
    private const double SecondsKept = 1;

    /// <summary>So early a hand may fire; its next shot makes that good.</summary>
    private const double Early = 0.05;

    /// <summary>All bullets of a volley leave within so many seconds.</summary>
    private const double VolleyLength = 0.001;

    private const double Ahead = 0.05;
    private const double Late = 0.1;

    /// <summary>Of so many shots these may have been dated back: a lost packet delays a few.</summary>
    private const int ShotsWatched = 16;
    private const int MostLate = 6;

    private readonly Entry[] shots = new Entry[MostShots];
    private readonly Queue<bool> lateness = new(ShotsWatched);

    // Which hand has fired nobody says: whichever was ready sooner.
    private double firstReady;
    private double secondReady;
    private double last;
    private double volleyAt;
    private int leftOfVolley;
    private int next;

    /// <param name="Data">As the server has it.</param>
    public readonly record struct Shot(BulletProjectileData Data, Way Way);

    /// <summary>Keeps a shot. False: it cannot have been fired so.</summary>
    /// <param name="now">Shared time.</param>
    public bool Add(in BulletProjectileData shot, in Way way, double now, double roundTrip)
    {
        double time = shot.serverTime;
        if (time > now + Ahead || time < now - Late - 1.6 * roundTrip || time <= last)
            return false;
        if (leftOfVolley > 0 && Math.Abs(time - volleyAt) < VolleyLength)
            leftOfVolley--;
        else if (!TakesTurn(time) || !IsOnTime(time, now, roundTrip))
            return false;
        last = time;
        shots[next] = new Entry { Shot = new Shot(shot, way), Until = Math.Max(way.End, now) + SecondsKept };
        next = (next + 1) % MostShots;
        return true;
    }

    /// <summary>So many bullets may leave at that moment, beside those of the pistols.</summary>
    public void Grant(int bullets, double moment, double now, double roundTrip) =>
        (volleyAt, leftOfVolley) = (moment, IsOnTime(moment, now, roundTrip) ? bullets : 0);

    /// <summary>The bullet whose hit that would be. It answers once.</summary>
    /// <param name="struck">Of a player his record.</param>
    /// <param name="now">Shared time.</param>
    public Shot? Take(int hitHash, uint struck, double now)
    {
        foreach (ref var entry in shots.AsSpan())
        {
            if (entry.Until < now || entry.Shot.Data.HitHash(struck) != hitHash)
                continue;
            entry.Until = double.NegativeInfinity;
            return entry.Shot;
        }
        return null;
    }

    private bool TakesTurn(double time)
    {
        ref double ready = ref firstReady <= secondReady ? ref firstReady : ref secondReady;
        if (time < ready - Early)
            return false;
        ready = Math.Max(ready, time) + SecondsBetweenShots;
        return true;
    }

    private bool IsOnTime(double time, double now, double roundTrip)
    {
        bool isLate = now - time > Late + roundTrip / 2;
        int late = 0;
        foreach (bool was in lateness)
            late += was ? 1 : 0;
        if (isLate && late >= MostLate)
            return false;
        if (lateness.Count == ShotsWatched)
            lateness.Dequeue();
        lateness.Enqueue(isLate);
        return true;
    }

    private struct Entry
    {
        public Shot Shot;

        /// <summary>Shared time up to which it may hit, and once.</summary>
        public double Until;
    }
}
