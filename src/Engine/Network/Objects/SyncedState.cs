using System.Reflection;

namespace Vorax.Engine;

/// <summary>
/// The values of one component and their bytes. All of them: lists, then values in order. Changes: a 64-bit mask of changed lists
/// and their changes, then, for each class that declares values, a 64-bit mask of changed values and these values.
/// </summary>
internal sealed class SyncedState(NetworkComponent part)
{
    private const int MostValues = 64;

    private static readonly Dictionary<Type, int[]> KnownEnds = [];

    private readonly List<SyncedValue> values = [];
    private readonly List<SyncedValue> lists = [];
    private int[]? ends;
    private ulong changedLists;
    private ulong changedValues;

    /// <summary>The same for the client that steers the object: what he has set himself he does not hear again.</summary>
    private ulong changedForOwner;

    public NetworkComponent Part { get; } = part;

    public bool HasChanges => (changedLists | changedValues | changedForOwner) != 0;

    public bool HasChangesForOwner => (changedLists | changedForOwner) != 0;

    public bool OwnerKnowsMore => changedForOwner != changedValues;

    /// <summary>
    /// Whether this peer may set a value: it has one writer at a time. That is the server or, for an owner's value, the client that
    /// steers the object. What is not spawned is everybody's own affair.
    /// </summary>
    public bool MayChange(SyncedValue value)
    {
        if (!Part.IsSpawned)
            return true;
        return Part.IsServer ? !value.IsOwners || Part.Identity!.Owner is null : value.IsOwners && Part.IsOwned;
    }

    public T Add<T>(T value) where T : SyncedValue
    {
        var kind = value.IsList ? lists : values;
        if (kind.Count == MostValues)
            throw new InvalidOperationException($"{Part.GetType()} has more than {MostValues} values.");
        value.Bit = 1UL << kind.Count;
        kind.Add(value);
        return value;
    }

    public void Mark(SyncedValue value)
    {
        if (!Part.IsSpawned)
            return;
        if (value.IsList)
            changedLists |= value.Bit;
        else
            MarkValue(value, isNewsForOwner: true);
        Part.World.Network?.Side?.Mark(Part.Identity!);
    }

    private void MarkValue(SyncedValue value, bool isNewsForOwner)
    {
        changedValues |= value.Bit;
        changedForOwner = isNewsForOwner ? changedForOwner | value.Bit : changedForOwner & ~value.Bit;
    }

    public void ForgetChanges()
    {
        if (changedLists != 0)
            lists.ForEach(static list => list.ForgetChanges());
        changedLists = changedValues = changedForOwner = 0;
    }

    public void Reset()
    {
        ForgetChanges();
        lists.ForEach(static list => list.Reset());
        values.ForEach(static value => value.Reset());
    }

    public bool Write(NetworkWriter writer, bool full)
    {
        if (!full)
            return WriteChanges(writer, changedValues);
        foreach (var list in lists)
            list.Write(writer, full: true);
        foreach (var value in values)
            value.Write(writer, full: true);
        return lists.Count + values.Count > 0;
    }

    public void WriteForOwner(NetworkWriter writer) => WriteChanges(writer, changedForOwner);

    public void Read(NetworkReader reader, bool full)
    {
        var (readLists, readValues) = ReadChanges(reader, full, ulong.MaxValue, ulong.MaxValue);
        if (reader.IsBroken)
            return;
        Apply(lists, readLists);
        Apply(values, readValues);
    }

    /// <summary>On the server: what the client that steers the object has set, and each value as the server judges it.</summary>
    public void ReadFromOwner(NetworkReader reader)
    {
        ulong his = 0;
        foreach (var value in values)
            his |= value.IsOwners ? value.Bit : 0;
        var (_, readValues) = ReadChanges(reader, full: false, 0, his);
        // A fault here is the sender's: it ends his visit.
        foreach (var value in reader.IsWhole ? values : [])
        {
            if ((readValues & value.Bit) == 0)
                continue;
            MarkValue(value, isNewsForOwner: value.Judge());
            Part.World.Network!.ServerSide!.Mark(Part.Identity!);
            value.Apply();
        }
    }

    private bool WriteChanges(NetworkWriter writer, ulong changed)
    {
        writer.Write(changedLists);
        WriteChanged(writer, lists, 0, lists.Count, changedLists);
        int begin = 0;
        foreach (int end in Ends)
        {
            writer.Write(changed);
            WriteChanged(writer, values, begin, end, changed);
            begin = end;
        }
        return (changedLists | changed) != 0;
    }

    private (ulong Lists, ulong Values) ReadChanges(NetworkReader reader, bool full, ulong allowedLists, ulong allowedValues)
    {
        ulong readLists = full ? ulong.MaxValue : ReadMask(reader, allowedLists);
        ReadChanged(reader, lists, 0, lists.Count, readLists, full);
        ulong readValues = full ? ulong.MaxValue : 0;
        int begin = 0;
        foreach (int end in Ends)
        {
            if (!full)
                readValues = ReadMask(reader, allowedValues);
            ReadChanged(reader, values, begin, end, readValues, full);
            begin = end;
        }
        return (readLists, readValues);
    }

    private static ulong ReadMask(NetworkReader reader, ulong allowed)
    {
        ulong mask = reader.ReadUInt64();
        if ((mask & ~allowed) == 0)
            return mask;
        reader.Refuse();
        return 0;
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
                Part.World.Report(fault, Part);
            }
            // The server has judged otherwise; what was set here meanwhile would else stand there alone.
            if (value.IsOwners && Part.IsOwned)
                Mark(value);
        }
    }

    /// <summary>Where the values of each class of the component's line end, the base's first.</summary>
    private int[] Ends => ends ??= EndsOf(Part.GetType());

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
