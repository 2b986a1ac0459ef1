namespace Vorax.Campaign;

/// <summary>
/// Something that the player earns once: a stored flag, a rule that watches the match, and a presentation. The flag is on its way to
/// the disk before anything is shown, so whoever ends the program in the middle has it all the same.
/// </summary>
/// <param name="prefab">Presents it; carries an <see cref="UnlockExperience"/>. Without one it stays locked.</param>
public abstract class UnlockBase(Template? prefab = null)
{
    private Unlock? entry;

    public Template? prefab { get; } = prefab;

    /// <summary>The presentation has been taken from its pool and may be filled.</summary>
    public event Action<GameObject>? onPrefabSpawn;

    public event Action<UnlockBase>? OnUnlockTriggered;

    public abstract string unlockName { get; }

    /// <summary>Whether the player has it.</summary>
    public virtual bool isUnlocked
    {
        get => GameSettingsManager.gameMode == GameSettingsManager.GameModes.Debug || Entry.isUnlocked;
        set => Entry.isUnlocked = value;
    }

    /// <summary>It waits for the review of the level.</summary>
    public virtual bool isEndLevelUnlock => false;

    /// <summary>The rule holds, and the presentation is due.</summary>
    public virtual bool shouldTriggerExperience => false;

    /// <summary>Where matches count: what is tried out or taught earns nothing.</summary>
    protected static bool isGameModeValid => GameManager.Instance is
    {
        levelData.gameMode: not (GameManager.GameMode.Sandbox or GameManager.GameMode.Tutorial or GameManager.GameMode.Endless),
    };

    // Asked for in every frame; the search makes garbage and stands by itself.
    private Unlock Entry => entry ??= FindEntry();

    private Unlock FindEntry()
    {
        string key = unlockName + " Unlocked";
        var all = PersistentData.data.unlocks;
        var found = all.Find(known => known.key == key);
        if (found is null)
            all.Add(found = new Unlock { key = key });
        return found;
    }

    /// <summary>Turns to the managers of a new scene; those of the last one are gone.</summary>
    public abstract void BeginScene();

    public virtual void TriggerUnlock()
    {
        if (!isUnlocked)
            OnUnlockTriggered?.Invoke(this);
    }

    /// <summary>Stores and presents it; run it and wait for its end.</summary>
    public virtual IEnumerator<Wait> DoUnlock()
    {
        if (prefab is null || UnlockManager.Instance is not { } registry)
            yield break;
        registry.isPlayingExperience = true;
        isUnlocked = true;
        PersistentData.SaveInBackground();
        Log.Info("Unlocking " + unlockName);
        var shown = SimplePool.Spawn(prefab);
        onPrefabSpawn?.Invoke(shown);
        if (shown.Get<UnlockExperience>() is { canPlay: true } experience)
        {
            EntityManager.Instance?.player.OrNone()?.ResetAbilities();
            // A presentation that is cut short ends its own steps, and never those of whoever waits for it.
            yield return Wait.For(experience.StartRoutine(experience.DoUnlock()));
        }
        SimplePool.Despawn(shown);
        registry.isPlayingExperience = false;
    }
}
