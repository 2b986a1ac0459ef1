namespace Vorax.UI;

// From one step to the next, back to the same one after a death, and out at the end.
public abstract partial class TutorialBase
{
    /// <summary>Whoever has died so often learns on at the easiest.</summary>
    private const int DeathsForEasy = 5;
    private const float PauseBeforeLeaving = 0.5f;

    /// <summary>Brings the player back and goes on from there. The step must have let go of its routine before, or it counts as failed.</summary>
    public void ResetPlayerAndProgressTutorial()
    {
        currentStepAttempts = 1;
        GameManager.Instance!.ResetPlayer();
        GameManager.Instance.OnResetPlayerComplete += GoOn;
    }

    private void GoOn()
    {
        GameManager.Instance!.OnResetPlayerComplete -= GoOn;
        ClearEntities();
        ResetScore();
        StopVoiceOver();
        // He may have died on the way back from what he had just passed.
        if (!player.isAlive)
            player.Reset();
        player.shootingAllowed = true;
        ProgressTutorialState();
    }

    private void GameManager_OnResetPlayerFadedOut()
    {
        if (tutorialRoutine is null)
            return;
        currentStepAttempts++;
        ResetTutorialState();
    }

    private void Player_OnPlayerStart()
    {
        Action[] actions = [.. playerStartActions];
        playerStartActions.Clear();
        foreach (var action in actions)
            action();
    }

    private void Player_OnDeath(PlayerEntity? killingEntity, PlayerEntity killedEntity, DamageTypes damageType) => FailStep();

    private void FailStep()
    {
        // Pickups that are cleared away must not count as collected.
        tutorialRoutine?.Stop();
        ClearEntities();
        GameManager.Instance!.ResetPlayer();
        numberOfPlayerDeaths++;
    }

    public void CompleteTutorial()
    {
        UpdateDifficultySettingFromTutorialPerformance();
        ProgressManager.SetLessonFlown();
        OnTutorialComplete?.Invoke();
        StartRoutine(DoCompleteTutorial());
    }

    private void UpdateDifficultySettingFromTutorialPerformance()
    {
        if (ProgressManager.GetTutorialProgress())
            return;
        var difficulty = numberOfPlayerDeaths < DeathsForEasy ? LevelSettings.Difficulty.Normal : LevelSettings.Difficulty.Easy;
        LevelSettings.difficulty = difficulty;
        ProgressManager.SetDifficulty(difficulty);
    }

    private IEnumerator<Wait> DoCompleteTutorial()
    {
        player.StopPlayer();
        player.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: true);
        tutorialCompleted = true;
        yield return Wait.Seconds(PauseBeforeLeaving);
        if (LevelSettings.returnToMenuFromTutorial)
            LevelManager.Instance.LeaveLessons();
        else
            LevelManager.Instance.LoadNextTutorial(GameManager.Instance!.levelData);
    }
}
