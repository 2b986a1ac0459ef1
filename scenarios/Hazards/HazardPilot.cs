namespace Vorax.Scenarios;

/// <summary>
/// Flies to and fro through the reach of a hazard, with no more push than a rope gives. One who ignores it flies straight; one
/// who reads it looks a moment ahead, a quarter of a second late as people are, and goes round what is coming.
/// </summary>
internal sealed class HazardPilot(GrapplePlayer player, Danger danger, Vector3 from, Vector3 to, bool isCareful)
{
    private const float Speed = 42;
    private const float Push = 50;
    private const float Foresight = 2.4f;
    private const float Step = 0.2f;
    private const float Reaction = 0.25f;
    private const float TimeBetweenLooks = 0.1f;

    /// <summary>From the middle of the body to what hurts.</summary>
    private const float Room = 11;

    private static readonly Vector3[] Ways = [.. Directions()];

    private readonly Queue<(double Due, Vector3 Push)> decisions = new();
    private bool isComingBack;
    private Vector3 push;
    private double nextLook;

    private Vector3 Goal => isComingBack ? from : to;

    private Vector3 Middle => player.Position + GrapplePlayer.BodyHeight / 2 * Vector3.UnitY;

    /// <summary>Who reads a hazard waits for a gap before he goes in.</summary>
    public bool MayBegin()
    {
        if (!isCareful)
            return true;
        if (player.Clock.Time < nextLook)
            return false;
        nextLook = player.Clock.Time + TimeBetweenLooks;
        danger.Look(player.Clock.Time);
        var velocity = Vector3.Normalize(to - from) * Speed;
        for (float ahead = 0; ahead < 1; ahead += Step)
        {
            if (danger.DistanceAt(from + velocity * ahead, ahead) < Room * 1.5f)
                return false;
        }
        return true;
    }

    public void Begin()
    {
        player.StartPlayerWithVelocity(Vector3.Normalize(to - from) * Speed);
        player.rigidbody!.UseGravity = false;
        player.Position = from;
    }

    /// <summary>Call it once a frame.</summary>
    public void Fly()
    {
        var body = player.rigidbody!;
        if (Vector3.Distance(player.Position, Goal) < 18)
            isComingBack = !isComingBack;
        double now = player.Clock.Time;
        if (isCareful && now >= nextLook)
        {
            nextLook = now + TimeBetweenLooks;
            danger.Look(now);
            decisions.Enqueue((now + Reaction, Decide()));
        }
        while (decisions.TryPeek(out var decision) && decision.Due <= now)
            push = decisions.Dequeue().Push;
        var wanted = isCareful ? push : TowardsGoal(body.Velocity);
        body.Velocity = Maths.ClampLength(body.Velocity + wanted * player.Clock.DeltaTime, Speed * 1.4f);
    }

    private Vector3 TowardsGoal(Vector3 velocity) =>
        Maths.ClampLength((Maths.NormalizeSafely(Goal - player.Position) * Speed - velocity) * 3, Push);

    private Vector3 Decide()
    {
        var velocity = player.rigidbody!.Velocity;
        var straight = TowardsGoal(velocity);
        var best = straight;
        float least = Cost(straight, velocity);
        foreach (var way in Ways)
        {
            float cost = Cost(way * Push, velocity) + 0.5f;
            if (cost < least)
                (best, least) = (way * Push, cost);
        }
        return best;
    }

    private float Cost(Vector3 pushed, Vector3 velocity)
    {
        float cost = 0;
        // Until his hand follows, he goes on as he does now.
        var place = Middle + velocity * Reaction + push * (Reaction * Reaction / 2);
        velocity += push * Reaction;
        for (float ahead = Reaction + Step; ahead <= Foresight; ahead += Step)
        {
            velocity = Maths.ClampLength(velocity + pushed * Step, Speed * 1.4f);
            place += velocity * Step;
            float missing = Room - danger.DistanceAt(place, ahead);
            if (missing > 0)
                cost += missing * missing * missing * (Foresight + 0.4f - ahead);
        }
        // Nobody wants to get lost.
        return cost + Vector3.Distance(place, Goal) * 0.02f;
    }

    private static IEnumerable<Vector3> Directions()
    {
        for (int x = -1; x <= 1; x++)
        {
            for (int y = -1; y <= 1; y++)
            {
                for (int z = -1; z <= 1; z++)
                {
                    if (x != 0 || y != 0 || z != 0)
                        yield return Vector3.Normalize(new Vector3(x, y, z));
                }
            }
        }
    }
}
