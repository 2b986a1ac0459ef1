namespace Vorax.Engine;

/// <summary>A value that the server sets and all clients follow.</summary>
public sealed class Synced<T> : SyncedValue
{
    private readonly SyncedState state;
    private readonly Action<T, T>? hook;
    private readonly T start;
    private T received;

    internal Synced(SyncedState state, Action<T, T>? hook, T start)
    {
        this.state = state;
        this.hook = hook;
        Value = received = this.start = start;
    }

    public T Value { get; private set; }

    /// <summary>Without effect on a client's spawned objects, and for the value that it has already.</summary>
    public void Set(T value)
    {
        if (EqualityComparer<T>.Default.Equals(value, Value) || !state.MayChange)
            return;
        Value = value;
        state.Mark(this);
    }

    public static implicit operator T(Synced<T> synced) => synced.Value;

    internal override void Reset() => Value = start;

    internal override void Write(NetworkWriter writer, bool full) => writer.Write(Value);

    internal override void Read(NetworkReader reader, bool full) => received = reader.Read<T>();

    internal override void Apply()
    {
        var old = Value;
        Value = received;
        if (!EqualityComparer<T>.Default.Equals(old, Value))
            hook?.Invoke(old, Value);
    }
}
