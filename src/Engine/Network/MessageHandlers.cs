/*
 * Keeps a table of handlers, keyed by a 32-bit hash of the message type's full name. Handle reads
 * that number, checks whether the sender may use the handler found, and lets it read the value
 * that follows and act.
 */
namespace Vorax.Engine;

/// <summary>Who acts on which of the game's own messages.</summary>
internal sealed class MessageHandlers
{
    private const uint HashStart = 2166136261;
    private const uint HashPrime = 16777619;

    private readonly Dictionary<uint, Handler> handlers = [];

    public static uint IdOf<T>() => Ids<T>.Id;

    /// <summary>
    /// Setting a type again replaces both its handler and its permission.
    /// </summary>
    public void Set<T>(Action<Connection, T> handler, bool beforeAuthentication) where T : IWireValue<T> =>
        handlers[IdOf<T>()] = new Handler<T>(handler) { BeforeAuthentication = beforeAuthentication };

    public void Remove<T>() => handlers.Remove(IdOf<T>());

    /// <summary>False when nobody may act on it.</summary>
    public bool Handle(Connection sender, NetworkReader reader)
    {
        if (!handlers.TryGetValue(reader.ReadUInt32(), out var handler) || !(sender.IsAuthenticated || handler.BeforeAuthentication))
            return false;
        handler.Handle(sender, reader);
        return true;
    }

    private abstract class Handler
    {
        public bool BeforeAuthentication { get; init; }

        public abstract void Handle(Connection sender, NetworkReader reader);
    }

    private sealed class Handler<T>(Action<Connection, T> act) : Handler where T : IWireValue<T>
    {
        public override void Handle(Connection sender, NetworkReader reader)
        {
            var message = reader.Read<T>();
            // Known only after the value has been read; a message that fails here is dropped, yet
            // the outer Handle still returns true.
            if (reader.IsWhole)
                act(sender, message);
        }
    }

    private static class Ids<T>
    {
        /// <summary>
        /// Worked out once for each T, from its namespace and name: renaming either changes the
        /// number, so both ends must agree on them.
        /// </summary>
        public static readonly uint Id = typeof(T).FullName!.Aggregate(HashStart, static (hash, letter) => (hash ^ letter) * HashPrime);
    }
}
