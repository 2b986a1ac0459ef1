/*
 * Keeps one list equal on several peers by passing on its changes in order. The setter, Add,
 * RemoveAt and Clear go through Make, which asks SyncedState for leave, queues the change for
 * sending and carries it out with Do. Write sends either the entries or the queue. On the other
 * side Read only stores what came, and Apply runs it through the same Do, so Changed is raised
 * there too. The queue stays until ForgetChanges empties it.
 */
using System.Collections;

namespace Vorax.Engine;

public enum ListChange : byte
{
    Added,
    Removed,
    Replaced,
}

/// <summary>
/// A list that the server changes and all clients follow. Everybody hears of each change, also of the entries that were there
/// before a client came.
/// </summary>
public sealed class SyncedList<T> : SyncedValue, IReadOnlyList<T>
{
    private readonly SyncedState state;
    private readonly List<T> entries = [];
    private readonly List<Change> waiting = [];
    private readonly List<Change> received = [];
    private bool isReceivedWhole;

    internal SyncedList(SyncedState state)
    {
        Wire<T>.Check();
        this.state = state;
    }

    /// <summary>What happened, where, the old entry and the new one; none for one that was not or is not there.</summary>
    public event Action<ListChange, int, T?, T?>? Changed;

    public int Count => entries.Count;

    public T this[int index]
    {
        get => entries[index];
        set => Make(new Change(ListChange.Replaced, index, value));
    }

    public void Add(T entry) => Make(new Change(ListChange.Added, entries.Count, entry));

    public void RemoveAt(int index) => Make(new Change(ListChange.Removed, index, default!));

    /// <summary>Takes one after the other out, the first first.</summary>
    public void Clear()
    {
        // A refused removal leaves the count as it is, so without asking here too the loop would
        // not end.
        while (entries.Count > 0 && state.MayChange(this))
            RemoveAt(0);
    }

    public List<T>.Enumerator GetEnumerator() => entries.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => entries.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => entries.GetEnumerator();

    internal override bool IsList => true;

    internal override void ForgetChanges() => waiting.Clear();

    /// <summary>
    /// Raises no Changed and queues nothing; SyncedState.Reset drops the waiting changes first.
    /// </summary>
    internal override void Reset() => entries.Clear();

    internal override void Write(NetworkWriter writer, bool full)
    {
        writer.Write((ushort)(full ? entries.Count : waiting.Count));
        if (full)
            entries.ForEach(writer.Write);
        else
            waiting.ForEach(change => Write(writer, change));
    }

    internal override void Read(NetworkReader reader, bool full)
    {
        // A read that broke was not applied and may have left changes here.
        received.Clear();
        isReceivedWhole = full;
        int count = reader.ReadUInt16();
        for (int i = 0; i < count && !reader.IsBroken; i++)
            received.Add(full ? new Change(ListChange.Added, i, reader.Read<T>()) : ReadChange(reader));
    }

    internal override void Apply()
    {
        // A whole list replaces the one here. With 2 entries here and 3 received, Changed tells of
        // 2 removals at index 0, then of additions at 0, 1 and 2.
        while (isReceivedWhole && entries.Count > 0)
            Do(new Change(ListChange.Removed, 0, default!));
        foreach (var change in received)
            Do(change);
        received.Clear();
    }

    private static void Write(NetworkWriter writer, Change change)
    {
        writer.Write((byte)change.What);
        writer.Write((ushort)change.Index);
        if (change.What != ListChange.Removed)
            writer.Write(change.Entry);
    }

    private static Change ReadChange(NetworkReader reader)
    {
        var what = (ListChange)reader.ReadByte();
        // Arguments are evaluated from left to right, so the index is read before the entry, as
        // Write puts them.
        return new Change(what, reader.ReadUInt16(), what == ListChange.Removed ? default! : reader.Read<T>());
    }

    private void Make(Change change)
    {
        if (!state.MayChange(this))
            return;
        // Before the spawn nothing is queued: a full write takes the entries themselves.
        if (state.Part.IsSpawned)
            waiting.Add(change);
        state.Mark(this);
        Do(change);
    }

    private void Do(Change change)
    {
        // Taken before the list changes; an added entry has no old one, and its index may equal
        // Count.
        var old = change.What == ListChange.Added ? default : entries[change.Index];
        if (change.What == ListChange.Added)
            entries.Insert(change.Index, change.Entry);
        else if (change.What == ListChange.Removed)
            entries.RemoveAt(change.Index);
        else
            entries[change.Index] = change.Entry;
        Changed?.Invoke(change.What, change.Index, old, change.What == ListChange.Removed ? default : change.Entry);
    }

    private readonly record struct Change(ListChange What, int Index, T Entry);
}
