using System.Formats.Tar;
using System.IO.Compression;

namespace Vorax.Packaging;

/// <summary>Puts a folder into one file. Whichever system does it, the result can be started on the one that it is for.</summary>
internal static class Archive
{
    private const UnixFileMode Readable = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead;
    private const UnixFileMode Startable = Readable | UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;

    public static void Zip(string folder, string archive, CompressionLevel level) =>
        ZipFile.CreateFromDirectory(folder, archive, level, includeBaseDirectory: true);

    public static void Tar(string folder, string archive, CompressionLevel level)
    {
        using var file = File.Create(archive);
        using var packed = new GZipStream(file, level);
        using var tar = new TarWriter(packed);
        string above = Path.GetDirectoryName(folder)!;
        foreach (string path in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            using var content = File.OpenRead(path);
            tar.WriteEntry(new PaxTarEntry(TarEntryType.RegularFile, Path.GetRelativePath(above, path).Replace('\\', '/'))
            {
                DataStream = content,
                Mode = IsStarted(path) ? Startable : Readable,
                ModificationTime = File.GetLastWriteTimeUtc(path),
            });
        }
    }

    // Programs and scripts have no ending here; libraries and texts do.
    private static bool IsStarted(string path) => Path.GetExtension(path) == "";
}
