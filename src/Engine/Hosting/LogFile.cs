using System.Globalization;
using System.Text;

namespace Vorax.Engine;

/// <summary>Writes the log to a file; the one of the run before is kept beside it.</summary>
public sealed class LogFile : IDisposable
{
    private const long LargestSize = 20_000_000;

    private readonly FileStream file;
    private readonly RepeatCounter repeats = new();
    private readonly Lock gate = new();
    private bool isFull;
    private bool isRefused;

    private LogFile(FileStream file)
    {
        this.file = file;
        Log.Written += Write;
        Crash.Happened += WriteCrash;
    }

    /// <summary>None where the folder takes no file: the terminal still shows the log.</summary>
    public static LogFile? Open(string path)
    {
        try
        {
            if (File.Exists(path))
                File.Move(path, Path.ChangeExtension(path, ".previous.log"), overwrite: true);
            // Without a buffer: after a crash the last lines are the ones that matter.
            return new LogFile(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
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
            if (isFull || repeats.Count(text) is not { } line)
                return;
            WriteLine(level, line);
            if (file.CanWrite && file.Position > LargestSize)
            {
                isFull = true;
                WriteLine(LogLevel.Warning, "The log is full. Only a crash would still be written.");
            }
        }
    }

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
