namespace Vorax.Engine;

/// <summary>Base of everything that can be destroyed while others still hold a reference to it.</summary>
public abstract class EngineObject
{
    protected EngineObject()
    {
        World = World.Current;
        Id = World.NextId();
    }

    /// <summary>The world that the object was made in.</summary>
    public World World { get; }

    /// <summary>Stable for the whole life of the object, pooling included; the same in every run with the same seed.</summary>
    public int Id { get; }

    /// <summary>True from the call that destroys the object, although its last steps may still run in this frame.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>Destroys the object at the end of this frame.</summary>
    public abstract void Destroy();
}
