using System.Reflection;
using System.Runtime.InteropServices;

namespace Vorax.Engine;

/// <summary>Which program this is, and on what it runs.</summary>
public static class Build
{
    public const string Product = "Vorax";

    public static string Version { get; } = typeof(Build).Assembly.GetName().Version!.ToString(3);

    /// <summary>The version and, where it is known, the state of the code that it was built from.</summary>
    public static string FullVersion { get; } =
        typeof(Build).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? Version;

    /// <summary>Such as linux-x64.</summary>
    public static string Platform => RuntimeInformation.RuntimeIdentifier;

    public static string Machine =>
        $"{RuntimeInformation.OSDescription}, {RuntimeInformation.ProcessArchitecture}, {Environment.ProcessorCount} processors, "
        + $"{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20} MB, {RuntimeInformation.FrameworkDescription}";
}
