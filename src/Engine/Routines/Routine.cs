namespace Vorax.Engine;

/// <summary>Handle of steps that run over several frames. Keeping it after their end is harmless.</summary>
public readonly struct Routine
{
    private readonly RoutineRun? run;
    private readonly int use;

    internal Routine(RoutineRun run)
    {
        this.run = run;
        use = run.Use;
    }

    public bool IsRunning => run is { IsRunning: true } && run.Use == use;

    /// <summary>
    /// Ends the routine. Called from inside it, the present stretch runs on to its next wait and nothing follows.
    /// </summary>
    public void Stop()
    {
        if (IsRunning)
            run!.Stop();
    }
}
