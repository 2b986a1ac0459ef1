using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Vorax.Packaging;

namespace Vorax.Scenarios;

/// <summary>The game as players have it: started in a window without display, without the SDK in reach, and played by a script.</summary>
/// <param name="program">What players start; or the name of one that lies beside this program, which does need the SDK.</param>
/// <param name="data">Where their progress is.</param>
internal sealed class ReleasedGame(string program, string data)
{
    // A script that fails would leave the game running.
    private static readonly TimeSpan LongestVisit = TimeSpan.FromMinutes(2);

    /// <summary>Makes the game for this machine. Returns what players start.</summary>
    public static string Publish(string folder)
    {
        Repository.Dotnet("publish", "src/Desktop", "-r", RuntimeInformation.RuntimeIdentifier, "-o", folder, "-v", "q", "-nologo");
        return Path.Combine(folder, "Vorax");
    }

    /// <summary>Somebody who has played before: no lesson and no story keeps him from the menu.</summary>
    public static void MakeProgress(World world, string data)
    {
        world.Storage = new FolderStorage(data);
        SaveDataUtility.CompleteAll(includingStory: true);
    }

    /// <summary>Returns what the script has felt, and the program's exit code as "exit".</summary>
    /// <param name="fightSeconds">How long to fight in the first level; 0 to leave once the menu answers.</param>
    /// <param name="server">The port of a server on this machine that he visits before he leaves.</param>
    public Figures Play(float fightSeconds, int? server = null, params ReadOnlySpan<(string Name, string Value)> environment)
    {
        using var game = Start(
        [
            (FirstVisit.FightFor, fightSeconds.ToString(CultureInfo.InvariantCulture)),
            (FirstVisit.ServerPort, server?.ToString(CultureInfo.InvariantCulture) ?? ""),
            .. environment,
        ]);
        using var limit = new Timer(_ => game.Kill(), null, LongestVisit, Timeout.InfiniteTimeSpan);
        var figures = new Figures();
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split(' ') is [var name, var value] && double.TryParse(value, CultureInfo.InvariantCulture, out double number))
                figures[name] = number;
        }
        game.WaitForExit();
        figures["exit"] = game.ExitCode;
        return figures;
    }

    /// <summary>What the script has to say is on the program's output.</summary>
    public Process Start(params ReadOnlySpan<(string Name, string Value)> environment)
    {
        bool isPublished = Path.IsPathRooted(program);
        string[] options = ["--data", data, "--size", "1280x720"];
        var start = new ProcessStartInfo(isPublished ? program : "dotnet", isPublished ? options : [Path.Combine(AppContext.BaseDirectory, program + ".dll"), .. options])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        if (isPublished)
        {
            start.Environment["PATH"] = Path.GetDirectoryName(program);
            start.Environment.Remove("DOTNET_ROOT");
        }
        start.Environment["DOTNET_STARTUP_HOOKS"] = typeof(ReleasedGame).Assembly.Location;
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        start.Environment[FirstVisit.StartedAt] = (DateTime.UtcNow.Ticks / (double)TimeSpan.TicksPerSecond).ToString("R", CultureInfo.InvariantCulture);
        var game = Process.Start(start)!;
        game.ErrorDataReceived += static (_, _) => { };
        game.BeginErrorReadLine();
        return game;
    }
}
