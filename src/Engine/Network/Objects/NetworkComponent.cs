using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorax.Engine;

/// <summary>
/// A part of a networked object: its <see cref="Synced{T}"/> values travel from the server to all clients, its
/// <see cref="Call{TTarget, TArguments}"/>s both ways. On an object that is not spawned it works as a plain local one.
/// </summary>
public abstract class NetworkComponent : Component
{
    protected NetworkComponent() => State = new SyncedState(this);

    /// <summary>The networked object that it belongs to, or none.</summary>
    public NetworkIdentity? Identity
    {
        get => field ??= Object.GetInParents<NetworkIdentity>(includeInactive: true);
        internal set;
    }

    /// <summary>True in the server's world, for all components in it.</summary>
    public bool IsServer => World.Network is { IsServer: true };

    /// <summary>True in a client's world.</summary>
    public bool IsClient => World.Network is { IsClient: true };

    /// <summary>True on the client that steers the object.</summary>
    public bool IsOwned => Identity is { IsOwned: true };

    public bool IsSpawned => Identity is { IsSpawned: true };

    /// <summary>The object has come up on the server. Values set here travel with it.</summary>
    protected internal virtual void OnStartServer() { }

    protected internal virtual void OnStopServer() { }

    /// <summary>The object has come up on a client and has all its values.</summary>
    protected internal virtual void OnStartClient() { }

    protected internal virtual void OnStopClient() { }

    /// <summary>This client steers the object from now on.</summary>
    protected internal virtual void OnStartOwner() { }

    protected internal virtual void OnStopOwner() { }

    /// <summary>Writes all values, or those that have changed since they were last sent. False: there was none.</summary>
    public bool SerializeSyncedValues(NetworkWriter writer, bool full) => State.Write(writer, full);

    /// <summary>Reads the same. Nothing changes unless everything could be read; then hooks hear of real changes.</summary>
    public void DeserializeSyncedValues(NetworkReader reader, bool full) => State.Read(reader, full);

    /// <summary>Its place among the parts of its object.</summary>
    internal int Index { get; set; }

    internal SyncedState State { get; }

    /// <summary>Nothing stays of a life that has ended: a pool may lend the object again.</summary>
    internal virtual void ForgetLife() => State.Reset();

    /// <summary>A value that the server sets and all clients follow. Call it in the constructor; the order is that on the wire.</summary>
    /// <param name="hook">Called on clients with the old and the new value when it has really changed.</param>
    protected Synced<T> Sync<T>(Action<T, T>? hook = null, T start = default!) => State.Add(new Synced<T>(State, hook, start));

    /// <summary>
    /// A value that the client that steers the object sets, and all others follow. While nobody steers it the server does.
    /// </summary>
    /// <param name="judge">On the server: what becomes of a value that he sent. It lets pass what it returned before.</param>
    /// <param name="hook">Called wherever the value arrives, on the server, too.</param>
    protected Synced<T> SyncFromOwner<T>(Func<T, T> judge, Action<T, T>? hook = null, T start = default!) =>
        State.Add(new Synced<T>(State, hook, start, judge));

    /// <summary>A list that the server changes and all clients follow.</summary>
    protected SyncedList<T> SyncList<T>() => State.Add(new SyncedList<T>(State));

    /// <summary>Guards what only a server may do: false, with a warning, elsewhere.</summary>
    protected bool OnlyOnServer([CallerMemberName] string operation = "")
    {
        if (!IsServer)
            Log.Warning($"[Server] function '{SignatureOf(operation)}' called when server was not active");
        return IsServer;
    }

    private string SignatureOf(string operation)
    {
        for (var type = GetType(); type is not null; type = type.BaseType)
        {
            const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            if (type.GetMethods(Own).FirstOrDefault(method => method.Name == operation) is { } found)
                return $"{found.ReturnType} {type}::{operation}({string.Join(',', found.GetParameters().Select(static part => part.ParameterType))})";
        }
        return operation;
    }
}
