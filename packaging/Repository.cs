/*
 * Finds the root of the source and runs dotnet there, one run at a time across processes. The turn
 * is an open file that nobody else may open; Dotnet holds it until its program has ended.
 */
using System.Diagnostics;

namespace Vorax.Packaging;

/// <summary>The source that this program was built from.</summary>
internal static class Repository
{
    private const string Solution = "Vorax.slnx";
    private const int MillisecondsBetweenTries = 100;

    public static string Folder { get; } = Find();

    /// <summary>Runs the SDK in it. Others who do the same wait meanwhile: two at once would write the same files.</summary>
    public static void Dotnet(params string[] arguments)
    {
        using var turn = WaitForTurn();
        using var program = Process.Start(new ProcessStartInfo("dotnet", arguments) { WorkingDirectory = Folder })!;
        program.WaitForExit();
        if (program.ExitCode != 0)
            throw new StartFailure($"dotnet {string.Join(' ', arguments)} failed.");
    }

    private static FileStream WaitForTurn()
    {
        string path = Path.Combine(Folder, "packaging", "obj", "publishing.lock");
        while (true)
        {
            try
            {
                // While another process holds the file, opening it fails although it exists, and
                // the loop tries again. If it does not exist after a failure, as when its folder
                // is missing, the exception goes on to the caller.
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(path))
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    private static string Find()
    {
        // Climbs from the folder of the running program until one holds the solution, and fails
        // above the root.
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, Solution)))
            folder = folder.Parent ?? throw new StartFailure($"{Solution} was not found above {AppContext.BaseDirectory}.");
        return folder.FullName;
    }
}
