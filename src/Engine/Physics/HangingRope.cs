namespace Vorax.Engine;

/// <summary>
/// One rope of a body: a farthest distance that holds for the end of each step. Corrections are worked out in double
/// precision, as a long rope's curve within one step is far finer than its length.
/// </summary>
internal struct HangingRope
{
    private const float ShortestLength = 1;

    // A body outside a rope that nobody winds is drawn in this fast instead of leaping.
    private const float CatchUpSpeed = 20;

    // The most that a reel accelerates, in metres a second squared: a body that a wall has held up must not be shot off.
    public const float StrongestPull = 300;

    public bool IsSet;
    public bool IsTaut;
    public Vector3 Hook;
    public float Length;
    public float Wind;
    public float Pull;

    private Vector3 outward;
    private double distance;
    private double heldLength;
    private double woundLength;
    private double woundSpeed;

    private readonly bool IsWound => Wind > 0 || Pull > 0;

    /// <summary>Measures from where the body is now, so that a body that was held up does not jump after its rope.</summary>
    public void Prepare(Vector3 position, Vector3 velocity, float delta)
    {
        IsTaut = false;
        woundSpeed = 0;
        Aim(position);
        if (IsWound)
        {
            double shortest = Math.Min(distance, ShortestLength);
            double pull = Math.Min(Pull, Math.Max(0, -Vector3.Dot(velocity, outward)) + StrongestPull * delta);
            heldLength = Math.Max(distance - pull * delta, shortest);
            woundLength = Math.Max(heldLength - Wind * (double)delta, shortest);
        }
        else
        {
            heldLength = Math.Max(Length, distance);
            woundLength = Math.Max(Length, distance - CatchUpSpeed * (double)delta);
        }
    }

    private void Aim(Vector3 position)
    {
        var way = position - Hook;
        distance = way.Length();
        outward = Maths.NormalizeSafely(way);
    }

    public readonly bool PullsAgainst(in HangingRope other) => Vector3.Dot(outward, other.outward) < 0;

    public readonly double WindSpeed(float delta) => (heldLength - woundLength) / delta;

    /// <summary>The velocity with which the step ends within the rope that nobody winds.</summary>
    /// <param name="isPulled">False: as if its reel stood still.</param>
    public Vector3 Hold(Vector3 velocity, float delta, bool isPulled) =>
        velocity + outward * (float)Correction(velocity, isPulled ? heldLength : Math.Max(heldLength, distance), delta);

    /// <summary>The velocity that also takes in what is wound.</summary>
    public Vector3 WindIn(Vector3 velocity, float delta)
    {
        double change = Correction(velocity, woundLength, delta);
        woundSpeed += change;
        return velocity + outward * (float)change;
    }

    private double Correction(Vector3 velocity, double length, float delta)
    {
        if (!IsSet || distance == 0)
            return 0;
        double along = Vector3.Dot(velocity, outward);
        double across = (velocity - outward * (float)along).Length() * (double)delta;
        double reach = distance + along * delta;
        if (reach * reach + across * across <= length * length)
            return 0;
        IsTaut = true;
        return (Math.Sqrt(Math.Max(0, length * length - across * across)) - distance) / delta - along;
    }

    /// <summary>What the winding added to the velocity, along the rope as it hangs after the step.</summary>
    public Vector3 WoundVelocity(Vector3 position)
    {
        var before = outward;
        Aim(position);
        // A rope that only follows its hook gets no shorter: it must not swing faster either.
        return IsTaut ? (IsWound ? outward : before) * (float)woundSpeed : Vector3.Zero;
    }

    public readonly Vector3 StopAtEnd(Vector3 velocity) =>
        IsTaut ? velocity - outward * Math.Max(0, Vector3.Dot(velocity, outward)) : velocity;
}
