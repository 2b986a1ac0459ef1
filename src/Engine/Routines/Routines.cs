namespace Vorax.Engine;

/// <summary>All running routines of a world, in the order in which they were started.</summary>
internal sealed class Routines(World world)
{
    private readonly List<RoutineRun> running = [];
    private readonly Stack<RoutineRun> free = [];
    private long frameEnds;
    private int walking;
    private int ended;

    public int Count => running.Count;

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        if (!owner.Object.Active)
            return default;
        if (!free.TryPop(out var run))
            run = new RoutineRun();
        using var turn = world.Enter();
        run.Begin(owner, steps);
        running.Add(run);
        var handle = new Routine(run);
        Advance(run);
        return handle;
    }

    public void StopAll(Component owner)
    {
        for (int i = 0; i < running.Count; i++)
        {
            if (running[i].Owner == owner)
                running[i].Stop();
        }
    }

    public void StopAll(GameObject owner)
    {
        for (int i = 0; i < running.Count; i++)
        {
            if (running[i].Owner.Object == owner)
                running[i].Stop();
        }
    }

    public void RunAfterFrameStep()
    {
        walking++;
        int end = running.Count;
        for (int i = 0; i < end; i++)
        {
            if (running[i].IsRunning && IsDue(running[i]))
                Advance(running[i]);
        }
        FollowEnded(end);
        walking--;
        DropEnded();
    }

    // Whoever waited for a routine that has ended in this frame goes on in this frame too.
    private void FollowEnded(int end)
    {
        while (ended > 0)
        {
            ended = 0;
            for (int i = 0; i < end; i++)
            {
                if (running[i] is { IsRunning: true, WaitsForRoutine: true } && IsDue(running[i]))
                    Advance(running[i]);
            }
        }
    }

    public void RunAtFrameEnd()
    {
        frameEnds++;
        walking++;
        int end = running.Count;
        for (int i = 0; i < end; i++)
        {
            if (running[i].IsRunning && running[i].IsDueAtFrameEnd(frameEnds))
                Advance(running[i]);
        }
        walking--;
        DropEnded();
    }

    private bool IsDue(RoutineRun routine)
    {
        try
        {
            return routine.IsDueAfterFrameStep(world.Clock);
        }
        catch (Exception fault)
        {
            End(routine, fault);
            return false;
        }
    }

    private void Advance(RoutineRun routine)
    {
        try
        {
            routine.Advance(world.Clock, frameEnds);
        }
        catch (Exception fault)
        {
            End(routine, fault);
        }
        if (!routine.IsRunning)
            ended++;
    }

    private void End(RoutineRun routine, Exception fault)
    {
        routine.Stop();
        world.Report(fault, routine.Owner);
    }

    private void DropEnded()
    {
        if (walking > 0)
            return;
        int kept = 0;
        for (int i = 0; i < running.Count; i++)
        {
            var routine = running[i];
            if (routine.IsRunning)
            {
                running[kept++] = routine;
                continue;
            }
            routine.Forget();
            free.Push(routine);
        }
        running.RemoveRange(kept, running.Count - kept);
    }
}
