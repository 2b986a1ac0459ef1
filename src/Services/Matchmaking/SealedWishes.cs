using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text.Json;
using Vorax.Engine;

namespace Vorax.Services.Matchmaking;

/// <summary>
/// A wish travels with the player, as a text that only the copies of this service can read or make. So none has to remember it,
/// and any of them can answer.
/// </summary>
internal sealed class SealedWishes
{
    private const int LeastKeyBytes = 32;
    private const int LongestText = 4096;

    private readonly byte[] key;

    public SealedWishes(byte[] key)
    {
        if (key.Length < LeastKeyBytes)
            throw new StartFailure($"The key for requests has {key.Length} bytes: {LeastKeyBytes} or more are needed, and all at random.");
        this.key = SHA256.HashData(key);
    }

    private static int NonceBytes => AesGcm.NonceByteSizes.MaxSize;

    private static int TagBytes => AesGcm.TagByteSizes.MaxSize;

    public string Seal(Wish wish)
    {
        byte[] text = JsonSerializer.SerializeToUtf8Bytes(wish);
        byte[] whole = new byte[NonceBytes + TagBytes + text.Length];
        var nonce = whole.AsSpan(0, NonceBytes);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = MakeCipher();
        cipher.Encrypt(nonce, text, whole.AsSpan(NonceBytes + TagBytes), whole.AsSpan(NonceBytes, TagBytes));
        return Base64Url.EncodeToString(whole);
    }

    /// <returns>None for a text that was not made here.</returns>
    public Wish? Open(string text)
    {
        if (text.Length > LongestText || !Base64Url.IsValid(text, out int length) || length < NonceBytes + TagBytes)
            return null;
        byte[] whole = Base64Url.DecodeFromChars(text);
        byte[] said = new byte[whole.Length - NonceBytes - TagBytes];
        using var cipher = MakeCipher();
        try
        {
            cipher.Decrypt(whole.AsSpan(0, NonceBytes), whole.AsSpan(NonceBytes + TagBytes), whole.AsSpan(NonceBytes, TagBytes), said);
            return JsonSerializer.Deserialize<Wish>(said);
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    // One of them does not serve two threads.
    private AesGcm MakeCipher() => new(key, TagBytes);
}
