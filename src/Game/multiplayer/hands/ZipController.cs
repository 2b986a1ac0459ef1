using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>The online player's zips.</summary>
public sealed class ZipController : Component
{
    public bool isEnabled { get; set; } = true;
}
