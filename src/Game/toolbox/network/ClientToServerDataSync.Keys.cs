/*
 * Turns names into the numbers that travel in their place, and knows which numbers a client may
 * send. GetKeyId computes the number and records the name to notice collisions; IsExpected checks
 * against the numbers of Names.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Vorax.Toolbox;

public sealed partial class ClientToServerDataSync
{
    /// <summary>All names that clients send.</summary>
    private static readonly string[] Names =
        ["velocity", "acceleration", "noClipActive", "networkPing", "leftHandRocketBoostActive", "rightHandRocketBoostActive"];

    /// <summary>Each name that was ever asked for, with its number.</summary>
    private static readonly Dictionary<string, int> dictStringToHash = [];

    /// <summary>
    /// Must stay below dictStringToHash: static fields are set in the order of the text, and
    /// GetKeyId already writes to that dictionary here.
    /// </summary>
    private static readonly HashSet<int> Expected = [.. Names.Select(GetKeyId)];

    /// <summary>The number that stands for a name. Ask once and keep it.</summary>
    public static int GetKeyId(string? name)
    {
        int keyId = GetIntHashCode(name);
        // Checked only when a name is new. The count includes the name itself, so 2 means a clash;
        // it is logged, and the number is returned all the same.
        if (!string.IsNullOrEmpty(name) && dictStringToHash.TryAdd(name, keyId) && dictStringToHash.Values.Count(other => other == keyId) > 1)
            Log.Error("HASHCODE COLLISION DETECTED! Review GetHashCode algorithm");
        return keyId;
    }

    private static bool IsExpected(int keyId) => Expected.Contains(keyId);

    private static int GetIntHashCode(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return 0;
        // Peers must agree on the number, which string.GetHashCode cannot give, as it differs from
        // process to process.
        ReadOnlySpan<byte> digest = SHA256.HashData(Encoding.Unicode.GetBytes(name));
        return BinaryPrimitives.ReadInt32LittleEndian(digest)
            ^ BinaryPrimitives.ReadInt32LittleEndian(digest[8..])
            ^ BinaryPrimitives.ReadInt32LittleEndian(digest[24..]);
    }
}
