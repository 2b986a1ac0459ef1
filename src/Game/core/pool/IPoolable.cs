namespace Vorax;

/// <summary>A part of a pooled object.</summary>
public interface IPoolable
{
    /// <summary>The object is handed out.</summary>
    void Initialize();

    /// <summary>The object goes back. Also called on one that is back already.</summary>
    void Cleanup();

    /// <summary>The object is about to be destroyed by its pool.</summary>
    void Unload();
}
