using System.Diagnostics.CodeAnalysis;

namespace Vorax.Engine;

public static class Existence
{
    /// <summary>False for none and for an object that was destroyed. Ask this before you use a reference that was kept.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? candidate) => candidate is { IsDestroyed: false };

    /// <summary>The object itself, or none when it is gone: lets <c>?.</c> and <c>??</c> see destroyed objects as none.</summary>
    public static T? OrNone<T>(this T? candidate) where T : EngineObject => candidate is { IsDestroyed: false } ? candidate : null;
}
