using System.Reflection;

namespace Vorax.Engine;

/// <summary>
/// The values of one component and their bytes. All of them: lists, then values in order. Changes: a 64-bit mask of changed lists
/// and their changes, then, for each class that declares values, a 64-bit mask of changed values and these values.
/// </summary>
internal sealed class SyncedState(NetworkComponent owner)
{
    private const int MostValues = 64;

    private static readonly Dictionary<Type, int[]> KnownEnds = [];

    private readonly List<SyncedValue> values = [];
    private readonly List<SyncedValue> lists = [];
    private int[]? ends;
    private ulong changedValues;
    private ulong changedLists;

    public NetworkComponent Owner { get; } = owner;

    public bool HasChanges => (changedValues | changedLists) != 0;

    /// <summary>Whether this peer may set values: only the server may, unless the object is its own affair.</summary>
    public bool MayChange => !Owner.IsSpawned || Owner.IsServer;

    public T Add<T>(T value) where T : SyncedValue
    {
        var kind = value.IsList ? lists : values;
        if (kind.Count == MostValues)
            throw new InvalidOperationException($"{Owner.GetType()} has more than {MostValues} values.");
        value.Bit = 1UL << kind.Count;
        kind.Add(value);
        return value;
    }

    public void Mark(SyncedValue value)
    {
        if (!Owner.IsSpawned)
            return;
        if (value.IsList)
            changedLists |= value.Bit;
        else
            changedValues |= value.Bit;
        Owner.World.Network?.ServerSide?.Mark(Owner.Identity!);
    }

    public void ForgetChanges()
    {
        if (changedLists != 0)
            lists.ForEach(static list => list.ForgetChanges());
        changedValues = changedLists = 0;
    }

    public void Reset()
    {
        ForgetChanges();
        lists.ForEach(static list => list.Reset());
        values.ForEach(static value => value.Reset());
    }

    public bool Write(NetworkWriter writer, bool full)
    {
        if (full)
        {
            foreach (var list in lists)
                list.Write(writer, full: true);
            foreach (var value in values)
                value.Write(writer, full: true);
            return lists.Count + values.Count > 0;
        }
        writer.Write(changedLists);
        WriteChanged(writer, lists, 0, lists.Count, changedLists);
        int begin = 0;
        foreach (int end in Ends)
        {
            writer.Write(changedValues);
            WriteChanged(writer, values, begin, end, changedValues);
            begin = end;
        }
        return HasChanges;
    }

    public void Read(NetworkReader reader, bool full)
    {
        ulong readLists = full ? ulong.MaxValue : reader.ReadUInt64();
        ReadChanged(reader, lists, 0, lists.Count, readLists, full);
        ulong readValues = full ? ulong.MaxValue : 0;
        int begin = 0;
        foreach (int end in Ends)
        {
            if (!full)
                readValues = reader.ReadUInt64();
            ReadChanged(reader, values, begin, end, readValues, full);
            begin = end;
        }
        if (reader.IsBroken)
            return;
        Apply(lists, readLists);
        Apply(values, readValues);
    }

    private static void WriteChanged(NetworkWriter writer, List<SyncedValue> all, int begin, int end, ulong mask)
    {
        for (int i = begin; i < end; i++)
        {
            if ((mask & all[i].Bit) != 0)
                all[i].Write(writer, full: false);
        }
    }

    private static void ReadChanged(NetworkReader reader, List<SyncedValue> all, int begin, int end, ulong mask, bool full)
    {
        for (int i = begin; i < end; i++)
        {
            if ((mask & all[i].Bit) != 0)
                all[i].Read(reader, full);
        }
    }

    // A hook that fails must not keep later values from their place.
    private void Apply(List<SyncedValue> all, ulong mask)
    {
        foreach (var value in all)
        {
            if ((mask & value.Bit) == 0)
                continue;
            try
            {
                value.Apply();
            }
            catch (Exception fault)
            {
                Owner.World.Report(fault, Owner);
            }
        }
    }

    /// <summary>Where the values of each class of the component's line end, the base's first.</summary>
    private int[] Ends => ends ??= EndsOf(Owner.GetType());

    private static int[] EndsOf(Type type)
    {
        if (KnownEnds.TryGetValue(type, out int[]? known))
            return known;
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found = new List<int>();
        int sum = 0;
        var line = new Stack<Type>();
        for (var step = type; step != typeof(NetworkComponent); step = step!.BaseType)
            line.Push(step!);
        foreach (var step in line)
        {
            int own = step.GetFields(Own).Count(static field => field.FieldType.IsGenericType && field.FieldType.GetGenericTypeDefinition() == typeof(Synced<>));
            if (own > 0)
                found.Add(sum += own);
        }
        return KnownEnds[type] = [.. found];
    }
}
