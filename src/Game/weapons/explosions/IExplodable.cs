namespace Vorax.Weapons;

/// <summary>A part of an explosion that begins when told, not when it comes from its pool.</summary>
public interface IExplodable
{
    void Explode();
}
