namespace Vorax;

/// <summary>A manager that is a record of content instead of a part of a scene. It lives as long as its world.</summary>
public abstract class ManagedObject
{
    /// <summary>The world's record of that class, set up at the first call.</summary>
    public static T Get<T>() where T : ManagedObject, new()
    {
        var shelf = World.Current.Shared<Shelf<T>>();
        if (shelf.Record is null)
        {
            shelf.Record = new T();
            World.Current.Quitting += shelf.Record.Cleanup;
            shelf.Record.Initialize();
        }
        return shelf.Record;
    }

    protected virtual void Initialize() { }

    protected virtual void Cleanup() { }

    private sealed class Shelf<T>
    {
        public T? Record;
    }
}
