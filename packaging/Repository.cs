using System.Diagnostics;

namespace Vorax.Packaging;

/// <summary>The source that this program was built from.</summary>
internal static class Repository
{
    private const string Solution = "Vorax.slnx";

    public static string Folder { get; } = Find();

    /// <summary>Runs the SDK in it.</summary>
    public static void Dotnet(params string[] arguments)
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", arguments) { WorkingDirectory = Folder })!;
        program.WaitForExit();
        if (program.ExitCode != 0)
            throw new StartFailure($"dotnet {string.Join(' ', arguments)} failed.");
    }

    private static string Find()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, Solution)))
            folder = folder.Parent ?? throw new StartFailure($"{Solution} was not found above {AppContext.BaseDirectory}.");
        return folder.FullName;
    }
}
