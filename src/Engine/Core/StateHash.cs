namespace Vorax.Engine;

/// <summary>One number for where everything is and whether it is active. Two equal runs end with the same one.</summary>
public static class StateHash
{
    private const ulong Start = 14695981039346656037;
    private const ulong Prime = 1099511628211;

    // What a figure can show exactly.
    private const ulong ExactDigits = (1UL << 52) - 1;

    public static double Of(World world)
    {
        ulong hash = Start;
        foreach (var root in world.Roots)
            Add(ref hash, root);
        return hash & ExactDigits;
    }

    private static void Add(ref ulong hash, GameObject part)
    {
        var (position, rotation) = (part.Position, part.Rotation);
        Add(ref hash, part.Active ? 1 : 0);
        Add(ref hash, position.X);
        Add(ref hash, position.Y);
        Add(ref hash, position.Z);
        Add(ref hash, rotation.X);
        Add(ref hash, rotation.Y);
        Add(ref hash, rotation.Z);
        Add(ref hash, rotation.W);
        foreach (var child in part.Children)
            Add(ref hash, child);
    }

    private static void Add(ref ulong hash, float value) => hash = (hash ^ BitConverter.SingleToUInt32Bits(value)) * Prime;
}
