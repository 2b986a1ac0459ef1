using System.Reflection;
using System.Runtime.InteropServices;

namespace Vorax.Scenarios;

/// <summary>Under which names the bindings look for their libraries on each system, read from the bindings themselves.</summary>
internal static class NativeNames
{
    private const string SoundNames = "Silk.NET.OpenAL.OpenALLibraryNameContainer";

    private static readonly string[] Bindings = ["SDL3-CS", "SkiaSharp", "SQLitePCLRaw.provider.e_sqlite3"];

    /// <summary>For each library the file names that would do.</summary>
    public static IEnumerable<string[]> OnWindows => [SoundOn("Windows64"), .. Imported.Select(static name => (string[])[name, name + ".dll"])];

    public static IEnumerable<string[]> OnMacOS => [SoundOn("MacOS"), .. Imported.Select(static name => (string[])[name, name + ".dylib", $"lib{name}.dylib"])];

    // What most calls of a binding ask for is its library; the rest belongs to the systems.
    private static IEnumerable<string> Imported => Bindings.Select(static binding => Assembly.Load(binding).GetTypes()
        .SelectMany(static type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Select(static method => method.GetCustomAttribute<DllImportAttribute>()?.Value)
        .OfType<string>().CountBy(static name => name).MaxBy(static count => count.Value).Key);

    private static string[] SoundOn(string system)
    {
        const bool prefersOpenALSoft = true;
        var type = typeof(Silk.NET.OpenAL.AL).Assembly.GetType(SoundNames, throwOnError: true)!;
        return (string[])type.GetProperty(system)!.GetValue(Activator.CreateInstance(type, [prefersOpenALSoft]))!;
    }
}
