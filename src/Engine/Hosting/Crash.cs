namespace Vorax.Engine;

/// <summary>A fault that ends the program, on whatever thread. Whoever keeps a record of it hears of it before anything is cleaned up.</summary>
public static class Crash
{
    public static event Action<object>? Happened;

    static Crash() => AppDomain.CurrentDomain.UnhandledException += static (_, crash) => Happened?.Invoke(crash.ExceptionObject);

    /// <summary>Always true: call it in the filter of whoever catches the fault.</summary>
    public static bool Tell(Exception fault)
    {
        Happened?.Invoke(fault);
        return true;
    }
}
