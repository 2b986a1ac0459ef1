namespace Vorax.Enemies;

/// <summary>
/// The way of a run from one portal to the other, on which each unit has a place of its own beside the middle. Whoever asks for the same
/// unit and the same moment gets the same pose, on any machine.
/// </summary>
public sealed class StreamWay
{
    /// <summary>Metres before and behind a unit between which it cuts the corners.</summary>
    private const float Rounding = 6;

    /// <summary>Metres ahead to which it looks before it leans into a turn.</summary>
    private const float LookAhead = 18;
    private const float LeanPerTurn = 2.6f;
    private const float MostLean = 1.2f;

    /// <summary>Radians a second by which units wind about each other, at most.</summary>
    private const float Winding = 0.8f;

    /// <summary>Metres before the end portal in which they draw together.</summary>
    private const float DrawingTogether = 40;

    private readonly Rng dice = new(0);
    private Spline path = null!;
    private Vector3 shift;
    private Vector3 first;
    private Vector3 firstWay;
    private Vector3 exit;
    private float lead;
    private float speed;
    private float lifeDuration;
    private float entering;
    private float shrinking;

    /// <summary>What one unit has to itself.</summary>
    /// <param name="HeadStart">Metres from the start portal at which it begins.</param>
    /// <param name="Leaving">Metres at which it leaves the path for the exit.</param>
    /// <param name="End">Metres at which that is.</param>
    /// <param name="Beside">Its place about the middle of the stream, as it begins.</param>
    /// <param name="Winding">Radians a second by which that turns.</param>
    public readonly record struct Seat(float HeadStart, float Leaving, float End, Vector2 Beside, float Winding);

    /// <param name="path">Between the two.</param>
    /// <param name="shift">Metres by which it is moved.</param>
    /// <param name="start">Where units leave the start portal.</param>
    /// <param name="exit">Where they vanish.</param>
    /// <param name="speed">Metres a second.</param>
    /// <param name="lifeDuration">Seconds after which they leave the path for the exit.</param>
    /// <param name="entering">Seconds of flight before the exit at which they begin to shrink.</param>
    /// <param name="shrinking">Seconds that this takes.</param>
    public void Lay(Spline path, Vector3 shift, Vector3 start, Vector3 exit, float speed, float lifeDuration, float entering, float shrinking)
    {
        (this.path, this.shift, this.exit, this.speed, this.lifeDuration) = (path, shift, exit + shift, speed, lifeDuration);
        (this.entering, this.shrinking) = (entering, shrinking);
        first = path.PositionAt(0) + shift;
        lead = Vector3.Distance(start, first);
        firstWay = lead > 0 ? (first - start) / lead : path.DirectionAt(0);
    }

    /// <param name="seed">Of the run.</param>
    /// <param name="number">Of the unit.</param>
    /// <param name="share">Of the path at which it begins; none: at the start portal.</param>
    /// <param name="width">Metres to which they are strewn.</param>
    public Seat Choose(int seed, int number, float? share, float width)
    {
        dice.Seed(unchecked(seed + number));
        float headStart = share is { } begun ? lead + begun * path.Length : 0;
        float leaving = headStart + speed * lifeDuration;
        if (!path.IsClosed)
            leaving = Math.Min(leaving, lead + path.Length);
        float end = leaving + Vector3.Distance(OnPath(leaving), exit);
        return new Seat(headStart, leaving, end, dice.InsideUnitCircle * width, dice.Range(-Winding, Winding));
    }

    /// <summary>Seconds from its start until it has gone into the end portal.</summary>
    public float SecondsOf(in Seat seat) => SecondsToEntrance(seat) + shrinking;

    /// <summary>Metres that it has left to fly.</summary>
    public float LeftOf(in Seat seat, float age) => Math.Max(0, seat.End - seat.HeadStart - speed * age);

    /// <param name="seat">Of the unit.</param>
    /// <param name="age">Seconds since it began.</param>
    /// <param name="moved">Metres that the whole way has moved since it was laid. Units come out where they always did.</param>
    /// <param name="size">1 in the open, 0 when it has gone in.</param>
    public Pose At(in Seat seat, float age, Vector3 moved, out float size)
    {
        float entered = age - SecondsToEntrance(seat);
        // As fast as it came at first, and standing when it has gone.
        size = Math.Clamp(1 - entered / shrinking, 0, 1);
        float at = entered > 0
            ? seat.End - Math.Min(speed * entering, seat.End - seat.HeadStart) * MathF.Pow(size, shrinking / entering)
            : seat.HeadStart + speed * age;
        var behind = Middle(seat, at - Rounding);
        var before = Middle(seat, at + Rounding);
        var along = before - behind;
        var facing = Maths.LookRotation(along);
        var (sin, cos) = MathF.SinCos(seat.Winding * age);
        var beside = new Vector3(cos * seat.Beside.X - sin * seat.Beside.Y, sin * seat.Beside.X + cos * seat.Beside.Y, 0);
        beside *= Math.Min(1, (seat.End - at) / DrawingTogether);
        float lean = Lean(along, Middle(seat, at + LookAhead) - before);
        var follows = lead > 0 ? moved * Math.Clamp(at / lead, 0, 1) : moved;
        return new Pose((behind + before) / 2 + follows + Vector3.Transform(beside, facing), facing * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, lean));
    }

    // Into the turn, seen from above.
    private static float Lean(Vector3 now, Vector3 next)
    {
        float turn = MathF.Atan2(now.Z * next.X - now.X * next.Z, now.X * next.X + now.Z * next.Z);
        return Math.Clamp(-turn * LeanPerTurn, -MostLean, MostLean);
    }

    private float SecondsToEntrance(in Seat seat) => Math.Max(0, (seat.End - seat.HeadStart) / speed - entering);

    private Vector3 Middle(in Seat seat, float at) => at <= seat.Leaving
        ? OnPath(at)
        : Vector3.Lerp(OnPath(seat.Leaving), exit, Math.Min(1, (at - seat.Leaving) / Math.Max(seat.End - seat.Leaving, float.Epsilon)));

    private Vector3 OnPath(float at) => at >= lead ? path.PositionAt((at - lead) / path.Length) + shift : first + firstWay * (at - lead);
}
