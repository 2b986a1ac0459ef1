namespace Vorax.Engine;

/// <summary>Shows the log in the terminal, on the error stream: the other one belongs to what a program answers.</summary>
public static class LogConsole
{
    public static void Connect() => Log.Written += Write;

    private static void Write(LogLevel level, string text) =>
        Console.Error.WriteLine(level >= LogLevel.Warning ? $"{level.ToString().ToLowerInvariant()}: {text}" : text);
}
