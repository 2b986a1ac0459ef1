namespace Vorax;

/// <summary>
/// Everything that the player keeps from one start to the next. The fields are the saved file. It is written when the game
/// ends and whenever something was won; until then changes live in memory only.
/// </summary>
public sealed class PersistentData
{
    public const string FileName = "PersistentData.json";

    public List<Unlock> unlocks =
    [
        new() { key = "Missile Launcher Enemy Entity Unlocked" },
        new() { key = "Gun Pickup (Missile) Variant Entity Unlocked" },
        new() { key = ZipUnlock },
        new() { key = SlowmoUnlock },
        new() { key = "Shard Tip Unlocked" },
        new() { key = "Killstreak Tip Unlocked" },
        new() { key = "Complete Kill Tip Unlocked" },
        new() { key = "Review Modal Unlocked" },
    ];
    public UnlockStatusList weaponCodexProgress = new();
    public UnlockStatusList enemyCodexProgress = new();
    public GameSettings gameSettings = new();
    public LevelSettings.Difficulty difficulty = LevelSettings.Difficulty.Normal;
    public bool isTutorialCompleted;

    /// <summary>Off for who has only passed the lessons by.</summary>
    public bool hasFlownLesson;

    /// <summary>What the player need not be told again. With a question mark: a match has told him in vain.</summary>
    public List<string> understoodHints = [];
    public StoryProgress storyProgress;

    /// <summary>Identities of players whom this one does not want to hear, the latest last.</summary>
    public List<ulong> mutedPlayers = [];
    public PlayerLevel playerLevel = new(0, 1);

    /// <summary>Experience from servers that the time with them has not made good yet.</summary>
    public double experienceAhead;

    /// <summary>Money for cosmetics.</summary>
    public ulong credits;
    public List<string> cosmeticsOwned = [];
    public List<string> cosmeticsEquipped = [];
    private List<LevelProgress> levelProgresses = [];

    private const string ZipUnlock = "Zip Unlocked";
    private const string SlowmoUnlock = "Slowmo Unlocked";

    /// <summary>The player's record, loaded when somebody first asks for it.</summary>
    public static PersistentData data => World.Current.Shared<Slot>().Record ??= Load();

    /// <summary>Keys of what the player had earned when the program ended, before anything told him so.</summary>
    public static IReadOnlyList<string> UntoldUnlocks => World.Current.Shared<Slot>().Untold;

    /// <summary>Call it once when the program starts: applies the settings, and saves when the program ends.</summary>
    public static void RunOnStart()
    {
        World.Current.Quitting += static () =>
        {
            Save();
            World.Current.Actions.settings.Save(World.Current.Storage);
        };
        GameSettingsManager.ApplyAll();
    }

    /// <summary>False when the disk refused; the record in memory stays as it is.</summary>
    public static bool Save()
    {
        if (World.Current.Shared<Slot>().Record is not { } record)
        {
            Log.Warning($"Attempted PersistentData.Save() before Load\n{Environment.StackTrace}");
            return false;
        }
        try
        {
            World.Current.Storage.Save(FileName, record);
            Log.Info("Saved persistent data");
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FileName} cannot be written: {fault.Message}");
            return false;
        }
    }

    /// <summary>The same in the middle of a fight, where nobody can wait for the disk.</summary>
    public static void SaveInBackground() => World.Current.Storage.SaveInBackground(FileName, data);

    /// <summary>The stored entry, or an empty one that is not stored.</summary>
    public LevelProgress GetLevelProgress(string levelName) =>
        levelProgresses.Find(progress => progress.levelName == levelName) ?? new() { levelName = levelName };

    public void SetLevelProgress(LevelProgress progress, bool save)
    {
        if (levelProgresses.Find(stored => stored.levelName == progress.levelName) is { } known)
            known.Merge(progress);
        else
            levelProgresses.Add(progress);
        if (save)
            Save();
    }

    public void ClearAllLevelProgress()
    {
        levelProgresses.Clear();
        Save();
    }

    public void ClearCosmeticData()
    {
        credits = 0;
        cosmeticsOwned = [];
        cosmeticsEquipped = [];
        Save();
    }

    private static PersistentData Load()
    {
        var storage = World.Current.Storage;
        var stored = storage.Load(FileName, static () => new PersistentData());
        // A server does so at each start.
        if (stored is null)
            Log.Debug("Began the record of a new player");
        else
            Log.Info($"Loaded persistent data from {FileName}");
        var record = stored ?? new PersistentData();
        record.Validate();
        return record;
    }

    // Whoever has passed these levels has earned the ability, whatever became of its mark.
    private void Validate()
    {
        UnlockIfPassed("Level_1-1", SlowmoUnlock);
        UnlockIfPassed("Level_1-3", ZipUnlock);
        // Nor does the program begin with a lesson for somebody who has left it for the levels.
        isTutorialCompleted |= GetLevelProgress("Level_1-1").pass;
    }

    private void UnlockIfPassed(string levelName, string key)
    {
        if (!GetLevelProgress(levelName).pass || unlocks.Find(unlock => unlock.key == key) is not { isUnlocked: false } earned)
            return;
        earned.isUnlocked = true;
        World.Current.Shared<Slot>().Untold.Add(key);
        Log.Info($"Data validation: Unlocked {key.Replace(" Unlocked", "")}");
    }

    private sealed class Slot
    {
        public readonly List<string> Untold = [];
        public PersistentData? Record;
    }
}
