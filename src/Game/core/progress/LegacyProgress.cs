namespace Vorax;

/// <summary>Builds the player's record from what earlier versions kept. Without any of it the record is a new player's.</summary>
internal static class LegacyProgress
{
    private const string Setting = "Game Settings_ ";

    public static PersistentData Read(LegacyPreferences old)
    {
        var record = new PersistentData
        {
            weaponCodexProgress = old.GetRecord("Codex_ weaponsUnlockStatus", CodexProgressManager.WeaponUnlockStatusList),
            enemyCodexProgress = old.GetRecord("Codex_ enemiesUnlockStatus", CodexProgressManager.EnemyUnlockStatusList),
            difficulty = old.GetEnum("Difficulty", LevelSettings.Difficulty.Normal),
            isTutorialCompleted = old.GetBool("Has Completed Tutorial"),
            hasFlownLesson = old.GetBool("Has Completed Tutorial"),
            storyProgress = old.GetEnum("Story Progress", ProgressManager.StoryProgress.NotStarted),
        };
        foreach (var unlock in record.unlocks)
            unlock.isUnlocked = old.GetBool(unlock.key);
        ReadSettings(old, record.gameSettings);
        foreach (var level in LevelManager.Instance.adventureLevels.levelList)
            record.SetLevelProgress(ReadLevel(old, level), save: false);
        return record;
    }

    private static void ReadSettings(LegacyPreferences old, GameSettings settings)
    {
        Read(nameof(settings.isMotionVignetteEnabled), ref settings.isMotionVignetteEnabled);
        Read(nameof(settings.storySubtitles), ref settings.storySubtitles);
        Read(nameof(settings.gameplaySubtitles), ref settings.gameplaySubtitles);
        Read(nameof(settings.pauseOnGuardianActive), ref settings.pauseOnGuardianActive);
        Read(nameof(settings.hudActive), ref settings.hudActive);
        Read(nameof(settings.turn180Active), ref settings.turn180Active);
        Read(nameof(settings.turnOnBoundsActive), ref settings.turnOnBoundsActive);
        Read(nameof(settings.advancedZipControlsActive), ref settings.advancedZipControlsActive);
        Read(nameof(settings.lods), ref settings.lods);
        Read(nameof(settings.limitParticles), ref settings.limitParticles);
        Read(nameof(settings.spectatorCamera), ref settings.spectatorCamera);
        Read(nameof(settings.showDifficultyAdjustmentsUI), ref settings.showDifficultyAdjustmentsUI);
        Read(nameof(settings.phobiaModeActive), ref settings.phobiaModeActive);
        ReadNumber(nameof(settings.motionVignetteIntensity), ref settings.motionVignetteIntensity);
        ReadNumber(nameof(settings.musicVolume), ref settings.musicVolume);
        ReadNumber(nameof(settings.sfxVolume), ref settings.sfxVolume);
        ReadNumber(nameof(settings.dialogueVolume), ref settings.dialogueVolume);
        ReadNumber(nameof(settings.gunAngleDegrees), ref settings.gunAngleDegrees);
        ReadNumber(nameof(settings.thumbstickDeadzone), ref settings.thumbstickDeadzone);
        ReadChoice(nameof(settings.turningMode), ref settings.turningMode);
        ReadChoice(nameof(settings.controlScheme), ref settings.controlScheme);
        ReadChoice(nameof(settings.msaa), ref settings.msaa);
        ReadChoice(nameof(settings.language), ref settings.language);
        settings.skinTone = old.GetInt(Setting + nameof(settings.skinTone), settings.skinTone);
        settings.lastSelectedLevel = old.GetString(Setting + nameof(settings.lastSelectedLevel), settings.lastSelectedLevel);

        void Read(string name, ref bool value) => value = old.GetBool(Setting + name, value);

        void ReadNumber(string name, ref float value) => value = old.GetFloat(Setting + name, value);

        void ReadChoice<T>(string name, ref T value) where T : struct, Enum => value = old.GetEnum(Setting + name, value);
    }

    private static ProgressManager.LevelProgress ReadLevel(LegacyPreferences old, LevelData level)
    {
        return new ProgressManager.LevelProgress
        {
            levelName = level.levelName,
            scoreEasy = Score(" Easy"),
            scoreNormal = Score(" Normal"),
            scoreHard = Score(" Hard"),
            scoreNoDifficulty = Score(""),
            pass = old.GetBool($"{level.levelName}_ Completed"),
            objectiveStarUnlocksEasy = Stars("Easy"),
            objectiveStarUnlocksNormal = Stars("Normal"),
            objectiveStarUnlocksHard = Stars("Hard"),
        };

        long Score(string difficulty) => old.GetLong($"{level.levelName}_ Score{difficulty}");

        List<bool> Stars(string difficulty) =>
            [.. level.objectives.Select((_, i) => old.GetBool($"{level.levelName}_ {difficulty}_ Objective {i}"))];
    }
}
