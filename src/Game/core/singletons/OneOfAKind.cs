namespace Vorax;

/// <summary>
/// A manager of which a world has one. The first of its class wins; one that comes up later on another object takes that
/// whole object away again before it has set anything up. So a scene may hold a manager that already lives on from before.
/// </summary>
public abstract class OneOfAKind<T> : Component where T : OneOfAKind<T>
{
    /// <summary>The manager that was created first and still lives.</summary>
    protected static T? Known
    {
        get => World.Current.Shared<Place>().Taken.OrNone();
        set => World.Current.Shared<Place>().Taken = value;
    }

    /// <summary>Sets the manager up, once.</summary>
    protected abstract void Initialize();

    protected sealed override void OnCreate()
    {
        Known ??= (T)this;
        if (Known.Object == Object)
            Initialize();
        else
            Object.Destroy();
    }

    private sealed class Place
    {
        public T? Taken;
    }
}
