namespace Vorax.Engine;

/// <summary>
/// Keeps the messages of one moment to send them once more with the next: of packets that may get lost, seldom two in a row do.
/// </summary>
internal sealed class RepeatedMessages
{
    private readonly List<byte[]> buffers = [];
    private readonly List<int> lengths = [];

    public int Count => lengths.Count;

    public ReadOnlySpan<byte> this[int index] => buffers[index].AsSpan(0, lengths[index]);

    public void Keep(ReadOnlySpan<byte> message)
    {
        if (Count == buffers.Count)
            buffers.Add(new byte[ILink.LongestPacket]);
        message.CopyTo(buffers[Count]);
        lengths.Add(message.Length);
    }

    public void Clear() => lengths.Clear();
}
