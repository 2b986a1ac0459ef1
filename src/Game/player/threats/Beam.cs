namespace Vorax.Player;

/// <summary>
/// An enemy's beam. It burns at a steady pace whoever is in it, from the moment in which he comes into it, however often anybody looks.
/// </summary>
/// <param name="interval">Seconds from blow to blow.</param>
/// <param name="hurt">Deals one of them.</param>
/// <param name="over">Told when it can burn nobody any more, and may begin anew.</param>
public sealed class Beam(float interval, Action<PlayerBody> hurt, Action<Beam>? over = null) : Threat
{
    private const float PlayerRadius = 0.8f;

    /// <summary>Moments that are kept: together more than anybody is judged late.</summary>
    private const int Kept = 64;
    private const double BetweenMoments = 0.02;

    /// <summary>Parts of a piece of way that are inside or outside as a whole.</summary>
    private const int Parts = 4;

    /// <summary>Rounding between two pieces of a way: whoever was away for longer has left it.</summary>
    private const double Gap = 0.001;

    private readonly Moment[] moments = new Moment[Kept];
    private readonly List<Burnt> burnt = [];
    private int count;

    /// <param name="From">The barrel.</param>
    /// <param name="To">Its far end.</param>
    private readonly record struct Moment(double Time, Vector3 From, Vector3 To, float Radius);

    public Beam Begin(PlayerEntity? source)
    {
        (by, isSeenLate, count) = (source, source.Exists(), 0);
        burnt.Clear();
        return this;
    }

    /// <summary>Where it is now. Call it in each frame of the server in which it burns.</summary>
    public void Burn(double now, Vector3 barrel, Vector3 end, float radius)
    {
        if (count == 0)
            from = now;
        // The newest moves along until it is old enough to stay.
        if (count < 2 || until - moments[(count - 2) % Kept].Time >= BetweenMoments)
            count++;
        moments[(count - 1) % Kept] = new Moment(now, barrel, end, radius);
        until = now;
    }

    public override bool Meets(in Way player)
    {
        for (int i = 0; i < Parts; i++)
        {
            if (IsInside(player, i))
                return true;
        }
        return false;
    }

    public override void Strike(PlayerBody whom, in Way way)
    {
        int place = burnt.FindIndex(burning => burning.Whom == whom);
        if (place < 0)
        {
            place = burnt.Count;
            burnt.Add(new Burnt(whom));
        }
        var burning = burnt[place];
        double part = (way.End - way.Start) / Parts;
        for (int i = 0; i < Parts; i++)
        {
            if (!IsInside(way, i))
                continue;
            double start = way.Start + i * part;
            if (start - burning.Until > Gap)
                burning.Blows = new Ticks(interval, startsAtOnce: true);
            burning.Until = start + part;
            for (int due = burning.Blows.Advance((float)part); due > 0; due--)
                hurt(whom);
        }
        burnt[place] = burning;
    }

    public override void End() => over?.Invoke(this);

    private bool IsInside(in Way player, int part)
    {
        double time = player.Start + (player.End - player.Start) * (part + 0.5) / Parts;
        return time >= from && time <= until && At(time) is var beam
            && DistanceTo(beam, player.At(time)) <= beam.Radius + PlayerRadius;
    }

    private Moment At(double time)
    {
        int oldest = Math.Max(0, count - Kept);
        int later = count - 1;
        while (later > oldest + 1 && moments[(later - 1) % Kept].Time >= time)
            later--;
        if (later == oldest)
            return moments[later % Kept];
        var (before, after) = (moments[(later - 1) % Kept], moments[later % Kept]);
        float share = (float)Math.Clamp((time - before.Time) / (after.Time - before.Time), 0, 1);
        return new Moment(time, Vector3.Lerp(before.From, after.From, share), Vector3.Lerp(before.To, after.To, share), after.Radius);
    }

    private static float DistanceTo(in Moment beam, Vector3 point)
    {
        new Way(0, 1, beam.From, beam.To).MomentAt(point, out float beside);
        return beside;
    }

    private struct Burnt(PlayerBody whom)
    {
        public readonly PlayerBody Whom = whom;
        public Ticks Blows;

        /// <summary>Up to when he has been in it.</summary>
        public double Until = double.NegativeInfinity;
    }
}
