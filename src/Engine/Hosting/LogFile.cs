using System.Globalization;
using System.Text;

namespace Vorax.Engine;

/// <summary>Writes the log to a file; the one of the run before is kept beside it.</summary>
public sealed class LogFile : IDisposable
{
    private const long LargestSize = 20_000_000;

    private readonly FileStream file;
    private readonly Lock gate = new();

    public LogFile(string path)
    {
        if (File.Exists(path))
            File.Move(path, Path.ChangeExtension(path, ".previous.log"), overwrite: true);
        // Without a buffer: after a crash the last lines are the ones that matter.
        file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        Log.Written += Write;
        AppDomain.CurrentDomain.UnhandledException += WriteCrash;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        AppDomain.CurrentDomain.UnhandledException -= WriteCrash;
        lock (gate)
            file.Dispose();
    }

    private void WriteCrash(object sender, UnhandledExceptionEventArgs crash) =>
        Write(LogLevel.Error, crash.ExceptionObject.ToString() ?? "");

    private void Write(LogLevel level, string text)
    {
        string line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level,-7} {text}");
        lock (gate)
        {
            if (!file.CanWrite || file.Position > LargestSize)
                return;
            try
            {
                WriteLine(line);
                if (file.Position > LargestSize)
                    WriteLine("The log is full.");
            }
            catch (IOException)
            {
                // The disk may be full. The game goes on; the terminal still shows the line.
            }
        }
    }

    private void WriteLine(string line) => file.Write(Encoding.UTF8.GetBytes(line + Environment.NewLine));
}
