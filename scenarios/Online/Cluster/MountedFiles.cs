using System.ComponentModel;
using System.Runtime.InteropServices;

namespace Vorax.Scenarios.Cluster;

/// <summary>
/// Files as a cluster shows them to its programs: links into a folder that is itself a link, and that alone is exchanged. So all of them
/// change at once, and no link's own time ever does.
/// </summary>
public sealed class MountedFiles(string folder)
{
    private const string Present = "..data";

    private int versions;

    public string PathOf(string name) => Path.Combine(folder, name);

    public void Write(params ReadOnlySpan<(string Name, string Text)> files)
    {
        string version = $"..{++versions}";
        Directory.CreateDirectory(PathOf(version));
        foreach (var (name, text) in files)
        {
            File.WriteAllText(Path.Combine(PathOf(version), name), text);
            if (versions == 1)
                File.CreateSymbolicLink(PathOf(name), Path.Combine(Present, name));
        }
        string next = PathOf("..next");
        Directory.CreateSymbolicLink(next, version);
        if (Rename(next, PathOf(Present)) != 0)
            throw new Win32Exception();
    }

    [DllImport("libc", EntryPoint = "rename", SetLastError = true)]
    private static extern int Rename([MarshalAs(UnmanagedType.LPUTF8Str)] string from, [MarshalAs(UnmanagedType.LPUTF8Str)] string to);
}
