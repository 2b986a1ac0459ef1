namespace Vorax.Engine;

/// <summary>
/// A named thing with a pose, a parent and components. It is inert until it or one of its parents enters the world:
/// whoever builds it can set everything up first.
/// </summary>
public sealed partial class GameObject : EngineObject
{
    private bool activeSelf = true;
    private bool entered;

    /// <summary>Makes an inert object; below a parent that lives it comes alive at once.</summary>
    public GameObject(string name, GameObject? parent = null)
    {
        Name = name;
        if (parent is not null)
            SetParent(parent, keepWorldPose: false);
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>What it was built from, if it was.</summary>
    public Template? Template { get; internal init; }

    /// <summary>One of <see cref="Layers"/>; decides what collides and what queries see.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value)
                return;
            layer = value;
            LayerChanged?.Invoke(this);
        }
    }

    private int layer;

    internal event Action<GameObject>? LayerChanged;

    /// <summary>The object's own switch. <see cref="Active"/> tells whether it really lives.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>True while the object, all its parents and the world agree that it lives.</summary>
    public bool Active { get; private set; }

    public void SetActive(bool value)
    {
        if (activeSelf == value || (value && IsDestroyed))
            return;
        activeSelf = value;
        RefreshActivity();
    }

    /// <summary>Brings a finished object to life. While a scene is being built it waits for the scene's activation.</summary>
    public GameObject Enter()
    {
        if (entered || IsDestroyed)
            return this;
        if (Parent is null && World.Scenes.Stage(this))
            return this;
        EnterNow();
        return this;
    }

    internal void EnterNow()
    {
        if (entered)
            return;
        entered = true;
        if (Parent is null)
            World.AddRoot(this);
        RefreshActivity();
    }

    /// <summary>Brings objects to life together: whatever is created first can already find the others.</summary>
    internal static void EnterTogether(World world, List<GameObject> roots)
    {
        world.Waking++;
        roots.RemoveAll(static root => root.IsDestroyed || root.entered || root.Parent is not null);
        foreach (var root in roots)
        {
            root.entered = true;
            world.AddRoot(root);
            if (root.activeSelf)
                root.SpreadActivation();
        }
        foreach (var root in roots)
            root.CreateBelow();
        world.Waking--;
        foreach (var root in roots)
            root.EnableBelow();
        WakeMoved(world);
    }

    /// <summary>Sets layer here and on everything below.</summary>
    public void SetLayerBelow(int value)
    {
        Layer = value;
        foreach (var child in children)
            child.SetLayerBelow(value);
    }

    /// <summary>Calls every receiver on this object; none need be there.</summary>
    public void Send(string message, object? argument = null)
    {
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is IMessageReceiver receiver)
                receiver.Receive(message, argument);
        }
    }

    /// <summary>Lets the object, detached from its parent, live on through scene changes.</summary>
    public void KeepAcrossScenes()
    {
        SetParent(null);
        IsKept = true;
    }

    internal bool IsKept { get; private set; }

    public override void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        World.DestroyAtFrameEnd(this);
    }

    /// <summary>Destroys the object inside this call.</summary>
    public void DestroyNow()
    {
        MarkDestroyed();
        TearDown();
    }

    public override string ToString() => Name;

    /// <summary>Cancels what the components of this object and those below asked to be called later.</summary>
    public void CancelDelayedCalls() => World.Delayed.CancelBelow(this);

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var component in components)
            component.IsDestroyed = true;
        foreach (var child in children)
            child.MarkDestroyed();
    }

    internal void TearDown()
    {
        if (isTornDown)
            return;
        activeSelf = false;
        RefreshActivity();
        TearDownBelow();
        Detach();
    }

    private bool isTornDown;

    private void TearDownBelow()
    {
        if (isTornDown)
            return;
        isTornDown = true;
        IsDestroyed = true;
        for (int i = 0; i < components.Count; i++)
            components[i].TearDown();
        // Whoever ends may take others along.
        for (int i = children.Count - 1; i >= 0; i = Math.Min(i, children.Count) - 1)
            children[i].TearDownBelow();
    }

    private void Detach()
    {
        if (Parent is not null)
            Parent.children.Remove(this);
        else if (entered)
            World.RemoveRoot(this);
        Parent = null;
    }

    private bool ShouldBeActive => activeSelf && !isTornDown && (Parent?.Active ?? entered);

    // All components below are created before the first is enabled, so enabling code can rely on its neighbours.
    private void RefreshActivity()
    {
        bool now = ShouldBeActive;
        if (now == Active)
            return;
        if (now)
        {
            SpreadActivation();
            World.Waking++;
            CreateBelow();
            World.Waking--;
            EnableBelow();
            WakeMoved(World);
        }
        else
        {
            SpreadDeactivation();
        }
    }

    // A child that got another parent in the middle of this would never be activated: its old parent skips it.
    private static void WakeMoved(World world)
    {
        while (!world.IsWaking && world.MovedWhileWaking.TryPop(out var moved))
        {
            moved.CreateBelow();
            moved.EnableBelow();
        }
    }

    private void SpreadActivation()
    {
        Active = true;
        foreach (var child in children)
        {
            if (child.activeSelf && !child.Active)
                child.SpreadActivation();
        }
    }

    private void CreateBelow()
    {
        for (int i = 0; i < components.Count && Active; i++)
            components[i].Create();
        for (int i = 0; i < children.Count && Active;)
        {
            var child = children[i];
            if (child.Active)
                child.CreateBelow();
            i = IndexAfter(i, child);
        }
    }

    private void EnableBelow()
    {
        for (int i = 0; i < components.Count && Active; i++)
            components[i].RefreshRunning();
        for (int i = 0; i < children.Count && Active;)
        {
            var child = children[i];
            if (child.Active)
                child.EnableBelow();
            i = IndexAfter(i, child);
        }
    }

    private void SpreadDeactivation()
    {
        Active = false;
        World.Routines.StopAll(this);
        for (int i = 0; i < components.Count && !Active; i++)
            components[i].RefreshRunning();
        for (int i = 0; i < children.Count && !Active;)
        {
            var child = children[i];
            if (child.Active)
                child.SpreadDeactivation();
            i = IndexAfter(i, child);
        }
    }

    // The call may have moved or removed other children. Then the round begins anew: for those that had their turn already
    // a second one changes nothing.
    private int IndexAfter(int index, GameObject child) => index < children.Count && children[index] == child ? index + 1 : 0;
}
