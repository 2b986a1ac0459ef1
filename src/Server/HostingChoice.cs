using System.Security.Cryptography;
using Vorax.Engine;
using Vorax.Multiplayer;

namespace Vorax.Server;

/// <summary>Makes the link to the hosting service that the operator chose.</summary>
internal static class HostingChoice
{
    /// <summary>Names the file with the public key by which the broker's tickets are checked.</summary>
    private const string KeyVariable = "VORAX_TICKET_KEY";

    public static IHosting Make(ServerOptions options) => options.Hosting == "agones"
        ? new AgonesHosting(new Uri($"http://localhost:{FindPort()}"), new SessionTickets(ReadKey()))
        : new LocalHosting(options.Scene == ServerOptions.Arena ? MatchmakingManager.PvpPrefix : MatchmakingManager.FreeroamPrefix);

    private static int FindPort()
    {
        string? text = Environment.GetEnvironmentVariable(AgonesHosting.PortVariable);
        return string.IsNullOrEmpty(text)
            ? AgonesHosting.UsualPort
            : ServerAddress.ParsePort(text) ?? throw new StartFailure($"{AgonesHosting.PortVariable} is no port: \"{text}\".");
    }

    private static ECDsa ReadKey()
    {
        if (Environment.GetEnvironmentVariable(KeyVariable) is not { Length: > 0 } path)
            throw new StartFailure($"{KeyVariable} must name the file with the matchmaker's public key: without it nobody could be let in.");
        var key = ECDsa.Create();
        try
        {
            key.ImportFromPem(File.ReadAllText(path));
            return key;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException or CryptographicException)
        {
            key.Dispose();
            throw new StartFailure($"{path} holds no key by which tickets could be checked: {fault.Message}", fault);
        }
    }
}
