namespace Vorax.Engine;

public enum LogLevel
{
    Debug,
    Info,
    Warning,
    Error,
}

/// <summary>The log. Those who listen to it decide where its lines go.</summary>
public static class Log
{
    public static LogLevel Least { get; set; } = LogLevel.Info;

    /// <summary>Ask first where many lines would be put together for nobody.</summary>
    public static bool IsVerbose => Least <= LogLevel.Debug;

    /// <summary>Called for each line, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Debug(string text, EngineObject? about = null) => Write(LogLevel.Debug, text, about);

    public static void Info(string text, EngineObject? about = null) => Write(LogLevel.Info, text, about);

    public static void Warning(string text, EngineObject? about = null) => Write(LogLevel.Warning, text, about);

    public static void Error(string text, EngineObject? about = null) => Write(LogLevel.Error, text, about);

    public static void Write(LogLevel level, string text, EngineObject? about)
    {
        if (level < Least)
            return;
        Written?.Invoke(level, about is null ? text : $"{Describe(about)}: {text}");
    }

    private static string Describe(EngineObject about) =>
        about is Component part ? $"{part.Object.Name}.{part.GetType().Name}" : about.ToString() ?? "";
}
