using Vorax.Scenarios;

/// <summary>
/// The runtime calls this in any program that is told to, before the program's own code: so the released game can be watched and
/// played by a script without a line of its own for that. The name and the missing namespace are the runtime's wish.
/// </summary>
internal static class StartupHook
{
    private const int Milliseconds = 2;

    public static void Initialize() => new Thread(WaitForWorld) { IsBackground = true }.Start();

    private static void WaitForWorld()
    {
        World? world;
        while ((world = FindWorld()) is null)
            Thread.Sleep(Milliseconds);
        if (Environment.GetEnvironmentVariable(Earner.Wanted) is { Length: > 0 })
            _ = new Earner(world);
        else if (Environment.GetEnvironmentVariable(LostWindow.Wanted) is { Length: > 0 })
            _ = new LostWindow(world);
        else if (Environment.GetEnvironmentVariable(Loner.Port) is { Length: > 0 })
            _ = new Loner(world);
        else
            _ = new FirstVisit(world);
    }

    // The program may be in the middle of making one.
    private static World? FindWorld()
    {
        try
        {
            return World.Current is { Draw: not null } world ? world : null;
        }
        catch (Exception fault) when (fault is InvalidOperationException or ArgumentOutOfRangeException)
        {
            return null;
        }
    }
}
