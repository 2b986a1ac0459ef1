using Vorax.Content;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>One scenario from its first frame to its last, without a window, in fixed steps, as fast as it goes.</summary>
public sealed class ScenarioRun(Func<Scenario> make, float? seconds, int seed)
{
    /// <summary>Returns how many checks failed, repetitions at other frame rates included.</summary>
    public int Run()
    {
        var scenario = make();
        var report = Run(scenario, new Report(), scenario.FrameRate);
        int failures = report.Failures;
        foreach (float rate in scenario.OtherFrameRates)
        {
            var other = Run(make(), new Report($"@{rate:0}"), rate);
            var comparison = scenario.Report = new Report($"@{rate:0}");
            scenario.Compare(rate, report.Figures, other.Figures);
            failures += other.Failures + comparison.Failures;
        }
        return failures;
    }

    private Report Run(Scenario scenario, Report report, float frameRate)
    {
        using var host = new HeadlessHost(new World(seed), frameRate);
        var script = Begin(scenario, host.World, report);
        float end = seconds ?? scenario.Seconds;
        while (!host.World.IsQuitting && host.World.Clock.UnscaledTime < end && script is not { IsRunning: false })
            host.Step(1 / frameRate);
        scenario.Finish();
        report.Figure("state_hash", StateHash.Of(host.World), "hash");
        if (script is not null && seconds is null)
            report.Check("script_ends", !script.IsRunning, $"it still runs after {end} seconds");
        report.Check("no_faults", host.World.Faults == 0, $"{host.World.Faults} were logged");
        return report;
    }

    /// <summary>Builds the scene and starts the script, if there is one.</summary>
    private static Routine? Begin(Scenario scenario, World world, Report report)
    {
        scenario.World = world;
        scenario.Report = report;
        world.Actions.Source = scenario.Player;
        GameContent.Register(world);
        scenario.Build();
        return scenario.Script() is { } steps ? ScriptRunner.Start(world, steps) : null;
    }
}
