namespace Vorax.Enemies;

/// <summary>Belongs to a larger enemy: whoever shoots it off has broken a part, and killed nobody.</summary>
public interface IBreakablePart;
