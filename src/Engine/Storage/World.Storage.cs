namespace Vorax.Engine;

public sealed partial class World
{
    /// <summary>The player's records. A host that wants them to last gives the world a folder.</summary>
    public Storage Storage { get; set; } = new MemoryStorage();
}
