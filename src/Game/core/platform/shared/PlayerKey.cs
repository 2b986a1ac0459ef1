using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Vorax;

/// <summary>A player's id is the beginning of his public key's hash: whoever signs with the key is he, and nobody else can be.</summary>
public static class PlayerKey
{
    /// <summary>How each key begins that the game makes, on the curve P-256. On others, checking a signature may take thirty times as long.</summary>
    private static readonly byte[] Head = Convert.FromHexString("3059301306072A8648CE3D020106082A8648CE3D030107034200");
    private const int KeyBytes = 91;

    public static ulong IdOf(ReadOnlySpan<byte> publicKey) => BinaryPrimitives.ReadUInt64BigEndian(SHA256.HashData(publicKey));

    /// <returns>Who has signed it; none when nobody has.</returns>
    public static ulong? FindSigner(ReadOnlySpan<byte> publicKey, ReadOnlySpan<byte> said, ReadOnlySpan<byte> signature)
    {
        if (publicKey.Length != KeyBytes || !publicKey.StartsWith(Head))
            return null;
        try
        {
            using var player = ECDsa.Create();
            player.ImportSubjectPublicKeyInfo(publicKey, out _);
            return player.VerifyData(said, signature, HashAlgorithmName.SHA256) ? IdOf(publicKey) : null;
        }
        catch (CryptographicException)
        {
            return null;
        }
    }
}
