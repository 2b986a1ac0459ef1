using System.Diagnostics;
using System.Globalization;
using System.Net.Sockets;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

/// <summary>The game is started where no server is, enters the hub all the same, and is killed there.</summary>
/// <param name="Arrives">Seconds from the one button until the player sees the hub; none if he never did.</param>
/// <param name="Left">Programs of it that are still there long after the game was killed.</param>
internal sealed record AloneOnline(double? Arrives, int Left)
{
    private static readonly TimeSpan LongestWay = TimeSpan.FromSeconds(60);

    /// <summary>A server needs half a second to end, and more where much else runs.</summary>
    private static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(10);

    public static AloneOnline Try(ReleasedGame game)
    {
        string port = FreePort.Find(SocketType.Dgram).ToString(CultureInfo.InvariantCulture);
        using var program = game.Start((Loner.Port, port));
        using var limit = new Timer(_ => program.Kill(), null, LongestWay, Timeout.InfiniteTimeSpan);
        double? arrives = null;
        while (arrives is null && program.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split(' ') is [Loner.Arrives, var seconds])
                arrives = double.Parse(seconds, CultureInfo.InvariantCulture);
        }
        int servers = CountServers(port);
        program.Kill();
        int left = CountServers(port);
        for (var clock = Stopwatch.StartNew(); left > 0 && clock.Elapsed < LongestEnd; left = CountServers(port))
            Thread.Sleep(TimeSpan.FromSeconds(0.2));
        return new AloneOnline(servers == 1 ? arrives : null, left);
    }

    // Others may have servers on this machine, too.
    private static int CountServers(string port)
    {
        int count = 0;
        foreach (var process in Process.GetProcesses())
        {
            using (process)
                count += Words(process.Id).Contains(port) ? 1 : 0;
        }
        return count;
    }

    private static string[] Words(int process)
    {
        try
        {
            return File.ReadAllText($"/proc/{process}/cmdline").Split('\0');
        }
        catch (IOException)
        {
            // It has just ended.
            return [];
        }
    }
}
