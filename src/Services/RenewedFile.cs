namespace Vorax.Services;

/// <summary>A file that somebody exchanges now and then while the service runs.</summary>
internal static class RenewedFile
{
    /// <summary>
    /// When its content was written. A cluster shows its files as links whose own time never changes, and exchanges what they lead to.
    /// </summary>
    public static DateTime WrittenAt(string path)
    {
        try
        {
            return File.GetLastWriteTimeUtc(File.ResolveLinkTarget(Path.GetFullPath(path), returnFinalTarget: true)?.FullName ?? path);
        }
        catch (IOException)
        {
            // For a moment there may be none.
            return default;
        }
    }
}
