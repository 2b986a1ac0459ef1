namespace Vorax.Engine;

/// <summary>How much a client may send. It grows with time and is used up by what arrives.</summary>
internal sealed class Allowance
{
    private const double MessagesPerSecond = 300;
    private const double BytesPerSecond = 20_000;
    private const double SecondsKept = 2;

    private double messages = MessagesPerSecond * SecondsKept;
    private double bytes = BytesPerSecond * SecondsKept;
    private double refilledAt;

    /// <summary>False when the client has sent more than anybody who plays.</summary>
    public bool Take(double now, int size)
    {
        double passed = now - refilledAt;
        refilledAt = now;
        messages = Math.Min(messages + passed * MessagesPerSecond, MessagesPerSecond * SecondsKept) - 1;
        bytes = Math.Min(bytes + passed * BytesPerSecond, BytesPerSecond * SecondsKept) - size;
        return messages >= 0 && bytes >= 0;
    }
}
