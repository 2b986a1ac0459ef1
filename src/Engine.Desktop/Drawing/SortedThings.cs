namespace Vorax.Engine.Desktop;

/// <summary>What can be seen through, drawn by queue and order and then from the farthest to the nearest.</summary>
internal sealed class SortedThings
{
    private const int MiddleOrder = 1 << 15;

    private ulong[] keys = new ulong[64];
    private int[] indices = new int[64];
    private Thing[] things = new Thing[64];
    private int count;

    public void Clear()
    {
        // Forget the objects, or they would live as long as the longest list.
        Array.Clear(things, 0, count);
        count = 0;
    }

    public void Add(Batch batch, MaterialSlot slot, in Matrix4x4 place, int order, float squaredDistance)
    {
        if (count == things.Length)
        {
            Array.Resize(ref keys, count * 2);
            Array.Resize(ref indices, count * 2);
            Array.Resize(ref things, count * 2);
        }
        // Positive numbers of this kind keep their order when their bits are read as a whole number.
        uint nearness = uint.MaxValue - BitConverter.SingleToUInt32Bits(squaredDistance);
        uint orderBits = (uint)Math.Clamp(order + MiddleOrder, 0, ushort.MaxValue);
        keys[count] = ((ulong)batch.Key.Queue << 48) | ((ulong)orderBits << 32) | nearness;
        indices[count] = count;
        things[count++] = new Thing(batch, slot, place);
    }

    /// <summary>Appends records and calls; neighbours of one batch share a call.</summary>
    public void Arrange(InstanceList records, List<Run> runs)
    {
        Array.Sort(keys, indices, 0, count);
        for (int i = 0; i < count;)
        {
            var batch = things[indices[i]].Batch;
            int first = records.Length;
            int start = i;
            for (; i < count && things[indices[i]].Batch == batch; i++)
            {
                ref readonly var thing = ref things[indices[i]];
                records.Add(thing.Place, thing.Slot.Pack());
            }
            runs.Add(new Run(batch, first, i - start));
        }
    }

    private readonly record struct Thing(Batch Batch, MaterialSlot Slot, Matrix4x4 Place);
}
