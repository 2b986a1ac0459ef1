namespace Vorax.Engine;

public sealed partial class World
{
    private static readonly List<World> Living = [];
    private static World? entered;

    /// <summary>
    /// The world whose turn it is: everybody in it finds its own things here. Between turns the newest one stands in, which
    /// is enough for whoever has only one.
    /// </summary>
    public static World Current => entered ?? Newest;

    private static World Newest => Living.Count > 0 ? Living[^1] : throw new InvalidOperationException("No world runs.");

    /// <summary>
    /// Makes this the current world until the turn is disposed. Its frames, scenes and the lives of its objects do so by
    /// themselves; whoever else reaches into one of several worlds from outside does it with <c>using</c>.
    /// </summary>
    public Turn Enter()
    {
        var turn = new Turn(entered);
        entered = this;
        return turn;
    }

    /// <summary>A world's time as the current one. It gives the place back to whoever had it before.</summary>
    public readonly ref struct Turn
    {
        private readonly World? before;

        internal Turn(World? before) => this.before = before;

        public void Dispose() => entered = before;
    }
}
