namespace Vorax.Engine;

/// <summary>Writes a file so that whenever the program is killed, either the old or the new content is there in full.</summary>
internal static class WholeFile
{
    /// <summary>Behind the name of a file: what is to take its place.</summary>
    public const string Unfinished = ".new";

    private const string Damaged = ".damaged";
    private const int MostTries = 20;
    private const int MillisecondsBetweenTries = 50;

    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        Prepare(path, bytes);
        Finish(path);
    }

    /// <summary>The new content is complete on the disk, beside the old one.</summary>
    public static void Prepare(string path, ReadOnlySpan<byte> bytes)
    {
        using var file = new FileStream(path + Unfinished, FileMode.Create, FileAccess.Write);
        file.Write(bytes);
        file.Flush(flushToDisk: true);
    }

    public static void Finish(string path) => Patiently(() => File.Move(path + Unfinished, path, overwrite: true));

    /// <summary>Tries for a second what a virus scanner or a backup may hinder for a moment.</summary>
    public static void Patiently(Action work)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                work();
                return;
            }
            catch (Exception fault) when (tries < MostTries && fault is (IOException or UnauthorizedAccessException) and not FileNotFoundException)
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    /// <summary>Gives a damaged file a name of its own, for whoever may want to mend it.</summary>
    public static void MoveAside(string path)
    {
        string aside = path + Damaged;
        for (int i = 2; File.Exists(aside); i++)
            aside = path + Damaged + i;
        File.Move(path, aside);
    }
}
