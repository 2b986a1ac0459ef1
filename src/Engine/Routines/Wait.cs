namespace Vorax.Engine;

/// <summary>What a routine waits for before its next stretch. Yield one; the same value may be yielded again.</summary>
public readonly struct Wait
{
    internal enum Kind
    {
        Frame,
        EndOfFrame,
        Seconds,
        RealSeconds,
        Condition,
        Routine,
        Inline,
        Task,
    }

    internal readonly Kind What;
    internal readonly float Duration;
    internal readonly object? Subject;

    private Wait(Kind what, float duration = 0, object? subject = null)
    {
        What = what;
        Duration = duration;
        Subject = subject;
    }

    /// <summary>Until the next frame, after its frame step. Also what <c>default</c> means.</summary>
    public static Wait Frame => default;

    /// <summary>Until this frame has been drawn.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>Game time; stands still at time scale 0. At least one frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Until the condition holds when asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, 0, condition);

    /// <summary>Until another routine has ended, for whatever reason. Stopping the waiting one leaves the other alone.</summary>
    public static Wait For(Routine? routine) => new(Kind.Routine, 0, routine);

    /// <summary>Runs other steps as a part of this routine: stopping it stops them.</summary>
    public static Wait Run(IEnumerator<Wait> steps) => new(Kind.Inline, 0, steps);

    /// <summary>Until the task has ended; read its result afterwards to see its fault.</summary>
    public static Wait For(Task task) => new(Kind.Task, 0, task);
}
