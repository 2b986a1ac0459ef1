namespace Vorax.Scenarios;

/// <summary>Counts what is written to the log.</summary>
internal sealed class DayLog : IDisposable
{
    private readonly HashSet<string> warnings = [];

    public DayLog() => Log.Written += Hear;

    public int Lines { get; private set; }

    /// <summary>Each once.</summary>
    public IReadOnlyCollection<string> Warnings => warnings;

    public void Dispose() => Log.Written -= Hear;

    private void Hear(LogLevel level, string text)
    {
        Lines++;
        if (level >= LogLevel.Warning)
            warnings.Add(text);
    }
}
