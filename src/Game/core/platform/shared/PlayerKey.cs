using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Vorax;

/// <summary>A player's id is the beginning of his public key's hash: whoever signs with the key is he, and nobody else can be.</summary>
public static class PlayerKey
{
    public static ulong IdOf(ReadOnlySpan<byte> publicKey) => BinaryPrimitives.ReadUInt64BigEndian(SHA256.HashData(publicKey));

    /// <returns>Who has signed it; none when nobody has.</returns>
    public static ulong? FindSigner(ReadOnlySpan<byte> publicKey, ReadOnlySpan<byte> said, ReadOnlySpan<byte> signature)
    {
        try
        {
            using var player = ECDsa.Create();
            player.ImportSubjectPublicKeyInfo(publicKey, out int read);
            return read == publicKey.Length && player.VerifyData(said, signature, HashAlgorithmName.SHA256) ? IdOf(publicKey) : null;
        }
        catch (CryptographicException)
        {
            return null;
        }
    }
}
