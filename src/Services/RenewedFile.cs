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
            // Only the system itself finds its way through links in folders that are links.
            using var content = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete);
            return File.GetLastWriteTimeUtc(content);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // For a moment there may be none.
            return default;
        }
    }
}
