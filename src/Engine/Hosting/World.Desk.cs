namespace Vorax.Engine;

public sealed partial class World
{
    /// <summary>Opens a folder in a window of the system's own. None where nobody would see it.</summary>
    public Action<string>? ShowFolder { get; set; }
}
