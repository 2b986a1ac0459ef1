namespace Vorax.Engine;

/// <summary>Handle of steps that run over several frames.</summary>
public sealed class Routine
{
    internal readonly Component Owner;
    private readonly Stack<IEnumerator<Wait>> outer = new(0);
    private IEnumerator<Wait> steps;
    private Wait wait;
    private long waitsSinceFrame;
    private long waitsSinceEnd;
    private double dueAt;

    internal Routine(Component owner, IEnumerator<Wait> steps, bool runs)
    {
        Owner = owner;
        this.steps = steps;
        IsRunning = runs;
    }

    public bool IsRunning { get; private set; }

    /// <summary>
    /// Ends the routine. Called from inside it, the present stretch runs on to its next wait and nothing follows.
    /// </summary>
    public void Stop() => IsRunning = false;

    internal bool WaitsForFrameEnd => wait.What == Wait.Kind.EndOfFrame;

    internal bool WaitsForRoutine => wait.What == Wait.Kind.Routine;

    internal void Advance(Clock clock, long endsSoFar)
    {
        while (IsRunning)
        {
            if (!steps.MoveNext())
            {
                if (!outer.TryPop(out var next))
                {
                    IsRunning = false;
                    return;
                }
                steps = next;
                continue;
            }
            wait = steps.Current;
            if (wait.What != Wait.Kind.Inline)
            {
                BeginWait(clock, endsSoFar);
                return;
            }
            outer.Push(steps);
            steps = (IEnumerator<Wait>)wait.Subject!;
        }
    }

    private void BeginWait(Clock clock, long endsSoFar)
    {
        waitsSinceFrame = clock.FrameNumber;
        waitsSinceEnd = endsSoFar;
        dueAt = wait.What switch
        {
            Wait.Kind.Seconds => clock.Time + wait.Duration,
            Wait.Kind.RealSeconds => clock.UnscaledTime + wait.Duration,
            _ => 0,
        };
    }

    internal bool IsDueAfterFrameStep(Clock clock) => clock.FrameNumber > waitsSinceFrame && wait.What switch
    {
        Wait.Kind.Seconds => clock.Time >= dueAt,
        Wait.Kind.RealSeconds => clock.UnscaledTime >= dueAt,
        Wait.Kind.Condition => ((Func<bool>)wait.Subject!)(),
        Wait.Kind.Routine => wait.Subject is not Routine { IsRunning: true },
        Wait.Kind.Task => ((Task)wait.Subject!).IsCompleted,
        Wait.Kind.EndOfFrame => false,
        _ => true,
    };

    internal bool IsDueAtFrameEnd(long endsSoFar) => WaitsForFrameEnd && endsSoFar > waitsSinceEnd;
}
