using System.Numerics;

namespace Vorax.Engine;

public sealed partial class Body
{
    public const int RopeSlots = 2;

    /// <summary>
    /// Hangs the body on a rope from its middle to a point in the world, or changes the rope that hangs in that slot. The
    /// body may come nearer at any time; a taut rope lets it swing and keeps its length exactly.
    /// </summary>
    /// <param name="slot">0 or 1: a body hangs on two ropes at most.</param>
    /// <param name="length">The farthest that the body gets from the hook. A winding rope shortens it.</param>
    /// <param name="wind">Metres a second by which the rope gets shorter. Carries the body along without leaving it that speed.</param>
    /// <param name="pull">Like <paramref name="wind"/>, but the body keeps the speed when it lets go.</param>
    public void SetRope(int slot, Vector3 hook, float length, float wind = 0, float pull = 0) { }

    public void ClearRope(int slot) { }

    public RopeState Rope(int slot) => default;
}
