namespace Vorax.Campaign;

// What is chosen is written down only once the scene loader has taken the request: otherwise the scene that is already on
// its way would play the wrong level.
public sealed partial class LevelManager
{
    /// <returns>Whether the level is on its way.</returns>
    public bool LoadLevel(LevelData? levelToLoad, bool fromDeepLink = false, bool stopAudio = true, bool loadAsRetry = false)
    {
        if (levelToLoad is null)
        {
            Log.Warning("Tried to load level, but the level was null! Level load failed.");
            return false;
        }
        bool tellsStory = !fromDeepLink
            && BenchmarkManager.Instance is not { running: true }
            && levelToLoad.gameMode is not (GameManager.GameMode.Sandbox or GameManager.GameMode.Endless);
        if (!LoadScene(SceneOf(levelToLoad.levelEnvironment, tellsStory), stopAudio))
            return false;
        LevelSettings.activeLevelData = levelToLoad;
        LevelSettings.levelLoadedAsRetry = loadAsRetry;
        GameSettingsManager.lastSelectedLevel = levelToLoad.levelName;
        AudioManager.Instance?.PrepareMusic(levelToLoad.music);
        return true;
    }

    public void LoadActiveLevel(bool stopAudio, bool loadAsRetry) =>
        LoadLevel(LevelSettings.activeLevelData, stopAudio: stopAudio, loadAsRetry: loadAsRetry);

    /// <summary>Another try, without music and introductions.</summary>
    public void ReloadLevel()
    {
        if ((LevelSettings.activeLevelData ?? PlayerInfo.lastGameSessionInfo?.levelData) is { } level)
            LoadLevel(level, stopAudio: false, loadAsRetry: true);
    }

    /// <summary>The one after that level; without one the first. After the last comes the end of the story, or the menu.</summary>
    public void LoadNextLevel(LevelData? currentLevel)
    {
        if (currentLevel is not null && currentLevel == finalLevel)
        {
            if (ProgressManager.GetStoryProgress() < StoryProgress.GameEnd && IsThere(storyGameEndScene))
                LoadScene(storyGameEndScene);
            else
                LoadMainMenu();
            return;
        }
        if (currentLevel is not null && GetLevelIndex(currentLevel) < 0)
            Log.Warning("The current level was not found in the level list! Unable to load next level. Loading level 0 in the level list instead.");
        LoadLevel(GetNextLevel(currentLevel) ?? GetActiveGameModeLevels().FirstOrDefault());
    }

    public void LoadNextTutorial(LevelData? currentLevel)
    {
        int index = currentLevel is null ? -1 : trainingLevels.levelList.IndexOf(currentLevel);
        if (index >= 0 && index + 1 < trainingLevels.levelList.Count)
        {
            LoadLevel(trainingLevels.levelList[index + 1]);
            return;
        }
        if (currentLevel is not null)
            Log.Warning(index < 0 ? "The current tutorial level was not found in the level list!" : "The next tutorial level is null!");
        if (IsFreshFromLessons)
            LoadPostTutorialSettings();
        else
            LoadLevel(GetActiveGameModeLevels().FirstOrDefault());
    }

    /// <returns>False when there are no lessons, or another scene is on its way.</returns>
    public bool LoadTutorial() => trainingLevels.levelList.Count > 0 && LoadTutorial(trainingLevels.levelList[0]);

    /// <summary>One lesson, and then back to the menu.</summary>
    public bool LoadTutorial(LevelData lesson)
    {
        if (!LoadLevel(lesson))
            return false;
        LevelSettings.returnToMenuFromTutorial = true;
        LevelSettings.mods.Reset();
        return true;
    }

    public void LoadSandbox() => LoadSandbox(sandboxLevel);

    public void LoadSandbox(LevelData? levelData)
    {
        if (LoadLevel(levelData))
            LevelSettings.mods.respawnOnDeath = true;
    }

    // Where there are no lessons nobody is asked what comes after them.
    private bool IsFreshFromLessons =>
        trainingLevels.levelList.Count > 0 && !ProgressManager.GetTutorialProgress() && IsThere(postTutorialSettingsScene);

    public void LoadMainMenu(bool fadeIn = true, bool fadeOut = true)
    {
        GraphicsManager.ResetRefreshRates();
        AudioManager.Instance?.PrepareMusic(AudioManager.MusicEvents.Music_Play_Menus);
        LoadScene(mainMenuScene, fadeIn: fadeIn, fadeOut: fadeOut);
    }

    /// <summary>From a lesson that was flown or skipped. A new player is asked first how he wants to play.</summary>
    public void LeaveLessons()
    {
        if (IsFreshFromLessons)
            LoadPostTutorialSettings();
        else
            LoadMainMenu();
    }

    public void LoadPostTutorialSettings() => LoadScene(postTutorialSettingsScene);

    public void LoadCredits()
    {
        if (LoadScene(creditsScene))
            LevelSettings.activeLevelData = null;
    }

    /// <summary>Back to the menu from a level that cannot be played.</summary>
    public void GiveUpLevel(string why)
    {
        Log.Error($"The level {LevelSettings.activeLevelData?.levelName} cannot be played: {why} Going back to the menu.");
        LoadMainMenu();
    }

    private static bool IsThere(SceneReference scene) => World.Current.Scenes.Has(scene.scenePath);

    private static bool LoadScene(SceneReference scene, bool stopAudio = true, bool fadeIn = true, bool fadeOut = true) =>
        SceneLoader.Instance?.LoadScene(scene, stopAudio, showLoadingOverlay: true, fadeIn, fadeOut) ?? false;
}
