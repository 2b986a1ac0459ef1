using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vorax;

/// <summary>
/// The result of a run on its way to a board that others share. Its player signs it: nobody can write under the id of somebody else.
/// </summary>
public sealed class SignedRun
{
    /// <summary>Tells it from all others, however often it is sent.</summary>
    public string run = "";
    public string board = "";
    public string name = "";
    public long score;

    /// <summary>As <see cref="LeaderboardExtraData"/> writes it, in base64.</summary>
    public string extraData = "";

    /// <summary>The player's public key and his signature, both in base64.</summary>
    public string key = "";
    public string signature = "";

    public void Sign(ECDsa player)
    {
        key = Convert.ToBase64String(player.ExportSubjectPublicKeyInfo());
        signature = Convert.ToBase64String(player.SignData(Said(), HashAlgorithmName.SHA256));
    }

    /// <returns>Who has signed it; none when nobody has.</returns>
    public ulong? FindPlayer()
    {
        try
        {
            return PlayerKey.FindSigner(Convert.FromBase64String(key), Said(), Convert.FromBase64String(signature));
        }
        catch (FormatException)
        {
            return null;
        }
    }

    // No line can hold the end of another: only the name is free text, and it comes last.
    private byte[] Said() => Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{run}\n{board}\n{score}\n{extraData}\n{name}"));
}
