namespace Vorax.Campaign;

/// <summary>
/// Something that the platform remembers a player for. Its kind says what it listens to, and whether it unlocks outright or
/// adds to a count that the platform keeps.
/// </summary>
public abstract class AchievementBase
{
    private const float SecondsUntilAskedAgain = 5;

    private readonly Action<PlatformAnswer<bool>> onDone;
    private readonly Action<PlatformAnswer<AchievementProgress>> onProgress;

    private DateTime listensSince;
    private bool wasLocked;
    private bool isAskedAgain;

    protected AchievementBase()
    {
        // Made once: a fight counts by the second.
        onDone = Confirm;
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

    // What the benchmark does by itself nobody has earned.
    private static PlatformManager? Platform => BenchmarkManager.Instance is { running: true } ? null : PlatformManager.Instance;

    /// <summary>
    /// Begins with what the platform knows; until it says so, what is counted comes on top. What is unlocked need not listen.
    /// </summary>
    public void Enable(AchievementProgress? progress)
    {
        wasLocked = progress is { IsUnlocked: false };
        Copy(progress ?? AchievementProgress.None(apiName));
        if (unlocked)
            Disable();
        else if (!enabled)
            Enable();
    }

    protected virtual void Enable()
    {
        enabled = true;
        // The platform knows only seconds.
        listensSince = DateTime.UtcNow.AddSeconds(-1);
    }

    public virtual void Disable() => enabled = false;

    /// <summary>A new scene is there, with managers of its own.</summary>
    public abstract void SceneLoaded();

    /// <summary>Whether the player's progress alone shows that he has earned it.</summary>
    protected virtual bool IsProven => false;

    /// <summary>Unlocks it without a word if his progress proves it.</summary>
    public void GiveBack()
    {
        if (unlocked || !IsProven)
            return;
        Disable();
        Unlock();
    }

    public void Unlock() => Platform?.Ask(Platform.services.Unlock(apiName), onDone);

    protected void AddCount(int amount) => Platform?.Ask(Platform.services.AddCount(apiName, (ulong)amount), onDone);

    public void UpdateProgress() => Platform?.Ask(Platform.services.GetAchievement(apiName), onProgress);

    // Only what the platform has stored is told. It may take its time for that, so it is asked until it says so.
    private void Confirm(PlatformAnswer<bool> answer)
    {
        if (!answer.isError)
            UpdateProgress();
        else if (!isAskedAgain && AchievementManager.Instance is { } manager)
        {
            isAskedAgain = true;
            manager.CallLater(AskAgain, SecondsUntilAskedAgain);
        }
    }

    private void AskAgain()
    {
        isAskedAgain = false;
        if (goal > 0)
            AddCount(0);
        else
            Unlock();
    }

    private void TakeProgress(PlatformAnswer<AchievementProgress> answer)
    {
        if (answer.isError)
            return;
        wasLocked |= !answer.Data.IsUnlocked;
        Copy(answer.Data);
        if (!unlocked || !enabled)
            return;
        Disable();
        // Where the platform had not said before, its clock must do.
        if (wasLocked || unlockTime >= listensSince)
            AchievementManager.Instance?.Tell(this);
    }

    private void Copy(AchievementProgress progress) =>
        (unlocked, count, bitfield, unlockTime) = (progress.IsUnlocked, progress.Count, progress.Bitfield, progress.UnlockTime);
}
