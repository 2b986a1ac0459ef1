using System.Globalization;
using System.Text;

namespace Vorax.Engine;

/// <summary>
/// Writes the log to a file; the one of the run before is kept beside it. A file that is full takes that place, and a new one
/// begins: of a server that runs for months the last lines are there.
/// </summary>
public sealed class LogFile : IDisposable
{
    private const long LargestSize = 20_000_000;

    private readonly string path;
    private readonly RepeatCounter repeats = new();
    private readonly Lock gate = new();
    private FileStream file;
    private bool isRefused;

    private LogFile(string path)
    {
        this.path = path;
        file = Begin();
        Log.Written += Write;
        Crash.Happened += WriteCrash;
    }

    /// <summary>None where the folder takes no file: the terminal still shows the log.</summary>
    public static LogFile? Open(string path)
    {
        try
        {
            PutAside(path);
            return new LogFile(path);
        }
        catch (Exception fault) when (IsRefusal(fault))
        {
            Log.Warning($"The log is not kept: {fault.Message}");
            return null;
        }
    }

    public void Dispose()
    {
        Log.Written -= Write;
        Crash.Happened -= WriteCrash;
        lock (gate)
            file.Dispose();
    }

    private void Write(LogLevel level, string text)
    {
        lock (gate)
        {
            if (repeats.Count(text) is not { } line)
                return;
            WriteLine(level, line);
            if (file.CanWrite && file.Position > LargestSize)
                BeginAnew();
        }
    }

    private void BeginAnew()
    {
        file.Dispose();
        try
        {
            PutAside(path);
        }
        catch (Exception fault) when (IsRefusal(fault))
        {
            // Somebody may be reading the one before. This one is then emptied: what comes next matters more.
        }
        try
        {
            file = Begin();
        }
        catch (Exception fault) when (IsRefusal(fault))
        {
            Log.Warning($"The log is not kept any more: {fault.Message}");
        }
    }

    private static void PutAside(string path)
    {
        if (File.Exists(path))
            File.Move(path, Path.ChangeExtension(path, ".previous.log"), overwrite: true);
    }

    // Without a buffer: after a crash the last lines are the ones that matter.
    private FileStream Begin() => new(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);

    private static bool IsRefusal(Exception fault) => fault is IOException or UnauthorizedAccessException;

    private void WriteCrash(object fault)
    {
        lock (gate)
            WriteLine(LogLevel.Error, $"The program has crashed. {fault}");
    }

    private void WriteLine(LogLevel level, string text)
    {
        string line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level,-7} {text}");
        try
        {
            if (file.CanWrite)
                file.Write(Encoding.UTF8.GetBytes(line + Environment.NewLine));
        }
        catch (IOException fault) when (!isRefused)
        {
            // The disk may be full. The game goes on, and the terminal still shows the lines.
            isRefused = true;
            Log.Warning($"The log cannot be written: {fault.Message}");
        }
        catch (IOException)
        {
            // Said once already.
        }
    }
}
