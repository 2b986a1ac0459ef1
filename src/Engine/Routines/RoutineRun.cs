namespace Vorax.Engine;

/// <summary>Steps on their way from wait to wait. One that has ended is used anew for others.</summary>
internal sealed class RoutineRun
{
    private readonly Stack<IEnumerator<Wait>> outer = new(1);
    private IEnumerator<Wait> steps = null!;
    private Wait wait;
    private long waitsSinceFrame;
    private long waitsSinceEnd;
    private double dueAt;

    public Component Owner { get; private set; } = null!;

    /// <summary>Tells the handles of one use from those of the next.</summary>
    public int Use { get; private set; }

    public bool IsRunning { get; private set; }

    public void Begin(Component owner, IEnumerator<Wait> first)
    {
        Use++;
        Owner = owner;
        steps = first;
        IsRunning = true;
    }

    public void Stop() => IsRunning = false;

    /// <summary>Lets go of everything, ready for the next use.</summary>
    public void Forget()
    {
        Owner = null!;
        // Steps that are kept can begin anew only when they know that this run is over.
        steps.Dispose();
        steps = null!;
        wait = default;
        while (outer.TryPop(out var next))
            next.Dispose();
    }

    public bool WaitsForFrameEnd => wait.What == Wait.Kind.EndOfFrame;

    public bool WaitsForRoutine => wait.What == Wait.Kind.Routine;

    public void Advance(Clock clock, long endsSoFar)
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

    public bool IsDueAfterFrameStep(Clock clock) => clock.FrameNumber > waitsSinceFrame && wait.What switch
    {
        Wait.Kind.Seconds => clock.Time >= dueAt,
        Wait.Kind.RealSeconds => clock.UnscaledTime >= dueAt,
        Wait.Kind.Condition => ((Func<bool>)wait.Subject!)(),
        Wait.Kind.Routine => wait.Subject is not Routine { IsRunning: true },
        Wait.Kind.Task => ((Task)wait.Subject!).IsCompleted,
        Wait.Kind.EndOfFrame => false,
        _ => true,
    };

    public bool IsDueAtFrameEnd(long endsSoFar) => WaitsForFrameEnd && endsSoFar > waitsSinceEnd;
}
