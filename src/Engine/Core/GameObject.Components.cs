namespace Vorax.Engine;

public sealed partial class GameObject
{
    private readonly List<Component> components = [];

    public IReadOnlyList<Component> Components => components;

    public T Add<T>() where T : Component, new()
    {
        using var turn = World.Enter();
        var component = new T();
        component.Attach(this);
        components.Add(component);
        if (Active)
        {
            component.Create();
            component.RefreshRunning();
        }
        return component;
    }

    internal void Remove(Component component) => components.Remove(component);

    /// <summary>The first component of that class or interface on this object.</summary>
    public T? Get<T>() where T : class
    {
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is T found)
                return found;
        }
        return null;
    }

    /// <summary>The nearest at or above this object.</summary>
    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        for (GameObject? step = this; step is not null; step = step.Parent)
        {
            if ((includeInactive || step.Active) && step.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first at or below this object, in hierarchy order.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !Active)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if (child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Adds all of this object to the list.</summary>
    public void GetAll<T>(List<T> into) where T : class
    {
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is T found)
                into.Add(found);
        }
    }

    /// <summary>Adds all at or below this object to the list, in hierarchy order.</summary>
    public void GetAllInChildren<T>(List<T> into, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !Active)
            return;
        GetAll(into);
        for (int i = 0; i < children.Count; i++)
            children[i].GetAllInChildren(into, includeInactive);
    }
}
