namespace Vorax.Engine;

public abstract partial class Component
{
    /// <summary>Whether this world decides what becomes of it. A client's world only shows what its server does.</summary>
    public bool IsDecidedHere => World.IsDecidedHere;
}
