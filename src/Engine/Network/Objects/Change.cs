using System.Reflection;

namespace Vorax.Engine;

/// <summary>
/// What counts as a change of a synced value: for arrays one of their entries, for vectors more than a hundredth of a millimetre.
/// </summary>
internal static class Change<T>
{
    public static readonly Func<T, T, bool> IsNone = (Func<T, T, bool>)Changes.Find(typeof(T));

    /// <summary>What is written into an array later is no part of the value.</summary>
    public static T Copy(T value) => typeof(T).IsSZArray && value is Array entries ? (T)entries.Clone() : value;
}

internal static class Changes
{
    /// <summary>Squared.</summary>
    private const float Least = 1e-10f;

    public static Delegate Find(Type type)
    {
        if (type == typeof(Vector3))
            return static (Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < Least;
        if (type == typeof(Vector4))
            return static (Vector4 a, Vector4 b) => Vector4.DistanceSquared(a, b) < Least;
        var method = typeof(Changes).GetMethod(type.IsSZArray ? nameof(OfArray) : nameof(OfValue), BindingFlags.NonPublic | BindingFlags.Static)!;
        return (Delegate)method.MakeGenericMethod(type.GetElementType() ?? type).Invoke(null, null)!;
    }

    private static Func<T, T, bool> OfValue<T>() => EqualityComparer<T>.Default.Equals;

    // Whoever sets the very array that the value holds has written into it.
    private static Func<T[]?, T[]?, bool> OfArray<T>() =>
        static (a, b) => a is null || b is null ? a == b : a != b && a.AsSpan().SequenceEqual(b, EqualityComparer<T>.Default);
}
