namespace Vorax;

/// <summary>The log as the game's own code writes to it. Every line arrives as it was written.</summary>
public static class Debug
{
    public static void Log(string message, EngineObject? context = null) => Engine.Log.Info(message, context);

    public static void LogWarning(string message, EngineObject? context = null) => Engine.Log.Warning(message, context);

    public static void LogError(string message, EngineObject? context = null) => Engine.Log.Error(message, context);

    public static void LogException(Exception exception, EngineObject? context = null) =>
        Engine.Log.Error(exception.ToString(), context);
}
