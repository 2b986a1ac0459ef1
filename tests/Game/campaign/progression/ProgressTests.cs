namespace Vorax.Tests;

public sealed class ProgressTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vorax").FullName;
    private World world;

    public ProgressTests() => world = Start();

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private string SaveFile => Path.Combine(folder, PersistentData.FileName);

    private World Start()
    {
        var next = new World { Storage = new FolderStorage(folder) };
        LevelManager.Instance.adventureLevels.levelList =
        [
            Level("Level_1-1", objectives: 3, stars: 0),
            Level("Level_1-2", objectives: 2, stars: 0),
            Level("Level_1-3", objectives: 1, stars: 2),
        ];
        PersistentData.RunOnStart();
        return next;
    }

    private void Restart()
    {
        world.Dispose();
        world = Start();
    }

    private static LevelData Level(string name, int objectives, int stars) => new()
    {
        levelName = name,
        starRequirement = stars,
        objectives = [.. Enumerable.Range(0, objectives).Select(_ => new Objective())],
    };

    private sealed class Objective : ObjectiveData
    {
        public override bool Validate(GameSessionInfo? gameSessionInfo) => false;

        public override ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo) => new(1, "1", 0, "0");

        public override LocalizableString GetObjectiveName() => new();
    }

    [Theory]
    [InlineData(500, 100)]
    [InlineData(0, 500)]
    public void Only_more_than_the_menu_and_the_board_know_is_a_new_best(long inMenu, long onBoard)
    {
        var level = LevelManager.Instance.adventureLevels.levelList[0];
        ProgressManager.SetLevelProgress(new() { levelName = level.levelName, scoreNormal = inMenu });
        var platform = world.Create("Platform").Add<PlatformManager>();
        bool isWritten = false;
        platform.Ask(platform.services.WriteEntry(level.levelName + "_Normal", onBoard, []), _ => isWritten = true);
        RunUntil(() => isWritten);
        var score = world.Create("Score").Add<ScoreManager>();
        var question = score.StartRoutine(score.UpdatePriorHighscore(level, LevelSettings.Difficulty.Normal));
        RunUntil(() => !question.IsRunning);
        Assert.Equal(500, score.priorHighscore);

        void RunUntil(Func<bool> isDone)
        {
            for (int i = 0; i < 900 && !isDone(); i++)
            {
                Thread.Sleep(1);
                world.Frame(0.001f);
            }
        }
    }

    [Fact]
    public void Everything_is_there_after_the_next_start_and_takes_effect()
    {
        GameSettingsManager.sfxVolume = 30;
        GameSettingsManager.displayRefreshRate = GameSettings.DisplayRefreshRate.HZ_120;
        GameSettingsManager.lods = false;
        GameSettingsManager.motionVignetteColor = new Color(0.25f, 0.5f, 1);
        PersistentData.data.playerLevel.AddXP(2100);
        PersistentData.data.credits = ulong.MaxValue;
        ProgressManager.SetStoryProgress(StoryProgress.Zone2);
        Restart();
        Assert.Equal(30, world.Sound.Parameter("SFX_Volume"));
        Assert.Equal((120, 80), (world.Drawing.FrameCap, world.Clock.PhysicsRate));
        Assert.Equal(float.MaxValue, world.Drawing.DetailBias);
        Assert.Equal(new Color(0.25f, 0.5f, 1), GameSettingsManager.motionVignetteColor);
        Assert.Equal(new PlayerLevel(100, 2), PersistentData.data.playerLevel);
        Assert.Equal((ulong.MaxValue, StoryProgress.Zone2), (PersistentData.data.credits, ProgressManager.GetStoryProgress()));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"unlocks\": [ {")]
    [InlineData("null")]
    public void A_damaged_file_costs_nothing(string damage)
    {
        ProgressManager.SetLevelProgress(new() { levelName = "Level_1-1", scoreHard = 5_000_000_000, pass = true });
        File.WriteAllText(SaveFile, damage);
        using (new World { Storage = new FolderStorage(folder) })
            Assert.Equal(5_000_000_000, ProgressManager.GetLevelProgress("Level_1-1").scoreHard);
        Assert.Equal(damage, File.ReadAllText(SaveFile + ".damaged"));
    }

    [Fact]
    public void A_file_of_another_version_keeps_its_own_entries_and_gets_the_abilities_it_has_earned()
    {
        File.WriteAllText(SaveFile, """
            {
              "unlocks": [ { "key": "Slowmo Unlocked", "isUnlocked": false } ],
              "gameSettings": { "musicVolume": 20, "msaa": 44, "controlScheme": 2, "turningMode": 3, "fullBodyAvatarActive": true },
              "difficulty": 7,
              "levelProgresses": [ { "levelName": "Level_1-1", "pass": true } ]
            }
            """);
        using var other = new World { Storage = new FolderStorage(folder) };
        var unlock = Assert.Single(PersistentData.data.unlocks);
        Assert.True(unlock.isUnlocked);
        Assert.Equal((20, 100), (GameSettingsManager.musicVolume, GameSettingsManager.sfxVolume));
        Assert.Equal(GameSettings.MSAALevel.MSAA4X, GameSettingsManager.msaa);
        Assert.Equal(LevelSettings.Difficulty.Normal, ProgressManager.GetDifficulty());
        Assert.True(GameSettingsManager.fullBodyAvatarActive);
    }

    [Fact]
    public void A_worse_result_takes_nothing_away()
    {
        ProgressManager.SetLevelProgress(new() { levelName = "Level_1-1", scoreHard = 9, pass = true, objectiveStarUnlocksEasy = [true, false] });
        ProgressManager.SetLevelProgress(new() { levelName = "Level_1-1", scoreHard = 3, scoreEasy = 4, objectiveStarUnlocksEasy = [false, false, false, true] });
        var best = ProgressManager.GetLevelProgress("Level_1-1");
        Assert.Equal((9, 4, true), (best.scoreHard, best.scoreEasy, best.pass));
        Assert.Equal([true, false, false, true], best.objectiveStarUnlocksEasy);
    }

    [Fact]
    public void Levels_open_one_after_the_other_and_for_stars()
    {
        var levels = LevelManager.Instance.adventureLevels.levelList;
        Assert.Equal([true, false, false], levels.Select(ProgressManager.HasUnlockedLevel));
        Assert.Same(levels[0], ProgressManager.GetLastUnlockedLevel());
        ProgressManager.SetLevelProgress(new() { levelName = "Level_1-1", pass = true, objectiveStarUnlocksEasy = [true], objectiveStarUnlocksHard = [true] });
        ProgressManager.SetLevelProgress(new() { levelName = "Level_1-2", pass = true });
        Assert.Equal((1, 2), (ProgressManager.GetTotalLevelStars(), ProgressManager.GetLastCompletedLevelIndex()));
        Assert.False(ProgressManager.HasUnlockedLevel(levels[2]));
        ProgressManager.SetLevelProgress(new() { levelName = "Level_1-2", objectiveStarUnlocksNormal = [false, true] });
        Assert.True(ProgressManager.HasUnlockedLevel(levels[2]));
        Assert.True(ProgressManager.GetObjectiveStatus(levels[1].objectives[1]));
        Assert.False(ProgressManager.GetObjectiveStatus(levels[1].objectives[0]));
    }

    [Fact]
    public void Settings_tell_their_listeners_what_holds_now()
    {
        var told = new List<object>();
        GameSettingsManager.OnMusicVolumeChanged += volume => told.Add(volume);
        GameSettingsManager.OnMotionVignetteChanged += (on, intensity) => told.Add((on, intensity));
        GameSettingsManager.OnLanguageChanged += language => told.Add(language);
        GameSettingsManager.musicVolume = 150;
        GameSettingsManager.musicVolume = -5;
        GameSettingsManager.isMotionVignetteEnabled = true;
        GameSettingsManager.language = LocalizationManager.Language.Korean;
        GameSettingsManager.language = LocalizationManager.Language.Korean;
        Assert.Equal([100f, 0f, (true, 0.5f), LocalizationManager.Language.Korean], told);
        GameSettingsManager.ResetToDefault();
        Assert.Equal((100, LocalizationManager.Language.Korean), (GameSettingsManager.musicVolume, GameSettingsManager.language));
        Assert.Equal(7, told.Count);
    }

    [Fact]
    public void A_cleared_player_begins_anew_and_a_completed_one_has_all_levels()
    {
        SaveDataUtility.CompleteAll(includingStory: true);
        Assert.Equal(3, ProgressManager.GetLastCompletedLevelIndex());
        SaveDataUtility.ClearAll();
        Restart();
        string cleared = Records.ToJson(PersistentData.data);
        File.Delete(SaveFile);
        File.Delete(SaveFile + ".copy");
        using var fresh = new World { Storage = new FolderStorage(folder) };
        Assert.Equal(Records.ToJson(PersistentData.data), cleared);
    }
}
