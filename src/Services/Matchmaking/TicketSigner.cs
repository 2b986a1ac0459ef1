using System.Buffers.Text;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vorax.Services.Matchmaking;

/// <summary>
/// Makes out what admits a player to one server, once, for a short while. The server checks it with the public key.
/// </summary>
internal sealed class TicketSigner(ECDsa key)
{
    private const int Seconds = 60;
    private const int NumberBytes = 9;

    private readonly Lock turn = new();

    /// <param name="server">Its name in the cluster.</param>
    /// <param name="word">The player's on that server's list.</param>
    /// <param name="promisedAt">When he was given his place, in seconds since 1970: the server keeps it for as long as the ticket counts.</param>
    public string Sign(string server, string word, long promisedAt)
    {
        string number = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(NumberBytes));
        byte[] text = Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{server}|{promisedAt + Seconds}|{word}|{number}"));
        lock (turn)
            return $"{Base64Url.EncodeToString(text)}.{Base64Url.EncodeToString(key.SignData(text, HashAlgorithmName.SHA256))}";
    }
}
