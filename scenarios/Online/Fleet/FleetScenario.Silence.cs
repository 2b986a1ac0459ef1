using System.Diagnostics;
using System.Globalization;
using System.Net;

namespace Vorax.Scenarios;

// A service that takes every question and never answers: the game goes on as if nothing were.
public sealed partial class FleetScenario
{
    private const double FrameRate60 = 60;
    private const int FramesBetweenQuestions = 60;
    private const int FramesToWarmUp = 120;

    private double SecondsOfSilence => IsShort ? 7 : 20;

    private Task TrySilence()
    {
        double longest = double.PositiveInfinity;
        int answers = 0;
        // A lock that another thread held for a moment comes once, a frame that waits for the service each time.
        for (int run = 0; run < (IsShort ? 1 : MostRuns) && longest > 0; run++)
            longest = Math.Min(longest, MeasureWaiting(() => answers++));
        Figure("slow_service", longest, "ms that a frame waits");
        Check("silence_is_noticed", answers > 0, "nobody was told that there is no answer");
        Judge("slow_service", longest == 0, $"a frame waits {longest:0.0} ms");
        return Task.CompletedTask;
    }

    /// <returns>The longest frame in which the game's thread went to sleep; 0 when none did.</returns>
    private double MeasureWaiting(Action onAnswer)
    {
        using var silent = new Relay(IPAddress.Loopback, service: 0) { IsSilent = true };
        using var world = new World { Storage = new MemoryStorage() };
        string address = silent.Address.ToString();
        world.Storage.Write("Services.json", $$"""{ "matchmaker": "{{address}}", "boards": "{{address}}", "configuration": "{{address}}configuration" }""");
        using var turn = world.Enter();
        var platform = world.Create("Platform").Add<PlatformManager>();
        double longest = 0;
        var clock = Stopwatch.StartNew();
        for (int frame = 0; clock.Elapsed.TotalSeconds < SecondsOfSilence; frame++)
        {
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, frame / FrameRate60 - clock.Elapsed.TotalSeconds)));
            int collections = GC.CollectionCount(0);
            long sleeps = CountSleeps();
            long begun = Stopwatch.GetTimestamp();
            if (frame % FramesBetweenQuestions == 0)
                AskForEverything(platform, onAnswer);
            world.Frame((float)(1 / FrameRate60));
            double taken = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            // What is done for the first time is made ready, and garbage is collected, whatever the service does.
            if (frame > FramesToWarmUp && CountSleeps() > sleeps && GC.CollectionCount(0) == collections)
                longest = Math.Max(longest, taken);
        }
        return longest;
    }

    private static void AskForEverything(PlatformManager platform, Action onAnswer)
    {
        platform.Ask(platform.services.GetEntries(FullBoard, 10, friendsOnly: false, centred: true), _ => onAnswer());
        platform.Ask(platform.services.WriteEntry(FullBoard, 5, []), _ => onAnswer());
        RemoteConfigData.Instance.Fetch();
        MatchmakingManager.Instance.Reload();
        platform.StartRoutine(MatchmakingManager.Instance.StartMatchmaking(static _ => { }, static _ => { }));
    }

    /// <summary>How often this thread has gone to sleep by itself: a frame that waits for something does, one that works does not.</summary>
    private static long CountSleeps()
    {
        const string count = "voluntary_ctxt_switches:";
        string line = Array.Find(File.ReadAllLines("/proc/thread-self/status"), static line => line.StartsWith(count))!;
        return long.Parse(line[count.Length..], CultureInfo.InvariantCulture);
    }
}
