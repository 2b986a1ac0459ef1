namespace Vorax.Engine;

/// <summary>Hears that the world pose of an object changed, whoever moved it or its parents.</summary>
public interface IMoveListener
{
    void Moved(GameObject who);
}
