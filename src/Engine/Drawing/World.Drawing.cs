namespace Vorax.Engine;

public sealed partial class World
{
    /// <summary>What there is to see, with and without a window.</summary>
    public Drawing Drawing => field ??= new Drawing(this);
}
