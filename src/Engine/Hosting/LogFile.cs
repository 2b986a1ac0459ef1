using System.Globalization;

namespace Vorax.Engine;

/// <summary>Writes the log to a file; the one of the run before is kept beside it.</summary>
public sealed class LogFile : IDisposable
{
    private const long LargestSize = 20_000_000;

    private readonly StreamWriter writer;
    private readonly Lock gate = new();
    private long size;

    public LogFile(string path)
    {
        if (File.Exists(path))
            File.Move(path, Path.ChangeExtension(path, ".previous.log"), overwrite: true);
        // A second game in the same folder may move the file away and begin its own.
        const FileShare withEverybody = FileShare.ReadWrite | FileShare.Delete;
        writer = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, withEverybody));
        Log.Written += Write;
        AppDomain.CurrentDomain.UnhandledException += WriteCrash;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        AppDomain.CurrentDomain.UnhandledException -= WriteCrash;
        lock (gate)
            writer.Dispose();
    }

    private void WriteCrash(object sender, UnhandledExceptionEventArgs crash) =>
        Write(LogLevel.Error, crash.ExceptionObject.ToString() ?? "");

    private void Write(LogLevel level, string text)
    {
        string line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level,-7} {text}");
        lock (gate)
        {
            if (size > LargestSize || writer.BaseStream is null)
                return;
            size += line.Length + 1;
            writer.WriteLine(size > LargestSize ? "The log is full." : line);
            // After a crash the last lines are the ones that matter.
            writer.Flush();
        }
    }
}
