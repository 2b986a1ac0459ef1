namespace Vorax.Engine;

/// <summary>Makes an object the same one on all peers.</summary>
public sealed class NetworkIdentity : Component
{
    /// <summary>Its number, the same everywhere and never given again; 0 while it is not spawned.</summary>
    public uint NetId { get; internal set; }
}
