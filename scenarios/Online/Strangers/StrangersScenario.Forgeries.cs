namespace Vorax.Scenarios;

// Somebody knows the addresses of a player and of his server, and speaks to each in the name of the other.
public sealed partial class StrangersScenario
{
    private const int Forgeries = 100_000;
    private const int ShortForgeries = 20_000;
    private const int ForgeriesPerFrame = 100;
    private const int LongestForgery = 200;

    /// <summary>Where a question to connect says when it was asked: a newer one counts more than the line that stands.</summary>
    private const int TimeInQuestion = 12;

    private void Forge()
    {
        using var evening = new SocketEvening();
        var relays = Enumerable.Range(0, Players).Select(_ => new DatagramRelay { ServerPort = evening.Port }).ToList();
        var players = relays.ConvertAll(relay => evening.Invite(relay.Port));
        void Pass() => relays.ForEach(static relay => relay.Pass());
        bool areIn = evening.AwaitAll(Pass);
        var lines = players.ConvertAll(static player => player.Session.ServerConnection);
        int sent = 0;
        while (sent < (IsShort ? ShortForgeries : Forgeries))
        {
            evening.Run(1 / FrameRate, Pass);
            for (int i = 0; i < ForgeriesPerFrame; i++)
                relays[i % relays.Count].Forge(MakeForgery(sent++, relays[i % relays.Count].Question));
        }
        evening.Run(1, Pass);
        int thrownOut = players.Where((player, i) => !player.IsPlaying || player.Session.ServerConnection != lines[i]).Count();
        Figure("forgeries", sent, "datagrams to each end");
        Figure("thrown_out", thrownOut, $"of {Players}");
        Check("thrown_out", areIn && thrownOut == 0, $"{thrownOut} of {Players}");
        relays.ForEach(static relay => relay.Dispose());
    }

    private byte[] MakeForgery(int number, byte[] question)
    {
        if (number % 4 == 0)
        {
            byte[] newer = [.. question];
            newer[TimeInQuestion] += (byte)chance.Range(1, 100);
            return newer;
        }
        byte[] forged = new byte[number % 4 == 1 ? 2 : chance.Range(1, LongestForgery)];
        for (int i = 0; i < forged.Length; i++)
            forged[i] = (byte)chance.Range(0, 256);
        // The second "I do not know you" ends a line.
        if (forged.Length == 2)
            forged[1] = 1;
        return forged;
    }
}
