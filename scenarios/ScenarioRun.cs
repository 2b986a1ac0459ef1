using Vorax.Content;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>One scenario from its first frame to its last.</summary>
public sealed class ScenarioRun(Func<Scenario> make, float? seconds, int seed, string? folder = null)
{
    /// <summary>Whether the scenario takes its short form.</summary>
    public bool IsShort { get; init; }

    /// <summary>What the scenario should try of all that it could; none: everything.</summary>
    public string? Only { get; init; }

    /// <summary>
    /// Without a window, in fixed steps, as fast as it goes, then again at the other frame rates that the scenario wants
    /// to compare. Returns how many checks failed.
    /// </summary>
    public int Run()
    {
        var scenario = Make();
        var report = Run(scenario, new Report(), scenario.FrameRate);
        int failures = report.Failures;
        foreach (float rate in scenario.OtherFrameRates)
        {
            var other = Run(Make(), new Report($"@{rate:0}"), rate);
            var comparison = scenario.Report = new Report($"@{rate:0}");
            scenario.Compare(rate, report.Figures, other.Figures);
            failures += other.Failures + comparison.Failures;
        }
        return failures;
    }

    /// <summary>Draws off screen and keeps a picture of each marked moment. Returns how many it took.</summary>
    /// <param name="folder">Where to keep them.</param>
    /// <param name="size">None: all sizes that the scenario wants.</param>
    public int Shoot(string folder, (int Width, int Height)? size)
    {
        var sizes = size is { } wanted ? [wanted] : make().PictureSizes;
        int taken = 0;
        foreach (var (width, height) in sizes)
        {
            var scenario = Make();
            using var window = new Window(new WindowOptions { Width = width, Height = height, IsOffscreen = true });
            string name = sizes.Count > 1 ? $"{scenario.Name}-{height}p" : scenario.Name;
            var photographer = new Photographer(window, folder, name, scenario.SheetOf);
            Run(scenario, new Report { Measures = false }, scenario.FrameRate, photographer);
            photographer.SaveSheet();
            taken += photographer.Taken;
        }
        return taken;
    }

    /// <summary>In a window, with the player's own hands in place of the script.</summary>
    public void Play()
    {
        var scenario = make();
        using var window = new Window(new WindowOptions { Title = $"Vorax: {scenario.Name}" });
        using var host = new DesktopHost(new World(seed), window);
        host.World.Actions.source = new DeviceActions(host.World.Devices);
        Build(scenario, host.World, new Report());
        host.Run();
    }

    private Scenario Make()
    {
        var scenario = make();
        scenario.IsShort = IsShort;
        scenario.Only = Only;
        return scenario;
    }

    private Report Run(Scenario scenario, Report report, float frameRate, Photographer? photographer = null)
    {
        using var host = new HeadlessHost(new World(seed), frameRate);
        var world = host.World;
        world.Actions.source = scenario.Player;
        if (photographer is not null)
        {
            world.Drawing.Aspect = photographer.Aspect;
            world.Draw = () => photographer.TakeMarked(world, report.Moments);
        }
        Build(scenario, world, report);
        Routine? script = scenario.Script() is { } steps ? ScriptRunner.Start(world, steps) : null;
        float end = seconds ?? scenario.Seconds;
        while (!world.IsQuitting && world.Clock.UnscaledTime < end && script is not { IsRunning: false })
            host.Step(1 / frameRate);
        scenario.Finish();
        report.Figure("state_hash", StateHash.Of(world), "hash");
        if (script is not null && seconds is null)
            report.Check("script_ends", !script.Value.IsRunning || world.IsQuitting, $"it still runs after {end} seconds");
        report.Check("no_faults", world.Faults == 0, $"{world.Faults} were logged");
        return report;
    }

    private void Build(Scenario scenario, World world, Report report)
    {
        using var turn = world.Enter();
        scenario.World = world;
        scenario.Report = report;
        scenario.Folder = folder;
        GameContent.Register(world);
        scenario.Build();
        if (!scenario.BeginsAnew)
            EarnEverything(scenario.HearsStory);
    }

    /// <summary>Makes the current world that of a player who has every ability and knows the codex.</summary>
    /// <param name="hearsStory">It is still to be told to him.</param>
    internal static void EarnEverything(bool hearsStory)
    {
        PersistentData.data.isTutorialCompleted = true;
        PersistentData.data.unlocks.ForEach(static unlock => unlock.isUnlocked = true);
        CodexProgressManager.CompleteProgress();
        if (!hearsStory)
            ProgressManager.SetStoryProgress(StoryProgress.CreditsPlayed);
    }
}
