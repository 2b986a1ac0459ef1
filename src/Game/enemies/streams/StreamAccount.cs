/*
 * Keeps the fate of each numbered unit and running totals of those that have ended. Take and Read
 * both fill the account through Set, so the totals always match the list. The wire carries a count
 * and one byte for each unit; the totals are counted again on reading.
 */
namespace Vorax.Enemies;

public enum UnitFate : byte
{
    Flies = 0,
    Killed = 1,

    /// <summary>Neither killed nor through.</summary>
    Removed = 2,
    Through = 3,
}

/// <summary>What has become of each unit of a run, by its number from 1.</summary>
public sealed class StreamAccount : IWireValue<StreamAccount>
{
    private readonly List<UnitFate> fates = [];

    public int killed { get; private set; }

    public int removed { get; private set; }

    public int through { get; private set; }

    public int ended => killed + removed + through;

    /// <summary>
    /// Numbers begin at 1, and 0 would throw. One beyond the list still flies, as nothing was set
    /// for it.
    /// </summary>
    public UnitFate this[int number] => number <= fates.Count ? fates[number - 1] : UnitFate.Flies;

    public void Set(int number, UnitFate fate)
    {
        // On an empty account, Set(3, Killed) leaves Flies, Flies, Killed, and killed at 1.
        while (fates.Count < number)
            fates.Add(UnitFate.Flies);
        // The old fate leaves its total first, so setting the same one twice counts once.
        Count(fates[number - 1], -1);
        fates[number - 1] = fate;
        Count(fate, 1);
    }

    public void Clear()
    {
        fates.Clear();
        killed = removed = through = 0;
    }

    public void Take(StreamAccount other)
    {
        Clear();
        for (int i = 0; i < other.fates.Count; i++)
            Set(i + 1, other.fates[i]);
    }

    public void Write(NetworkWriter writer)
    {
        writer.Write((ushort)fates.Count);
        foreach (var fate in fates)
            writer.Write((byte)fate);
    }

    public static StreamAccount Read(NetworkReader reader)
    {
        var account = new StreamAccount();
        int count = reader.ReadUInt16();
        // A broken reader ends the loop early, whatever the count says.
        for (int i = 1; i <= count && !reader.IsBroken; i++)
            account.Set(i, (UnitFate)reader.ReadByte());
        return account;
    }

    private void Count(UnitFate fate, int change)
    {
        // Flies has no total, so ended leaves it out.
        switch (fate)
        {
            case UnitFate.Killed:
                killed += change;
                break;
            case UnitFate.Removed:
                removed += change;
                break;
            case UnitFate.Through:
                through += change;
                break;
        }
    }
}
