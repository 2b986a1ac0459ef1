using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

/// <summary>Three processes play through real sockets: a server, one who flies, and one who watches him. Strangers send what they like.</summary>
public sealed class SocketsScenario : Scenario
{
    private const double FarthestPose = 0.3;
    private const double LongestDamage = 0.5;
    private const double LargestClockError = 0.005;
    private const double Most = 0.99;
    private const float SecondsToEnd = 60;

    /// <summary>Another program that takes the processor for a moment spoils a run: then it is made again.</summary>
    private const int MostRuns = 3;

    public override string Name => "sockets";

    public override string About => "a server and two players in three processes: how true poses, damage and clock are";

    public override bool MeasuresSpeed => true;

    private float SecondsOfPlay => IsShort ? 6 : 25;

    public override void Build() { }

    public override IEnumerator<Wait> Script()
    {
        Result result;
        int runs = 0;
        do
        {
            result = PlayOnce();
            runs++;
        }
        while (!result.IsGood && runs < MostRuns);
        Figure("runs", runs, "runs");
        Figure("datagrams", result.Datagrams, "datagrams of strangers");
        Figure("pose_error", result.Pose, "m");
        Figure("damage_delay", result.Damage, "s");
        Figure("clock_error", result.Clock * 1000, "ms");
        Check("poses_are_true", result.Pose <= FarthestPose, $"1 % are off by more than {result.Pose:0.00} m");
        Check("damage_shows_soon", result.Damage <= LongestDamage, $"1 % take longer than {result.Damage:0.00} s");
        Check("clocks_agree", result.Clock <= LargestClockError, $"1 % are off by more than {result.Clock * 1000:0.0} ms");
        yield break;
    }

    private Result PlayOnce()
    {
        int port = FreePort.Find(SocketType.Dgram);
        var server = Peer.Start(Peer.Server, port, SecondsOfPlay);
        var pilot = Peer.Start(Peer.Pilot, port, SecondsOfPlay);
        var viewer = Peer.Start(Peer.Viewer, port, SecondsOfPlay);
        using var rabble = new Rabble(port);
        var (truth, seen) = (Read(server), Read(viewer));
        var flown = Read(pilot);
        var errors = new Samples();
        CompareClocks(truth, seen, errors);
        CompareClocks(truth, flown, errors);
        Check("all_was_seen", Find(seen, "poses") > 100 && Find(seen, "hits") > 5, $"{Find(seen, "poses")} poses, {Find(seen, "hits")} hits");
        return new Result(Find(seen, "pose_error"), Find(seen, "damage_delay"), errors.Within(Most), rabble.Sent);
    }

    /// <summary>Each line is a word and its numbers.</summary>
    private List<(string Word, double[] Numbers)> Read(Process peer)
    {
        var output = peer.StandardOutput.ReadToEndAsync();
        if (!output.Wait(TimeSpan.FromSeconds(SecondsOfPlay + SecondsToEnd)))
            peer.Kill();
        peer.WaitForExit();
        Check("process_ends_well", peer.ExitCode == 0, $"it returned {peer.ExitCode}");
        peer.Dispose();
        return [.. output.Result.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => line.Split(' '))
            .Select(static parts => (parts[0], Array.ConvertAll(parts[1..], static part => double.Parse(part, CultureInfo.InvariantCulture))))];
    }

    private static double Find(List<(string Word, double[] Numbers)> said, string word) =>
        said.Find(line => line.Word == word).Numbers is [var number] ? number : double.NaN;

    // At one moment of the machine's clock, the client's time against the server's, which is known frame by frame.
    private static void CompareClocks(List<(string Word, double[] Numbers)> server, List<(string Word, double[] Numbers)> client, Samples errors)
    {
        var truth = Times(server);
        int next = 1;
        foreach (var (machine, shared) in Times(client))
        {
            while (next < truth.Count && truth[next].Machine < machine)
                next++;
            if (next == truth.Count)
                return;
            var (from, to) = (truth[next - 1], truth[next]);
            double expected = from.Shared + (machine - from.Machine) / (to.Machine - from.Machine) * (to.Shared - from.Shared);
            errors.Add(Math.Abs(shared - expected));
        }
    }

    private static List<(double Machine, double Shared)> Times(List<(string Word, double[] Numbers)> said) =>
        [.. said.Where(static line => line.Word == "time").Select(static line => (line.Numbers[0], line.Numbers[1]))];

    private readonly record struct Result(double Pose, double Damage, double Clock, long Datagrams)
    {
        public bool IsGood => Pose <= FarthestPose && Damage <= LongestDamage && Clock <= LargestClockError;
    }
}
