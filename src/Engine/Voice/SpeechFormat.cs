namespace Vorax.Engine;

/// <summary>How speech travels.</summary>
public static class SpeechFormat
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 16000;

    /// <summary>Samples in a packet: a fiftieth of a second.</summary>
    public const int Samples = Rate / PacketsPerSecond;

    public const int PacketsPerSecond = 50;

    /// <summary>Bytes of the longest packet.</summary>
    public const int LongestPacket = 120;
}
