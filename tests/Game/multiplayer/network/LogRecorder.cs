namespace Vorax.Tests;

internal sealed class LogRecorder : IDisposable
{
    private readonly Lock gate = new();
    private readonly List<(LogLevel Level, string Text)> lines = [];

    public LogRecorder() => Log.Written += Keep;

    public string[] Lines => Read(LogLevel.Debug);

    public string[] Warnings => Read(LogLevel.Warning);

    public void Dispose() => Log.Written -= Keep;

    private string[] Read(LogLevel least)
    {
        lock (gate)
            return [.. lines.Where(line => line.Level >= least).Select(static line => line.Text)];
    }

    private void Keep(LogLevel level, string text)
    {
        lock (gate)
            lines.Add((level, text));
    }
}
