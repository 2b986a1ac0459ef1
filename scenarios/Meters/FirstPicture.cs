using System.Diagnostics;

namespace Vorax.Scenarios;

/// <summary>
/// How long one waits for the first picture of this program, saved and all. Its yardstick is a start that only lists the scenarios: on a
/// busy or small machine both take longer.
/// </summary>
internal static class FirstPicture
{
    /// <summary>Two seconds where the program itself is up in a tenth of one.</summary>
    public const double MostBareStarts = 20;

    // The first may still read the program from a slow disk, and others may disturb one of the two.
    private const int Tries = 3;

    /// <param name="scenario">Whose picture it is.</param>
    /// <returns>In seconds and in bare starts; without end when there never is one.</returns>
    public static (double Seconds, double BareStarts) Measure(string scenario)
    {
        var (seconds, bare) = (double.PositiveInfinity, double.PositiveInfinity);
        for (int i = 0; i < Tries && !(seconds / bare <= MostBareStarts); i++)
        {
            bare = Math.Min(bare, SecondsOfBareStart());
            seconds = Math.Min(seconds, SecondsToPicture(scenario));
        }
        return (seconds, seconds / bare);
    }

    private static double SecondsOfBareStart() => SecondsToFirstLine("list", out _);

    private static double SecondsToPicture(string scenario)
    {
        string folder = Directory.CreateTempSubdirectory("first-picture-").FullName;
        try
        {
            double seconds = SecondsToFirstLine($"shoot {scenario} {folder} --seconds 0.01", out string? line);
            return line?.StartsWith("picture", StringComparison.Ordinal) ?? false ? seconds : double.PositiveInfinity;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static double SecondsToFirstLine(string arguments, out string? line)
    {
        var clock = Stopwatch.StartNew();
        using var other = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true })!;
        line = other.StandardOutput.ReadLine();
        double seconds = clock.Elapsed.TotalSeconds;
        // It would stop at a full pipe.
        other.StandardOutput.ReadToEnd();
        other.WaitForExit();
        return seconds;
    }
}
