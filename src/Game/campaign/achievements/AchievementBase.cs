namespace Vorax.Campaign;

/// <summary>
/// Something that the platform remembers a player for. Its kind says what it listens to, and whether it unlocks outright or
/// adds to a count that the platform keeps.
/// </summary>
public abstract class AchievementBase
{
    private readonly Action<PlatformAnswer<bool>> onDone;
    private readonly Action<PlatformAnswer<AchievementProgress>> onProgress;

    protected AchievementBase()
    {
        // Made once: a fight counts by the second.
        onDone = _ => UpdateProgress();
        onProgress = TakeProgress;
    }

    /// <summary>The platform's name for it.</summary>
    public abstract string apiName { get; }

    /// <summary>The count at which the platform unlocks it; 0 where nothing is counted.</summary>
    public virtual ulong goal => 0;

    /// <summary>What the player reads, in his language.</summary>
    public Func<string> title = static () => "";

    /// <summary>It listens.</summary>
    public bool enabled { get; private set; }

    // As the platform told last.
    public bool unlocked { get; private set; }

    public ulong count { get; private set; }

    public string bitfield { get; private set; } = "";

    public DateTime unlockTime { get; private set; }

    private static PlatformManager? Platform => PlatformManager.Instance;

    /// <summary>Begins with what the platform knows. What is unlocked need not listen.</summary>
    public void Enable(AchievementProgress? progress)
    {
        Copy(progress ?? new AchievementProgress(apiName, false, 0, "", default));
        if (!unlocked)
            Enable();
    }

    protected virtual void Enable() => enabled = true;

    public virtual void Disable() => enabled = false;

    /// <summary>A new scene is there, with managers of its own.</summary>
    public abstract void SceneLoaded();

    public void Unlock() => Platform?.Ask(Platform.services.Unlock(apiName), onDone);

    protected void AddCount(int amount) => Platform?.Ask(Platform.services.AddCount(apiName, (ulong)amount), onDone);

    public void UpdateProgress() => Platform?.Ask(Platform.services.GetAchievement(apiName), onProgress);

    private void TakeProgress(PlatformAnswer<AchievementProgress> answer)
    {
        if (answer.IsError)
            return;
        Copy(answer.Data);
        if (!unlocked || !enabled)
            return;
        Disable();
        AchievementManager.Instance?.Tell(this);
    }

    private void Copy(AchievementProgress progress) =>
        (unlocked, count, bitfield, unlockTime) = (progress.IsUnlocked, progress.Count, progress.Bitfield, progress.UnlockTime);
}
