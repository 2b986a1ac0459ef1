namespace Vorax.Engine;

/// <summary>
/// Everything that lives and the clock that moves it. A host calls <see cref="Frame"/> again and again; who draws, plays
/// sound or reads devices plugs into it. Several worlds may live side by side; one thread steps them in turns.
/// </summary>
public sealed partial class World : IDisposable
{
    private readonly Dictionary<Type, object> shared = [];
    private readonly List<GameObject> roots = [];
    private readonly List<EngineObject> doomed = [];
    private int lastId;

    public World(int seed = 1)
    {
        Living.Add(this);
        Random = new Rng(seed);
        Steps = new Steps(this);
        Routines = new Routines(this);
        Delayed = new DelayedCalls(this);
        Scenes = new Scenes(this);
    }

    public Clock Clock { get; } = new();

    public Scenes Scenes { get; }

    /// <summary>All random decisions of the game come from this generator: the same seed gives the same game.</summary>
    public Rng Random { get; }

    /// <summary>Roots of all objects in the world.</summary>
    public IReadOnlyList<GameObject> Roots => roots;

    /// <summary>Faults that components raised since the start. They were logged and the others went on.</summary>
    public int Faults { get; private set; }

    /// <summary>True while objects count as active of which some are not created yet.</summary>
    public bool IsWaking => Waking > 0;

    internal int Waking;

    internal Stack<GameObject> MovedWhileWaking { get; } = [];

    public bool IsQuitting { get; private set; }

    /// <summary>Why the program ended before its work was done, if it did.</summary>
    public string? Failure { get; private set; }

    /// <summary>Raised once, before the last frame ends.</summary>
    public event Action? Quitting;

    /// <summary>Called between the late step and the end-of-frame routines. A host with a picture draws here.</summary>
    public Action? Draw { get; set; }

    internal Steps Steps { get; }

    internal Routines Routines { get; }

    internal DelayedCalls Delayed { get; }

    internal int NextId() => ++lastId;

    /// <summary>The one instance of a class in this world, made at the first call: the place for what would be static.</summary>
    public T Shared<T>() where T : class, new()
    {
        if (shared.TryGetValue(typeof(T), out object? found))
            return (T)found;
        using var turn = Enter();
        var made = new T();
        shared[typeof(T)] = made;
        return made;
    }

    /// <summary>Makes an object that lives at once; components added to it are created inside the call that adds them.</summary>
    public GameObject Create(string name, GameObject? parent = null)
    {
        using var turn = Enter();
        return new GameObject(name, parent).Enter();
    }

    /// <summary>One whole frame.</summary>
    public void Frame(float realSeconds)
    {
        using var turn = Enter();
        Clock.BeginFrame(realSeconds);
        Scenes.Advance();
        ReceiveMessages();
        ReadInput();
        Steps.StartAll();
        RunPhysicsSteps();
        Steps.StartAll();
        Steps.FirstFrame.Run();
        Steps.Frame.Run();
        Delayed.Run();
        Routines.RunAfterFrameStep();
        Animate();
        Steps.LateFrame.Run();
        Listen();
        Draw?.Invoke();
        Routines.RunAtFrameEnd();
        DestroyDoomed();
        SendMessages();
    }

    private void RunPhysicsSteps()
    {
        Clock.InPhysicsStep = true;
        while (Clock.TakePhysicsStep())
        {
            if (!Steps.Physics.IsEmpty)
            {
                ShowLastStep();
                Steps.Physics.Run();
            }
            StepPhysics();
        }
        Clock.InPhysicsStep = false;
        ShowBetweenSteps();
    }

    // The layers of the engine fill these in, each in its own folder.
    partial void ReceiveMessages();

    partial void ReadInput();

    partial void ShowLastStep();

    partial void StepPhysics();

    partial void ShowBetweenSteps();

    partial void Animate();

    partial void Listen();

    partial void SendMessages();

    partial void Close();

    public T? FindAny<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in roots)
        {
            if (root.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    public void FindAll<T>(List<T> into, bool includeInactive = false) where T : class
    {
        for (int i = 0; i < roots.Count; i++)
            roots[i].GetAllInChildren(into, includeInactive);
    }

    /// <summary>The first living object with that tag.</summary>
    public GameObject? FindByTag(string tag)
    {
        foreach (var root in roots)
        {
            if (FindByTag(root, tag) is { } found)
                return found;
        }
        return null;
    }

    private static GameObject? FindByTag(GameObject from, string tag)
    {
        if (!from.Active)
            return null;
        if (from.Tag == tag)
            return from;
        foreach (var child in from.Children)
        {
            if (FindByTag(child, tag) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Quits because there is no way on; the program says why and reports a failure to whoever started it.</summary>
    public void Fail(string why)
    {
        Failure ??= why;
        Quit();
    }

    /// <summary>Tells everybody that the program ends; the host stops after this frame.</summary>
    public void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        using var turn = Enter();
        Tell(Quitting, static listener => listener());
    }

    /// <summary>Calls all listeners of an event, even when one of them fails.</summary>
    public void Tell<T>(T? listeners, Action<T> call) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception fault)
            {
                Report(fault, listener.Target as EngineObject);
            }
        }
    }

    public void Report(Exception fault, EngineObject? who)
    {
        Faults++;
        Log.Error(fault.ToString(), who);
    }

    internal void AddRoot(GameObject root) => roots.Add(root);

    internal void RemoveRoot(GameObject root) => roots.Remove(root);

    internal void DestroyAtFrameEnd(EngineObject candidate) => doomed.Add(candidate);

    internal void DestroyDoomed()
    {
        for (int i = 0; i < doomed.Count; i++)
        {
            if (doomed[i] is GameObject whole)
                whole.TearDown();
            else if (doomed[i] is Component part)
                part.TearDownAlone();
        }
        doomed.Clear();
    }

    internal void DestroyRoots(bool withKept)
    {
        // Whoever ends may take others along.
        foreach (var root in roots.ToArray())
        {
            if (!root.IsDestroyed && (withKept || !root.IsKept))
                root.DestroyNow();
        }
        DestroyDoomed();
    }

    /// <summary>Ends everything that lives here.</summary>
    public void Dispose()
    {
        using var turn = Enter();
        Quit();
        DestroyRoots(withKept: true);
        Close();
        Living.Remove(this);
    }
}
