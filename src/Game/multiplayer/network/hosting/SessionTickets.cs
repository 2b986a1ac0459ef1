using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vorax.Multiplayer;

/// <summary>
/// Checks the tickets that the matchmaker gives to players: "server name|seconds since 1970 until which it counts|the player's
/// word on the server's list|a number of its own", its ECDSA signature behind a dot, both in base64 for addresses. Each counts once.
/// </summary>
public sealed class SessionTickets(ECDsa publicKey)
{
    /// <summary>However long the matchmaker lets it count.</summary>
    private const int MostSeconds = 60;

    private readonly Dictionary<string, long> used = [];

    /// <returns>The player's word, or none when it does not count here and now.</returns>
    public string? Redeem(string ticket, string server, DateTimeOffset now)
    {
        if (Read(ticket) is not [var meantFor, var end, var word, var number] || meantFor != server)
            return null;
        long time = now.ToUnixTimeSeconds();
        Forget(time);
        bool counts = long.TryParse(end, NumberStyles.None, CultureInfo.InvariantCulture, out long until)
            && until >= time && until <= time + MostSeconds;
        return counts && used.TryAdd(number, until) ? word : null;
    }

    private string[]? Read(string ticket)
    {
        try
        {
            if (ticket.Split('.') is not [var text, var signature])
                return null;
            byte[] said = Decode(text);
            return publicKey.VerifyData(said, Decode(signature), HashAlgorithmName.SHA256) ? Encoding.UTF8.GetString(said).Split('|') : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    private void Forget(long time)
    {
        foreach (var (number, until) in used)
        {
            if (until < time)
                used.Remove(number);
        }
    }

    private static byte[] Decode(string text) => System.Buffers.Text.Base64Url.DecodeFromChars(text);
}
