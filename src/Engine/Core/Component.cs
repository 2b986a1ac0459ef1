namespace Vorax.Engine;

/// <summary>
/// A part of an object. Override the steps that you need; the others cost nothing. Order of a life: create (once, when
/// the object first lives), enable, start (before the first step), steps, disable, destroy.
/// </summary>
public abstract partial class Component : EngineObject
{
    private readonly ComponentKind kind;
    private bool enabled = true;
    private bool isCreated;
    private bool isStarted;
    private bool isTornDown;
    private bool isAsleep;
    internal int FrameSlot = StepSlot.None;
    internal int LateFrameSlot = StepSlot.None;
    internal int PhysicsSlot = StepSlot.None;

    protected Component() => kind = ComponentKind.Of(GetType());

    public GameObject Object { get; private set; } = null!;

    /// <summary>Off: no steps and no callbacks, while routines and subscriptions go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (isCreated)
                RefreshRunning();
        }
    }

    /// <summary>True between enable and disable.</summary>
    public bool ActiveAndEnabled { get; private set; }

    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    public Quaternion Rotation
    {
        get => Object.Rotation;
        set => Object.Rotation = value;
    }

    public Clock Clock => World.Clock;

    public T? Get<T>() where T : class => Object.Get<T>();

    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnStart() { }

    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>Leaves all steps until it is woken or switched on anew: for who may have nothing to do for long.</summary>
    protected void Sleep()
    {
        isAsleep = true;
        LeaveSteps();
    }

    protected void Wake()
    {
        if (isAsleep && isStarted && ActiveAndEnabled)
            JoinSteps();
    }

    internal void RunPhysicsStep() => OnPhysicsStep();

    internal void RunFrame() => OnFrame();

    internal void RunLateFrame() => OnLateFrame();

    /// <summary>Removes this component alone, at the end of the frame.</summary>
    public override void Destroy()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        World.DestroyAtFrameEnd(this);
    }

    /// <summary>Runs the steps up to their first wait inside this call. On an object that does not live nothing starts.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => World.Routines.Start(this, steps);

    /// <summary>
    /// As above, for steps that begin again and again: keep what the method returned, and the next start makes no garbage
    /// once the last one has ended.
    /// </summary>
    public Routine StartRoutine(IEnumerable<Wait> steps) =>
        Object.Active ? World.Routines.Start(this, steps.GetEnumerator()) : default;

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines() => World.Routines.StopAll(this);

    /// <summary>Calls in game time. The call outlives a deactivation; destruction and the pool cancel it.</summary>
    public DelayedCall CallLater(Action call, float seconds) => World.Delayed.Add(this, call, seconds, DelayedCalls.Once);

    /// <summary>Calls again and again in game time, until cancelled.</summary>
    public DelayedCall CallRepeatedly(Action call, float delay, float interval) => World.Delayed.Add(this, call, delay, interval);

    internal void Attach(GameObject owner)
    {
        Object = owner;
        owner.ListenFor(kind.Hearing);
    }

    internal void Create()
    {
        if (isCreated || IsDestroyed)
            return;
        isCreated = true;
        Guarded(static c => c.OnCreate());
    }

    internal void RefreshRunning()
    {
        bool now = isCreated && enabled && Object.Active && !isTornDown;
        if (now == ActiveAndEnabled)
            return;
        ActiveAndEnabled = now;
        if (now)
        {
            if (isStarted)
                JoinSteps();
            else
                World.Steps.AwaitStart(this);
            Guarded(static c => c.OnEnable());
        }
        else
        {
            LeaveSteps();
            Guarded(static c => c.OnDisable());
        }
    }

    internal void Start()
    {
        if (isStarted || !ActiveAndEnabled)
            return;
        isStarted = true;
        JoinSteps();
        Guarded(static c => c.OnStart());
    }

    internal void TearDown()
    {
        if (isTornDown)
            return;
        IsDestroyed = true;
        isTornDown = true;
        RefreshRunning();
        if (isCreated)
            Guarded(static c => c.OnDestroy());
    }

    internal void TearDownAlone()
    {
        TearDown();
        World.Routines.StopAll(this);
        Object.Remove(this);
    }

    private void JoinSteps()
    {
        isAsleep = false;
        if (kind.HasFrame)
            FrameSteps.Add(this);
        if (kind.HasLateFrame)
            World.Steps.LateFrame.Add(this);
        if (kind.HasPhysicsStep)
            World.Steps.Physics.Add(this);
    }

    private void LeaveSteps()
    {
        FrameSteps.Remove(this);
        World.Steps.LateFrame.Remove(this);
        World.Steps.Physics.Remove(this);
    }

    private StepList<Steps.FrameStep> FrameSteps => kind.RunsFirst ? World.Steps.FirstFrame : World.Steps.Frame;

    // One faulty component must not stop the others.
    private void Guarded(Action<Component> call)
    {
        using var turn = World.Enter();
        try
        {
            call(this);
        }
        catch (Exception fault)
        {
            World.Report(fault, this);
        }
    }
}
