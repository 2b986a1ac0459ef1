namespace Vorax.Engine;

/// <summary>Something of a component that clients follow.</summary>
public abstract class SyncedValue
{
    internal ulong Bit { get; set; }

    internal virtual bool IsList => false;

    /// <summary>Whether the client that steers the object sets it.</summary>
    internal virtual bool IsOwners => false;

    internal abstract void Write(NetworkWriter writer, bool full);

    /// <summary>Keeps what it reads for <see cref="Apply"/>.</summary>
    internal abstract void Read(NetworkReader reader, bool full);

    internal abstract void Apply();

    /// <summary>On the server: decides about what the owner sent. True: it has become something else.</summary>
    internal virtual bool Judge() => false;

    internal virtual void ForgetChanges() { }

    /// <summary>As it was made, without a word to anybody: its object begins another life.</summary>
    internal abstract void Reset();
}
