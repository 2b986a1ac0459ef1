namespace Vorax.Engine;

/// <summary>A value that one peer sets and all others follow: the server or, where it says so, the client that steers the object.</summary>
public sealed class Synced<T> : SyncedValue
{
    private readonly SyncedState state;
    private readonly Action<T, T>? hook;
    private readonly Func<T, T>? judge;
    private readonly T start;
    private T received;

    internal Synced(SyncedState state, Action<T, T>? hook, T start, Func<T, T>? judge = null)
    {
        // A type that does not travel fails here, and not when somebody looks on.
        Wire<T>.Check();
        this.state = state;
        this.hook = hook;
        this.judge = judge;
        Value = received = this.start = start;
    }

    public T Value { get; private set; }

    /// <summary>Without effect where somebody else sets it, and for the value that it has already.</summary>
    public void Set(T value)
    {
        if (Change<T>.IsNone(Value, value) || !state.MayChange(this))
            return;
        Value = Change<T>.Copy(value);
        state.Mark(this);
    }

    public static implicit operator T(Synced<T> synced) => synced.Value;

    internal override bool IsOwners => judge is not null;

    internal override void Reset() => Value = start;

    internal override void Write(NetworkWriter writer, bool full) => writer.Write(Value);

    internal override void Read(NetworkReader reader, bool full) => received = reader.Read<T>();

    internal override bool Judge()
    {
        var sent = received;
        received = judge!(sent);
        return !Change<T>.IsNone(sent, received);
    }

    internal override void Apply()
    {
        var old = Value;
        Value = received;
        if (!Change<T>.IsNone(old, Value))
            hook?.Invoke(old, Value);
    }
}
