using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Vorax.Campaign;

/// <summary>
/// Writes down what happened when the program breaks, for the player to send to whoever can mend it: what went wrong, where
/// in the game, which version, which machine. Nothing in it leads to a person.
/// </summary>
public sealed partial class CrashReporter : IDisposable
{
    public const string FileName = "Crash.txt";

    private readonly Storage storage;
    private readonly SortedDictionary<string, string> metadata = [];

    public CrashReporter(Storage storage)
    {
        this.storage = storage;
        Crash.Happened += Capture;
    }

    public void SetUserMetadata(string key, string value)
    {
        lock (metadata)
            metadata[key] = value;
    }

    public void Dispose() => Crash.Happened -= Capture;

    private void Capture(object crash)
    {
        try
        {
            storage.Write(FileName, Describe(crash));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FileName} cannot be written: {fault.Message}");
        }
    }

    public string Describe(object fault)
    {
        var report = new StringBuilder();
        report.AppendLine(CultureInfo.InvariantCulture, $"{Build.Product} {Build.Version} {Build.Platform}, {DateTime.UtcNow:yyyy-MM-dd HH:mm} UTC");
        report.AppendLine(Build.Machine).AppendLine();
        lock (metadata)
        {
            foreach (var (key, value) in metadata)
                report.AppendLine(CultureInfo.InvariantCulture, $"{key}: {value}");
        }
        return report.AppendLine().AppendLine(WithoutPeople(fault.ToString() ?? "")).ToString();
    }

    // Folders often bear the name of whoever uses or built the program.
    private static string WithoutPeople(string text) => Folders().Replace(text, "");

    [GeneratedRegex(@"([A-Za-z]:)?[/\\]([^/\\\r\n:'""]+[/\\])+")]
    private static partial Regex Folders();
}
