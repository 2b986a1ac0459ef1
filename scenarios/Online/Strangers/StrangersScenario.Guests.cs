using Vorax.Content;

namespace Vorax.Scenarios;

// Anybody may run a server, and whoever joins him by address hears whatever he says.
public sealed partial class StrangersScenario
{
    private const int Noise = 20_000;
    private const int ShortNoise = 2000;
    private const int NoisePerFrame = 20;

    private void VisitHostileServers()
    {
        var crashes = new List<string>();
        foreach (var (name, attack) in ((string, Action<HostileServer>)[])
            [("pieces within pieces", SayNested), ("endless pieces", static server => server.SayInPieces(500)), ("another scene", static server => server.SayScene(GameContent.FirstScene)), ("noise", MakeNoise)])
        {
            using var server = new HostileServer();
            Check("guest_is_in", server.Guest.IsPlaying, name);
            string scene = server.Guest.World.Scenes.ActiveName;
            attack(server);
            server.Run(2);
            if (server.Crash is { } crash)
                crashes.Add($"{name}: {crash.Message}");
            if (name == "another scene" && server.Guest.World.Scenes.ActiveName == GameContent.FirstScene && scene != GameContent.FirstScene)
                crashes.Add("he was led out of the hub");
        }
        Figure("crashes", crashes.Count, "of guests of hostile servers");
        Check("crashes", crashes.Count == 0, string.Join("; ", crashes));
    }

    // Each of them is the last piece of a message that is the last piece of a message.
    private static void SayNested(HostileServer server)
    {
        byte[] nested = new byte[Connection.LongestInPieces];
        for (int i = 0; i < nested.Length; i += 2)
            (nested[i], nested[i + 1]) = ((byte)MessageKind.Piece, 1);
        server.Say(nested);
    }

    private void MakeNoise(HostileServer server)
    {
        byte[] message = new byte[Outbox.LongestMessage];
        for (int i = 0; i < (IsShort ? ShortNoise : Noise); i++)
        {
            int length = chance.Range(1, 60);
            for (int at = 0; at < length; at++)
                message[at] = (byte)chance.Range(0, 256);
            // Half of them name a kind of message and an object that there is.
            if (i % 2 == 0)
                (message[0], message[1], message[2], message[3], message[4]) = ((byte)chance.Range(0, 16), (byte)chance.Range(0, 12), 0, 0, 0);
            server.Say(message.AsSpan(0, length));
            if (i % NoisePerFrame == 0)
                server.Run(1 / FrameRate);
        }
    }
}
