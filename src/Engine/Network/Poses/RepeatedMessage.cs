namespace Vorax.Engine;

/// <summary>
/// Keeps a message to send it once more before the next of its kind: of packets that may get lost, seldom two in a row do.
/// </summary>
internal sealed class RepeatedMessage
{
    private readonly byte[] bytes = new byte[ILink.LongestPacket];
    private int length;

    public ReadOnlySpan<byte> Last => bytes.AsSpan(0, length);

    public void Keep(ReadOnlySpan<byte> message)
    {
        message.CopyTo(bytes);
        length = message.Length;
    }
}
