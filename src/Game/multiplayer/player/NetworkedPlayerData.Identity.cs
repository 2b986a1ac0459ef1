using System.Security.Cryptography;
using System.Text;

namespace Vorax.Multiplayer;

// Who he is. Everybody sees everybody's id, so the server believes none: his client signs what it is asked with the key that the id is
// made of. Whoever has no key keeps the id that he tells, in a range of its own, where he can be nobody who has one.
public sealed partial class NetworkedPlayerData
{
    private const ulong WithoutKey = 1UL << 63;
    private const int QuestionLength = 32;

    private static readonly Call<NetworkedPlayerData, (ulong Id, byte[] PublicKey)> CmdIntroduce =
        new("CmdIntroduce", From.Owner, static (player, told, sender) => player.Meet(told.Id, told.PublicKey, sender));

    private static readonly Call<NetworkedPlayerData, byte[]> TargetProve =
        new("TargetProve", To.One, static (player, question) => player.Answer(question));

    private static readonly Call<NetworkedPlayerData, byte[]> CmdProve =
        new("CmdProve", From.Owner, static (player, signature, sender) => player.Judge(signature, sender));

    private byte[] shownKey = [];
    private byte[] question = [];

    private void Introduce()
    {
        if (PlatformManager.Instance is { } platform)
            CmdIntroduce.Send(this, (platform.loggedInUserID, platform.publicKey));
    }

    // Whoever was muted is not somebody else all of a sudden.
    private void Meet(ulong id, byte[] publicKey, Connection sender)
    {
        if (platformUserID.Value != 0 || shownKey.Length > 0)
            return;
        if (publicKey.Length == 0)
        {
            platformUserID.Set(id | WithoutKey);
            return;
        }
        (shownKey, question) = (publicKey, RandomNumberGenerator.GetBytes(QuestionLength));
        TargetProve.Send(this, question, sender);
    }

    private void Answer(byte[] asked)
    {
        if (asked.Length == QuestionLength && World.Network?.ServerConnection is { } server)
            CmdProve.Send(this, PlatformManager.Instance?.Sign(SaidBy(asked, server)) ?? []);
    }

    // Each visit has one question, and each question one answer: to check it takes time that all others here need.
    private void Judge(byte[] signature, Connection sender)
    {
        byte[] asked = question;
        question = [];
        if (asked.Length > 0 && PlayerKey.FindSigner(shownKey, SaidBy(asked, sender), signature) is { } id)
            platformUserID.Set(id & ~WithoutKey);
    }

    // Nothing else that he signs begins like this, so no answer can serve for anything but a visit. What has let him in belongs to one
    // server: another one that passes its question on to him gets an answer that is of no use there.
    private static byte[] SaidBy(byte[] question, Connection line) =>
        [.. "Visit "u8, .. question, .. Encoding.UTF8.GetBytes(HostedSessionAuthenticator.ShownOn(line))];
}
