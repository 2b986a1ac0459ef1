using System.Buffers.Binary;
using System.Text;

namespace Vorax;

/// <summary>
/// What a leaderboard shows of a run besides its score. It travels as one class record of the .NET Remoting Binary Format.
/// Others write what is read here, so only exactly this layout counts; anything else reads as a run without figures.
/// </summary>
public sealed class LeaderboardExtraData
{
    private const string LibraryName = "Vorax";
    private const int LongestLength = 5;
    private const int ValueSize = 8 * sizeof(int);
    private const byte MessageEnd = 0x0B;

    private static readonly byte[] Header = [0, 1, 0, 0, 0, 0xFF, 0xFF, 0xFF, 0xFF, 1, 0, 0, 0, 0, 0, 0, 0];
    private static readonly byte[] Library = [0x0C, 2, 0, 0, 0];
    private static readonly byte[] Class = DescribeClass();

    public float gameDuration;
    public int waves;
    public int shards;
    public int pistolShotsLeft;
    public int pistolShotsRight;
    public int voraxKills;
    public int completeKills;
    public float averageSpeed;

    public static byte[] Serialize(LeaderboardExtraData record)
    {
        using var blob = new MemoryStream();
        using var writer = new BinaryWriter(blob, Encoding.UTF8);
        writer.Write(Header);
        writer.Write(Library);
        writer.Write(LibraryName);
        writer.Write(Class);
        writer.Write(record.gameDuration);
        writer.Write(record.waves);
        writer.Write(record.shards);
        writer.Write(record.pistolShotsLeft);
        writer.Write(record.pistolShotsRight);
        writer.Write(record.voraxKills);
        writer.Write(record.completeKills);
        writer.Write(record.averageSpeed);
        writer.Write(MessageEnd);
        return blob.ToArray();
    }

    /// <summary>Everything 0 when the bytes hold no such record.</summary>
    public static LeaderboardExtraData Deserialize(ReadOnlySpan<byte> bytes)
    {
        bool isRecord = Skip(ref bytes, Header) && Skip(ref bytes, Library) && SkipText(ref bytes) && Skip(ref bytes, Class)
            && bytes.Length == ValueSize + 1 && bytes[ValueSize] == MessageEnd;
        if (!isRecord)
            return new LeaderboardExtraData();
        return new LeaderboardExtraData
        {
            gameDuration = BinaryPrimitives.ReadSingleLittleEndian(bytes),
            waves = BinaryPrimitives.ReadInt32LittleEndian(bytes[4..]),
            shards = BinaryPrimitives.ReadInt32LittleEndian(bytes[8..]),
            pistolShotsLeft = BinaryPrimitives.ReadInt32LittleEndian(bytes[12..]),
            pistolShotsRight = BinaryPrimitives.ReadInt32LittleEndian(bytes[16..]),
            voraxKills = BinaryPrimitives.ReadInt32LittleEndian(bytes[20..]),
            completeKills = BinaryPrimitives.ReadInt32LittleEndian(bytes[24..]),
            averageSpeed = BinaryPrimitives.ReadSingleLittleEndian(bytes[28..]),
        };
    }

    private static bool Skip(ref ReadOnlySpan<byte> bytes, ReadOnlySpan<byte> expected)
    {
        if (!bytes.StartsWith(expected))
            return false;
        bytes = bytes[expected.Length..];
        return true;
    }

    // Its length comes first, seven bits a byte, the lowest first; the last byte has its highest bit clear.
    private static bool SkipText(ref ReadOnlySpan<byte> bytes)
    {
        long length = 0;
        for (int i = 0; i < LongestLength && i < bytes.Length; i++)
        {
            length |= (long)(bytes[i] & 0x7F) << (7 * i);
            if (bytes[i] >= 0x80)
                continue;
            var rest = bytes[(i + 1)..];
            if (length > rest.Length)
                return false;
            bytes = rest[(int)length..];
            return true;
        }
        return false;
    }

    private static byte[] DescribeClass()
    {
        const byte isPrimitive = 0;
        const byte single = 0x0B;
        const byte int32 = 0x08;
        string[] members =
        [
            nameof(gameDuration), nameof(waves), nameof(shards), nameof(pistolShotsLeft), nameof(pistolShotsRight),
            nameof(voraxKills), nameof(completeKills), nameof(averageSpeed),
        ];
        using var blob = new MemoryStream();
        using var writer = new BinaryWriter(blob, Encoding.UTF8);
        writer.Write((byte)5);
        writer.Write(1);
        writer.Write("Vorax.LeaderboardExtraData");
        writer.Write(members.Length);
        foreach (string member in members)
            writer.Write(member);
        foreach (string _ in members)
            writer.Write(isPrimitive);
        writer.Write([single, int32, int32, int32, int32, int32, int32, single]);
        writer.Write(2);
        return blob.ToArray();
    }
}
