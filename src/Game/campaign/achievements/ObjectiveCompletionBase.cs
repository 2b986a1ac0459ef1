namespace Vorax.Campaign;

/// <summary>For what the player has reached in all levels. It looks again after each match that was won.</summary>
public abstract class ObjectiveCompletionBase : SceneAchievement<GameManager>
{
    protected override GameManager? Current => GameManager.Instance;

    protected override void Listen(GameManager manager) => manager.OnLevelProgressCaptured += GameManager_OnLevelProgressCaptured;

    protected override void StopListening(GameManager manager) => manager.OnLevelProgressCaptured -= GameManager_OnLevelProgressCaptured;

    protected abstract bool IsReached { get; }

    protected override bool IsProven => IsReached;

    private void GameManager_OnLevelProgressCaptured(LevelProgress progress)
    {
        if (IsReached)
            Unlock();
    }
}
