using System.Buffers.Binary;
using System.Globalization;
using System.Text;

namespace Vorax.Engine;

/// <summary>A checksum in the first line of a record's JSON, by which a file shows that somebody or something has changed it.</summary>
internal static class Seal
{
    public const string Field = "checksum";

    private const string Start = $"{{\n  \"{Field}\": \"";
    private const string End = "\",";
    private const int Digits = 8;

    public static string Put(string json) => Start + Sum(json) + End + json[1..];

    /// <summary>True also for text without a checksum: earlier versions wrote none, and whoever edits a file takes it out.</summary>
    public static bool Fits(string text)
    {
        if (!HasSeal(text))
            return true;
        int end = Start.Length + Digits;
        return text.StartsWith(Start, StringComparison.Ordinal)
            && text.AsSpan(end).StartsWith(End)
            && text.AsSpan(Start.Length, Digits).SequenceEqual(Sum('{' + text[(end + End.Length)..]));
    }

    // One damaged letter in the words around the checksum does not make it a text without one.
    private static bool HasSeal(string text)
    {
        int same = 0;
        for (int i = 0; i < Start.Length && i < text.Length; i++)
            same += text[i] == Start[i] ? 1 : 0;
        return same >= Start.Length - 1 && text.Length > Start.Length + Digits + End.Length;
    }

    /// <param name="sum">Of what comes before these bytes.</param>
    public static uint Sum(ReadOnlySpan<byte> bytes, uint sum = uint.MaxValue)
    {
        for (; bytes.Length >= sizeof(ulong); bytes = bytes[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (byte rest in bytes)
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }

    private static string Sum(string json) => Sum(Encoding.UTF8.GetBytes(json)).ToString("x8", CultureInfo.InvariantCulture);
}
