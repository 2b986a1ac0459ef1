/*
 * Starts the game with the benchmark flag set and then keeps its hands off until the world quits.
 * Meanwhile Note picks the start and end marks of levels out of the log. Finish compares them with
 * the benchmark's own list of levels and looks for the written report.
 */
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>The program is started as a benchmark: it plays the levels by itself, writes down the frame times and quits.</summary>
public sealed class BenchmarkScenario : Scenario
{
    private const float BetweenPictures = 30;

    private readonly List<string> marks = [];

    public override string Name => "benchmark";

    public override string About => "the benchmark plays its levels by itself to the end";

    public override float Seconds => 1800;

    /// <summary>On a fresh machine everything is still to be earned and explained, and nobody is there to listen.</summary>
    public override bool BeginsAnew => true;

    private static BenchmarkManager Benchmark => BenchmarkManager.Instance!;

    public override void Build()
    {
        PersistentData.RunOnStart();
        PlatformManager.launchDetails.isBenchmark = true;
        // Listens before the first scene loads, so that no mark is missed. Finish takes the
        // handler away again.
        Log.Written += Note;
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Until(static () => BenchmarkManager.Instance is not null);
        // This is the benchmark's own list, not a copy made here. Shortening it to the first level
        // shortens what is played, and Finish expects only what is left.
        var levels = Benchmark.benchmarkLevels.levelList;
        if (IsShort)
            levels.RemoveRange(1, levels.Count - 1);
        double next = 20;
        while (!World.IsQuitting)
        {
            // Unscaled time keeps the pictures evenly apart even when the game slows down or
            // pauses.
            if (World.Clock.UnscaledTime > next)
            {
                Mark(LevelSettings.activeLevelData?.levelName ?? "on the way");
                next = World.Clock.UnscaledTime + BetweenPictures;
            }
            yield return Wait.Frame;
        }
    }

    public override void Finish()
    {
        Log.Written -= Note;
        Check("quits", World is { IsQuitting: true, Failure: null }, World.Failure ?? "it goes on");
        foreach (var times in Benchmark.report.levels)
            Figure(times.level, times.median, "ms for a frame in the middle");
        // Two marks for each level, in the order of the list. A level that is skipped, repeated or
        // not ended makes the sequences differ.
        var expected = Benchmark.benchmarkLevels.levelList.SelectMany(static level => new[] { "START " + level.levelDisplayName, "END " + level.levelDisplayName });
        Check("plays_all_in_order", marks.SequenceEqual(expected), string.Join(", ", marks));
        Check("writes_times", World.Storage.Read(BenchmarkReport.FileName)?.Contains("slowestHundredth") is true, "the file is not there");
    }

    private void Note(LogLevel level, string text)
    {
        // Only the first word of a line counts: "START_LEVEL_Canyon 12" is kept as "START Canyon",
        // the form that Finish builds from the display names.
        if (text.Split(' ')[0] is var mark && (mark.StartsWith("START_LEVEL_") || mark.StartsWith("END_LEVEL_")))
            marks.Add(mark.Replace("_LEVEL_", " "));
    }
}
