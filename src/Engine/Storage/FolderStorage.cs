using System.Text;
using static System.Environment;

namespace Vorax.Engine;

/// <summary>Records as files in a folder.</summary>
public sealed class FolderStorage : Storage
{
    private const string Unfinished = ".new";
    private const string Older = ".old";
    private const string Damaged = ".damaged";

    public FolderStorage(string folder)
    {
        Folder = Path.GetFullPath(folder);
        Directory.CreateDirectory(Folder);
    }

    public string Folder { get; }

    /// <summary>The folder that the player asked for, else the one that the system keeps for this program's data.</summary>
    public static FolderStorage Open(string? folder)
    {
        folder ??= Path.Combine(GetFolderPath(SpecialFolder.LocalApplicationData, SpecialFolderOption.Create), "Vorax");
        try
        {
            return new FolderStorage(folder);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new StartFailure($"The folder {folder} cannot be used for the game's data: {fault.Message}", fault);
        }
    }

    /// <summary>The new text is complete on the disk before it takes the place of the old one.</summary>
    public override void Write(string name, string text)
    {
        string path = PathOf(name);
        using (var file = new FileStream(path + Unfinished, FileMode.Create, FileAccess.Write))
        {
            file.Write(Encoding.UTF8.GetBytes(text));
            file.Flush(flushToDisk: true);
        }
        if (File.Exists(path))
            File.Replace(path + Unfinished, path, path + Older);
        else
            File.Move(path + Unfinished, path);
    }

    public override string? Read(string name) => TryRead(PathOf(name));

    public override void Delete(string name)
    {
        File.Delete(PathOf(name));
        File.Delete(PathOf(name) + Older);
    }

    protected override string? ReadOlder(string name) => TryRead(PathOf(name) + Older);

    protected override void SetAside(string name) => File.Move(PathOf(name), PathOf(name) + Damaged, overwrite: true);

    private static string? TryRead(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllText(path) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be read: {fault.Message}");
            return null;
        }
    }

    private string PathOf(string name)
    {
        if (name != Path.GetFileName(name))
            throw new ArgumentException($"A record's name is no path: {name}");
        return Path.Combine(Folder, name);
    }
}
