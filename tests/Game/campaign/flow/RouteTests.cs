namespace Vorax.Tests;

public sealed class RouteTests : IDisposable
{
    private readonly World world = new();
    private readonly SceneLoader loader;
    private readonly LevelData first = new() { levelName = "Level_1" };
    private readonly LevelData second = new() { levelName = "Level_2", levelEnvironment = LevelData.LevelEnvironments.City };
    private readonly List<string> written = [];

    public RouteTests()
    {
        var levels = LevelManager.Instance;
        levels.adventureLevels.levelList = [first, second];
        foreach (var scene in (SceneReference[])[levels.mainMenuScene, levels.oilRigScene, levels.cityScene])
            world.Scenes.Register(scene.scenePath, static () => { });
        var lasting = new GameObject("Lasting");
        lasting.Add<PersistentSystems>();
        loader = lasting.Add<SceneLoader>();
        lasting.Enter();
        Log.Written += Note;
    }

    public void Dispose()
    {
        Log.Written -= Note;
        world.Dispose();
    }

    private void Note(LogLevel level, string text)
    {
        if (level >= LogLevel.Warning)
            written.Add(text);
    }

    private string Arrive()
    {
        for (int i = 0; i < 600 && loader.loadingScene; i++)
            world.Frame(0.02f);
        Assert.False(loader.loadingScene);
        return world.Scenes.ActiveName;
    }

    [Fact]
    public void A_link_is_followed_once()
    {
        ProgressManager.SetTutorialProgress(true);
        PlatformManager.launchDetails.destination = "Level_Level_2_Hard";
        Assert.Equal("City", Boot());
        Assert.Equal("Main menu", Boot());
    }

    /// <summary>Nobody is taught twice because he ended the program before the questions, or left the lesson and won without it.</summary>
    [Theory]
    [InlineData(false, false, "Tutorial")]
    [InlineData(true, false, "Post-tutorial settings")]
    [InlineData(false, true, "Main menu")]
    public void The_game_begins_where_the_last_evening_ended(bool hasFlownLesson, bool hasWon, string scene)
    {
        var levels = LevelManager.Instance;
        levels.trainingLevels.levelList = [new() { levelName = "Lesson", levelEnvironment = LevelData.LevelEnvironments.Tutorial }];
        world.Scenes.Register(levels.tutorialScene.scenePath, static () => { });
        world.Scenes.Register(levels.postTutorialSettingsScene.scenePath, static () => { });
        PersistentData.data.hasFlownLesson = hasFlownLesson;
        PersistentData.data.SetLevelProgress(new() { levelName = first.levelName, pass = hasWon }, save: false);
        Assert.Equal(scene, Boot());
    }

    private string Boot()
    {
        world.Scenes.Register("Boot", static () => World.Current.Create("Boot").Add<BootstrapManager>());
        world.Scenes.Load("Boot");
        for (int i = 0; i < 100 && !loader.loadingScene; i++)
            world.Frame(0.02f);
        return Arrive();
    }

    [Fact]
    public void A_refused_request_changes_nothing()
    {
        LevelManager.Instance.LoadLevel(first);
        LevelManager.Instance.LoadLevel(second);
        Assert.Same(first, LevelSettings.activeLevelData);
        Assert.Equal("A scene is already loading! Ignoring new load scene call for scene: \"City\"", Assert.Single(written));
        Assert.Equal("Oil rig", Arrive());
    }

    [Fact]
    public void Level_follows_level_and_after_the_last_comes_the_menu()
    {
        var levels = LevelManager.Instance;
        levels.LoadNextLevel(null);
        Assert.Equal("Oil rig", Arrive());
        levels.LoadNextLevel(first);
        Assert.Equal("City", Arrive());
        levels.LoadNextLevel(second);
        Assert.Equal("Main menu", Arrive());
        Assert.Same(second, LevelSettings.activeLevelData);
    }

    [Fact]
    public void A_scene_that_breaks_leads_to_the_menu()
    {
        world.Scenes.Register("City", static () => throw new InvalidOperationException("No bricks."));
        LevelManager.Instance.LoadLevel(second);
        Assert.Equal("Main menu", Arrive());
        Assert.Contains(written, static line => line.Contains("City") && line.Contains("No bricks."));
    }

    [Fact]
    public void A_fault_in_the_middle_of_a_change_stops_nothing()
    {
        var drone = SimplePool.Spawn(new Template("Drone", static drone => drone.Add<Stubborn>()));
        loader.OnSceneChanged += static () => throw new InvalidOperationException("Not yet.");
        bool isTold = false;
        loader.OnSceneChanged += () => isTold = true;
        LevelManager.Instance.LoadLevel(second);
        Assert.Equal("City", Arrive());
        Assert.True(isTold);
        Assert.False(drone!.Exists());
    }

    [Fact]
    public void A_change_that_breaks_off_ends_in_the_menu_and_in_the_light()
    {
        loader.LoadScene(new SceneReference(null!), stopAudio: false, showLoadingOverlay: false, fadeIn: true, fadeOut: true);
        Assert.Equal("Main menu", Arrive());
        for (int i = 0; i < 100; i++)
            world.Frame(0.02f);
        Assert.Equal(0, world.Drawing.Screen.Fade.A);
    }

    private sealed class Stubborn : Component, IPoolable
    {
        public void Initialize() { }

        public void Cleanup() => throw new InvalidOperationException("I stay.");

        public void Unload() => throw new InvalidOperationException("I stay.");
    }

    [Theory]
    [InlineData("Level_Level_2_Hard", """{"mods":{"lowGravity":true}}""", "City", LevelSettings.Difficulty.Hard, true)]
    [InlineData("Level_Level_1", "", "Oil rig", LevelSettings.Difficulty.Easy, false)]
    [InlineData("Level_Level_1_Normal", "{no record", "Oil rig", LevelSettings.Difficulty.Normal, false)]
    [InlineData("Level_Unknown_Hard", "", "", LevelSettings.Difficulty.Normal, false)]
    public void Links_lead_to_levels(string link, string message, string scene, LevelSettings.Difficulty difficulty, bool lowGravity)
    {
        LevelManager.Instance.LoadSceneFromDeeplink(new LaunchDetails { destination = link, deeplinkMessage = message });
        Assert.Equal(scene, Arrive());
        Assert.Equal((difficulty, lowGravity), (LevelSettings.difficulty, LevelSettings.mods.lowGravity));
    }
}
