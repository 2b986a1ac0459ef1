using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Vorax.Scenarios;

/// <summary>
/// The game as it is released: published into a folder, started in a window without display and played by a script. Tells how
/// long a player waits for the menu and for a level, and what the slowest frame of his first fight takes.
/// </summary>
public sealed class StartScenario : Scenario
{
    private const string Solution = "Vorax.slnx";

    private const double LongestUntilMenu = 1.8;
    private const double LongestUntilSeen = 0.5;
    private const double LongestFrame = 10;

    // A script that fails would leave the game running.
    private static readonly TimeSpan LongestVisit = TimeSpan.FromMinutes(2);

    private string folder = "";

    public override string Name => "start";

    public override string About => "the released program from its start to its first fight: how long players wait";

    public override bool MeasuresSpeed => true;

    private float FightSeconds => IsShort ? 8 : 25;

    /// <summary>Somebody who has played before: no lesson and no story keeps him from the menu.</summary>
    public override void Build()
    {
        folder = Directory.CreateTempSubdirectory("vorax-start-").FullName;
        World.Storage = new FolderStorage(Path.Combine(folder, "data"));
        SaveDataUtility.CompleteAll(includingStory: true);
    }

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Frame;
    }

    public override void Finish()
    {
        try
        {
            if (Measures)
                Visit(Publish());
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private void Visit(string program)
    {
        // The first start on a machine lets the driver translate all shaders; it keeps them for the next.
        var first = Run(program, fightSeconds: 0);
        Figure("first_menu_time", first["menu_time"], "s until the menu answers, at the first start ever");
        var usual = Run(program, FightSeconds);
        Tell("menu_time", LongestUntilMenu, "s until the menu answers");
        Figure("menu_work", usual["menu_work"], "s of them the game's thread works");
        Tell("seen_time", LongestUntilSeen, "s from the request for a level until it is seen");
        Figure("seen_work", usual["seen_work"], "s of them the game's thread works");
        Tell("first_fight", LongestFrame, "ms of work in the slowest frame of the first fight, without drawing");
        Figure("first_fight_picture", usual["first_fight_picture"], "ms to draw its slowest picture, software driver included");
        Check("fights", usual["kills"] > 0, "nobody was hit, so there was no fight");

        void Tell(string name, double most, string unit)
        {
            Figure(name, usual[name], unit);
            // One start tells little about a machine that has just built the game.
            if (!IsShort)
                Check(name, usual[name] <= most, $"more than {most}");
        }
    }

    /// <summary>Makes the folder that players get, as the README says.</summary>
    private string Publish()
    {
        string target = Path.Combine(folder, "game");
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, Solution)))
            root = root.Parent ?? throw new StartFailure($"{Solution} was not found above {AppContext.BaseDirectory}.");
        using var publishing = Process.Start(new ProcessStartInfo("dotnet",
            ["publish", "src/Desktop", "-r", RuntimeInformation.RuntimeIdentifier, "-o", target, "-v", "q", "-nologo"])
        {
            WorkingDirectory = root.FullName,
        })!;
        publishing.WaitForExit();
        return publishing.ExitCode == 0 ? Path.Combine(target, "Vorax") : throw new StartFailure("The game cannot be published.");
    }

    private Figures Run(string program, float fightSeconds)
    {
        var start = new ProcessStartInfo(program, ["--data", Path.Combine(folder, "data"), "--size", "1280x720"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["DOTNET_STARTUP_HOOKS"] = typeof(StartScenario).Assembly.Location;
        start.Environment[FirstVisit.FightFor] = fightSeconds.ToString(CultureInfo.InvariantCulture);
        start.Environment[FirstVisit.StartedAt] = (DateTime.UtcNow.Ticks / (double)TimeSpan.TicksPerSecond).ToString("R", CultureInfo.InvariantCulture);
        using var game = Process.Start(start)!;
        game.ErrorDataReceived += static (_, _) => { };
        game.BeginErrorReadLine();
        using var limit = new Timer(_ => game.Kill(), null, LongestVisit, Timeout.InfiniteTimeSpan);
        var figures = new Figures();
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split(' ') is [var name, var value] && double.TryParse(value, CultureInfo.InvariantCulture, out double number))
                figures[name] = number;
        }
        game.WaitForExit();
        Check("ends_well", game.ExitCode == 0, $"the program ended with {game.ExitCode}");
        return figures;
    }
}
