using System.Diagnostics;

namespace Vorax.Scenarios;

/// <summary>A player whose program is killed again and again in the middle of a save.</summary>
internal sealed class KilledPlayer : IDisposable
{
    private const int PlayersAtOnce = 8;
    private const int LatestKill = 40;

    private readonly string folder = Directory.CreateTempSubdirectory("vorax").FullName;
    private int lastSave;

    /// <summary>Kills the program at random moments and counts the next starts that read a whole record.</summary>
    public static int CountSurvivedKills(int kills)
    {
        int survived = 0;
        Parallel.For(0, PlayersAtOnce, new ParallelOptions { MaxDegreeOfParallelism = PlayersAtOnce }, _ =>
        {
            using var player = new KilledPlayer();
            player.PlayAndDie();
            for (int i = 0; i < kills / PlayersAtOnce; i++)
            {
                if (player.PlayAndDie())
                    Interlocked.Increment(ref survived);
            }
        });
        return survived;
    }

    /// <summary>
    /// Starts the program and kills it while it saves. False when the start did not find the last finished save, or the
    /// one that the kill before cut short, in one piece.
    /// </summary>
    public bool PlayAndDie()
    {
        using var program = Start();
        int found = Next(program, SavesScenario.Found);
        bool isWhole = found == lastSave || found == lastSave + 1;
        lastSave = Next(program, SavesScenario.Saved);
        Thread.Sleep(Random.Shared.Next(LatestKill));
        program.Kill();
        while (program.StandardOutput.ReadLine() is { } line)
            lastSave = NumberAfter(SavesScenario.Saved, line) ?? lastSave;
        program.WaitForExit();
        return isWhole;
    }

    /// <summary>Cuts the file off in the middle, as a failing disk would.</summary>
    public void DamageSave()
    {
        using var file = File.OpenWrite(Path.Combine(folder, PersistentData.FileName));
        file.SetLength(file.Length / 2);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private Process Start()
    {
        string own = Environment.ProcessPath!;
        string library = typeof(KilledPlayer).Assembly.Location;
        string[] host = Path.GetFileNameWithoutExtension(own) == "dotnet" ? [library] : [];
        return Process.Start(new ProcessStartInfo(own, [.. host, "run", SavesScenario.ScenarioName, folder])
        {
            RedirectStandardOutput = true,
        })!;
    }

    private static int Next(Process program, string word)
    {
        while (program.StandardOutput.ReadLine() is { } line)
        {
            if (NumberAfter(word, line) is { } number)
                return number;
        }
        return int.MinValue;
    }

    private static int? NumberAfter(string word, string line)
    {
        if (!line.StartsWith(word, StringComparison.Ordinal))
            return null;
        string number = line[word.Length..].Split(' ')[0];
        return int.TryParse(number, out int value) ? value : null;
    }
}
