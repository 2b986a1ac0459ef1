namespace Vorax.Toolbox;

/// <summary>Values of one kind by key, and which of them the server has not heard yet.</summary>
public sealed class KeyedValues<T>(Func<T, T, bool> isSame) where T : struct
{
    private readonly Dictionary<int, Entry> entries = [];

    /// <summary>The zero of its kind for a key that was never set.</summary>
    public T Get(int keyId) => entries.TryGetValue(keyId, out var entry) ? entry.Value : default;

    /// <param name="syncToServer">False: the server need not hear of it.</param>
    public void Set(int keyId, T value, bool syncToServer)
    {
        if (!entries.TryGetValue(keyId, out var entry))
            entries[keyId] = entry = new Entry();
        entry.Value = value;
        if (!syncToServer)
            entry.LastSynced = value;
    }

    /// <summary>Hands over what has changed, each key at most once an interval.</summary>
    public void Send(double now, float interval, Action<int, T> send)
    {
        foreach (var (keyId, entry) in entries)
        {
            if (isSame(entry.Value, entry.LastSynced) || now < entry.SyncedAt + interval)
                continue;
            entry.LastSynced = entry.Value;
            entry.SyncedAt = now;
            send(keyId, entry.Value);
        }
    }

    private sealed class Entry
    {
        public T Value;
        public T LastSynced;
        public double SyncedAt;
    }
}
