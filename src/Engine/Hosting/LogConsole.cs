using System.Collections.Concurrent;

namespace Vorax.Engine;

/// <summary>
/// Shows the log in the terminal, on the error stream: the other one belongs to what a program answers. The program never
/// waits for a terminal that takes nothing more, and goes on when it is closed.
/// </summary>
public static class LogConsole
{
    private const int MostWaiting = 1000;
    private static readonly TimeSpan TimeToFinish = TimeSpan.FromSeconds(1);

    private static readonly BlockingCollection<string> Lines = new(MostWaiting);
    private static readonly RepeatCounter Repeats = new();
    private static bool isConnected;

    public static void Connect()
    {
        if (isConnected)
            return;
        isConnected = true;
        var writer = new Thread(Write) { Name = "Log", IsBackground = true };
        writer.Start();
        Log.Written += Add;
        Crash.Happened += static fault => Add(LogLevel.Error, fault.ToString() ?? "");
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            lock (Repeats)
                Lines.CompleteAdding();
            writer.Join(TimeToFinish);
        };
    }

    private static void Add(LogLevel level, string text)
    {
        lock (Repeats)
        {
            if (!Lines.IsAddingCompleted && Repeats.Count(text) is { } line)
                Lines.TryAdd(level >= LogLevel.Warning ? $"{level.ToString().ToLowerInvariant()}: {line}" : line);
        }
    }

    private static void Write()
    {
        foreach (string line in Lines.GetConsumingEnumerable())
        {
            try
            {
                Console.Error.WriteLine(line);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                // The terminal is closed, or the disk behind it full. The log file has the line.
            }
        }
    }
}
