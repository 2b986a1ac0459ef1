using System.Text;
using static System.Environment;

namespace Vorax.Engine;

/// <summary>Records as files in a folder.</summary>
public sealed class FolderStorage : Storage
{
    // Damaged files that could not be set aside: before they are written over, it is tried again.
    private readonly HashSet<string> inTheWay = [];

    public FolderStorage(string folder)
    {
        Folder = Path.GetFullPath(folder);
        Directory.CreateDirectory(Folder);
    }

    private FolderStorage()
    {
        Folder = UsualFolder;
        HasRefused = true;
    }

    /// <summary>The one that the system keeps for this program's data.</summary>
    public static string UsualFolder { get; } =
        Path.GetFullPath(Path.Combine(GetFolderPath(SpecialFolder.LocalApplicationData, SpecialFolderOption.DoNotVerify), Build.Product));

    public string Folder { get; }

    /// <summary>
    /// The folder that the player asked for, else the usual one. Where that cannot be made, the game does without: nothing is
    /// found in it, and whatever is to be written is refused.
    /// </summary>
    public static FolderStorage Open(string? folder)
    {
        try
        {
            return new FolderStorage(folder ?? UsualFolder);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException)
        {
            if (folder is not null)
                throw new StartFailure($"The folder {folder} cannot be used for the game's data: {fault.Message}", fault);
            Log.Warning($"Nothing will be saved: {fault.Message}");
            return new FolderStorage();
        }
    }

    /// <summary>
    /// Keeps further copies of a program away from the folder until the result is disposed: each would write its own records
    /// over the others'. None where nobody can write anything.
    /// </summary>
    public IDisposable? Claim(string program)
    {
        string path = Path.Combine(Folder, program + ".lock");
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
        }
        catch (IOException fault) when (IsHeld(path))
        {
            throw new AlreadyRunning($"Another copy of the game already uses the folder {Folder}.", fault);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            if (!HasRefused)
                Log.Warning($"Nothing will be saved: {fault.Message}");
            HasRefused = true;
            return null;
        }
    }

    // The file goes with the program that made it. Where one was killed and the disk takes nothing any more, it stays, and nobody holds it.
    private static bool IsHeld(string path)
    {
        try
        {
            if (File.Exists(path))
                new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None).Dispose();
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }

    /// <summary>Whenever the program is killed, the file or its copy is whole, and at most one save old.</summary>
    public override void Write(string name, string text)
    {
        string path = PathOf(name);
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        try
        {
            Replace(path, bytes);
            Replace(path + Spare, bytes);
        }
        catch
        {
            HasRefused = true;
            throw;
        }
    }

    public override string? Read(string name) => TryRead(PathOf(name));

    public override void Delete(string name)
    {
        if (!Directory.Exists(Folder))
            return;
        File.Delete(PathOf(name));
        File.Delete(PathOf(name) + Spare);
    }

    protected override void SetAside(string name)
    {
        string path = PathOf(name);
        try
        {
            WholeFile.MoveAside(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            lock (inTheWay)
                inTheWay.Add(path);
            Log.Error($"{path} cannot be set aside: {fault.Message}");
        }
    }

    private void Replace(string path, byte[] bytes)
    {
        lock (inTheWay)
        {
            if (inTheWay.Contains(path))
                WholeFile.MoveAside(path);
            inTheWay.Remove(path);
        }
        WholeFile.Write(path, bytes);
    }

    // A file that cannot be read is no missing one: it must not be written over.
    private static string? TryRead(string path)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            string text = "";
            WholeFile.Patiently(() => text = File.ReadAllText(path));
            return text;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be read: {fault.Message}");
            return "";
        }
    }

    private string PathOf(string name)
    {
        if (name != Path.GetFileName(name))
            throw new ArgumentException($"A record's name is no path: {name}");
        return Path.Combine(Folder, name);
    }
}
