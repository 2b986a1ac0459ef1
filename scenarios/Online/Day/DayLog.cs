/*
 * Tallies what one world logs, from construction until Dispose. The log's event tells of all
 * worlds, so Hear drops whatever arrives while another one is current.
 */
using System.Text.RegularExpressions;

namespace Vorax.Scenarios;

/// <summary>Counts what one world writes to the log.</summary>
internal sealed partial class DayLog : IDisposable
{
    private readonly World world;
    private readonly HashSet<string> warnings = [];
    private readonly Dictionary<string, int> kinds = [];

    public DayLog(World world)
    {
        this.world = world;
        Log.Written += Hear;
    }

    public int Lines { get; private set; }

    /// <summary>Each once.</summary>
    public IReadOnlyCollection<string> Warnings => warnings;

    /// <summary>The lines that come most often, numbers left out.</summary>
    public string Commonest => string.Join("; ", kinds.OrderByDescending(static kind => kind.Value).Take(5).Select(static kind => $"{kind.Value} of \"{kind.Key}\""));

    /// <summary>
    /// The static event would otherwise keep this object and its world alive.
    /// </summary>
    public void Dispose() => Log.Written -= Hear;

    private void Hear(LogLevel level, string text)
    {
        if (World.Current != world)
            return;
        // A text with two line breaks counts as three lines, but only once for its kind.
        Lines += text.AsSpan().Count('\n') + 1;
        string kind = Numbers().Replace(text, "N");
        kinds[kind] = kinds.GetValueOrDefault(kind) + 1;
        if (level >= LogLevel.Warning)
            warnings.Add(text);
    }

    /// <summary>
    /// Needs one digit: "3f.2" becomes N, "face" stays.
    /// </summary>
    [GeneratedRegex(@"[0-9a-f]*\d[0-9a-f.]*")]
    private static partial Regex Numbers();
}
