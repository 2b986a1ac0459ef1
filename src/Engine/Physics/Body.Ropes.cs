using System.Runtime.CompilerServices;

namespace Vorax.Engine;

public sealed partial class Body
{
    public const int RopeSlots = 2;

    // Rounds in which two ropes are solved in turn, until the velocity suits both.
    private const int RopeTurns = 8;

    private RopePair ropes;
    private float woundShare;

    /// <summary>
    /// Hangs the body on a rope from its middle to a point in the world, or changes the rope that hangs in that slot. The
    /// body may come nearer at any time; a taut rope lets it swing and keeps its length exactly.
    /// </summary>
    /// <param name="slot">0 or 1: a body hangs on two ropes at most.</param>
    /// <param name="length">The farthest that the body gets from the hook. A winding rope starts from where the body is.</param>
    /// <param name="wind">Metres a second by which the rope gets shorter. Carries the body along without leaving it that speed.</param>
    /// <param name="pull">Like <paramref name="wind"/>, but the body keeps the speed when it lets go.</param>
    public void SetRope(int slot, Vector3 hook, float length, float wind = 0, float pull = 0)
    {
        ref var rope = ref ropes[slot];
        rope.IsSet = true;
        rope.Hook = hook;
        rope.Length = length;
        rope.Wind = wind;
        rope.Pull = pull;
        Stir();
    }

    public void ClearRope(int slot) => ropes[slot] = default;

    public RopeState Rope(int slot)
    {
        ref var rope = ref ropes[slot];
        return new RopeState(rope.IsSet, rope.IsTaut, rope.IsSet ? Vector3.Distance(rope.Hook, Object.Position) : 0);
    }

    private int RopeCount => (ropes[0].IsSet ? 1 : 0) + (ropes[1].IsSet ? 1 : 0);

    // Before the solver the velocity is turned so that the step ends on the rope. What only wound the body in is taken out
    // again afterwards, along the rope as it then hangs: a shorter rope swings faster, and the reel never feeds on itself.
    private void HangOnRopes(float delta)
    {
        if (RopeCount == 0)
            return;
        Vector3 position = Frame!.Data.Position;
        Vector3 gravity = Frame.Data.DeltaVelocity;
        double fastest = 0;
        foreach (ref var rope in ropes)
        {
            rope.Prepare(position, Frame.Data.Velocity, delta);
            fastest = rope.IsSet ? Math.Max(fastest, rope.WindSpeed(delta)) : fastest;
        }
        var free = Frame.Data.Velocity + (Vector3)Frame.Data.DeltaVelocity;
        var held = Hold(free, delta, isPulled: true);
        if (RopeCount == RopeSlots && ropes[0].PullsAgainst(ropes[1]))
            held = LimitPull(Hold(free, delta, isPulled: false), held, delta);
        var wound = (WindIn(held, 0, delta) + WindIn(held, 1, delta)) / 2;
        float added = Vector3.Distance(wound, held);
        woundShare = added > fastest ? (float)fastest / added : 1;
        Frame.Velocity = Vector3.Lerp(held, wound, woundShare) - gravity;
    }

    // The nearer he is to the line between two hooks, the faster he would have to fly for ropes that get shorter at the same rate.
    private static Vector3 LimitPull(Vector3 held, Vector3 pulled, float delta)
    {
        float gained = Vector3.Distance(pulled, held);
        float most = HangingRope.StrongestPull * delta;
        return gained > most ? Vector3.Lerp(held, pulled, most / gained) : pulled;
    }

    // The rope that is solved last wins where both cannot hold, so each is solved last once.
    private Vector3 Hold(Vector3 velocity, float delta, bool isPulled) =>
        (Hold(velocity, 0, delta, isPulled) + Hold(velocity, 1, delta, isPulled)) / 2;

    private Vector3 Hold(Vector3 velocity, int first, float delta, bool isPulled)
    {
        for (int turn = 0; turn < RopeTurns; turn++)
            velocity = ropes[(first + turn) % RopeSlots].Hold(velocity, delta, isPulled);
        return velocity;
    }

    private Vector3 WindIn(Vector3 velocity, int first, float delta)
    {
        for (int turn = 0; turn < RopeTurns; turn++)
            velocity = ropes[(first + turn) % RopeSlots].WindIn(velocity, delta);
        return velocity;
    }

    private void LeaveRopes()
    {
        if (RopeCount == 0)
            return;
        Vector3 position = Frame!.Data.Position;
        Vector3 kept = Frame.Data.Velocity;
        var wound = Vector3.Zero;
        foreach (ref var rope in ropes)
            wound += rope.WoundVelocity(position) * (woundShare / 2);
        // An obstacle may have taken that speed already.
        var way = Maths.NormalizeSafely(wound);
        kept -= way * Math.Clamp(Vector3.Dot(kept, way), 0, wound.Length());
        for (int turn = 0; turn < RopeTurns; turn++)
            kept = ropes[turn % RopeSlots].StopAtEnd(kept);
        Frame.Velocity = kept;
    }

    [InlineArray(RopeSlots)]
    private struct RopePair
    {
        private HangingRope first;
    }
}
