namespace Vorax.Engine.Desktop;

/// <summary>
/// Objects that share a call, chained through one store for all batches: whoever comes new into a fight needs no room of
/// his own.
/// </summary>
internal sealed class InstanceChains
{
    private const int FirstRoom = 4096;
    private const int End = -1;

    private Link[] links = new Link[FirstRoom];
    private int count;

    /// <summary>Empties all chains; those who hold one begin a new one.</summary>
    public void Clear()
    {
        // Forget the objects, or they would live as long as the longest list.
        Array.Clear(links, 0, count);
        count = 0;
    }

    public void Add(ref InstanceChain chain, MaterialSlot slot, in Matrix4x4 place)
    {
        if (count == links.Length)
            Array.Resize(ref links, count * 2);
        if (chain.Count == 0)
            chain.First = count;
        else
            links[chain.Last].Next = count;
        chain.Last = count;
        chain.Count++;
        links[count++] = new Link { Slot = slot, Place = place, Next = End };
    }

    /// <summary>Adds the records of a whole chain. Returns where they begin.</summary>
    public int Write(in InstanceChain chain, InstanceList records)
    {
        int first = records.Length;
        for (int i = chain.Count == 0 ? End : chain.First; i != End; i = links[i].Next)
            records.Add(links[i].Place, links[i].Slot.Pack());
        return first;
    }

    private struct Link
    {
        public MaterialSlot Slot;
        public Matrix4x4 Place;
        public int Next;
    }
}

/// <summary>Some objects in <see cref="InstanceChains"/>, in the order in which they came.</summary>
internal struct InstanceChain
{
    public int First;
    public int Last;
    public int Count;
}
