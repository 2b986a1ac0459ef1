using System.Diagnostics;

namespace Vorax.Player;

/// <summary>A switch with several reasons to be off. True while there is none.</summary>
public struct BoolMask<T> where T : struct, Enum
{
    private int mask;

    public void Set(T enumValue, bool value)
    {
        int bit = 1 << Convert.ToInt32(enumValue);
        mask = value ? mask | bit : mask & ~bit;
        Tell(enumValue, value, mask);
    }

    // Released games keep fights free of words.
    [Conditional("DEBUG")]
    private static void Tell(T reason, bool isSet, int mask) => Log.Info($"Bit set: {reason}({isSet}, {mask})");

    public readonly bool IsTrue() => mask == 0;

    public void Clear() => mask = 0;

    public static implicit operator bool(BoolMask<T> reasons) => reasons.IsTrue();
}
