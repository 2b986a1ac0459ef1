namespace Vorax.Engine;

public sealed partial class World
{
    /// <summary>What there is to see, whether somebody looks or not.</summary>
    public Drawing Drawing => field ??= new Drawing(this);
}
