using System.Runtime.InteropServices;

namespace Vorax.Engine;

/// <summary>
/// Windows gives a program with a window no terminal, not even the one that it was started from: whoever asks there for help would read nothing.
/// </summary>
internal static partial class ParentTerminal
{
    private const int OfParent = -1;

    /// <summary>Does nothing where there is none.</summary>
    public static void Attach()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(OfParent);
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
