namespace Vorax.Campaign;

/// <summary>Earned by winning a level, and presented in its review.</summary>
public sealed class LevelUnlock(Template? prefab, string unlockName, string levelName) : UnlockBase(prefab)
{
    public override string unlockName { get; } = unlockName;

    public override bool isEndLevelUnlock => true;

    public override void BeginScene()
    {
        if (GameManager.Instance is { } match)
            match.OnEndGameSessionCaptured += GameManager_OnEndGameSessionCaptured;
    }

    private void GameManager_OnEndGameSessionCaptured(GameSessionInfo record)
    {
        if (record is { succeeded: true, levelData: { } level } && level.levelName == levelName)
            TriggerUnlock();
    }
}
