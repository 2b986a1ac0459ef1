namespace Vorax.Engine;

/// <summary>Runs a world frame by frame until it quits. Where time and input come from is up to the kind of host.</summary>
public abstract class Host(World world) : IDisposable
{
    private const int MostFaultsInARow = 100;

    private int faultsInARow;

    public World World { get; } = world;

    /// <summary>Runs until somebody quits: the game itself, or whoever sends a signal.</summary>
    public void Run()
    {
        using var signals = new QuitSignals();
        while (!World.IsQuitting)
        {
            Step(WaitForFrame());
            if (signals.IsAsked)
                World.Quit();
        }
    }

    /// <summary>One frame. A fault in it is logged and the game goes on; a game that only fails ends.</summary>
    public void Step(float realSeconds)
    {
        try
        {
            World.Frame(realSeconds);
            faultsInARow = 0;
        }
        catch (Exception fault)
        {
            World.Report(fault, null);
            if (++faultsInARow < MostFaultsInARow)
                return;
            Log.Error("No frame succeeds any more; the game ends.");
            World.Quit();
        }
    }

    /// <summary>Waits for the next frame's turn and says how much real time it covers.</summary>
    protected abstract float WaitForFrame();

    public virtual void Dispose() => World.Dispose();
}
