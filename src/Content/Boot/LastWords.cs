namespace Vorax.Content.Boot;

/// <summary>What the player reads when the game cannot start, or has ended because of a fault.</summary>
public static class LastWords
{
    /// <summary>For a save that failed when the game ended, with the names of both answers.</summary>
    public static (string Text, string Again, string Leave) ForLostSave(Storage storage) =>
        ($"{WordsWithoutGame.Get(storage, "not_saved")}. {WordsWithoutGame.Get(storage, "not_saved_why")}",
        WordsWithoutGame.Get(storage, "not_saved_again"), WordsWithoutGame.Get(storage, "not_saved_leave"));

    /// <param name="storage">The player's records, as far as the program had come to them.</param>
    /// <param name="fault">Why it ended.</param>
    /// <param name="needsGraphics">The graphics driver is what it lacks.</param>
    public static string For(Storage? storage, Exception fault, bool needsGraphics)
    {
        string id = needsGraphics ? "start_needs_graphics" : fault is StartFailure ? "start_failed" : "ended_by_fault";
        string folder = (storage as FolderStorage)?.Folder ?? FolderStorage.UsualFolder;
        return $"{WordsWithoutGame.Get(storage ?? new MemoryStorage(), id)}\n{(fault is StartFailure ? fault.Message : folder)}";
    }
}
