using Vorax.Content.Sounds;
using Vorax.Content.Sounds.Voices;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;

namespace Vorax.Tests;

public sealed class BossMatchTests
{
    private static readonly LevelData Level = new()
    {
        gameMode = GameManager.GameMode.Boss,
        bossSpawnDefinition = new() { entityPrefab = MatchWorld.Enemy },
    };

    private static readonly Template Armed = new("Armed", static made =>
    {
        made.Add<GrappleEnemy>();
        new GameObject("Arm", made) { LocalPosition = new Vector3(0, 0, -120) }.Add<GrappleEnemy>();
    });

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Who_wants_no_enemies_meets_no_boss(bool noEnemies, int expected)
    {
        using var match = new MatchWorld(Level);
        LevelSettings.mods.noEnemies = noEnemies;
        match.Run(2);
        Assert.Equal(expected, match.Registry.enemies.Count);
    }

    [Fact]
    public void A_boss_makes_his_entrance_before_somebody_who_looks()
    {
        var entrance = new Template("Long entrance", static show => show.Add<SpawnEffect>());
        var boss = new Template("Boss", made => made.Add<GrappleEnemy>().spawnEffectPrefab = entrance);
        using var match = new MatchWorld(new LevelData { gameMode = GameManager.GameMode.Boss, bossSpawnDefinition = new() { entityPrefab = boss } });
        match.World.Headset.HasFocus = false;
        match.Run(3);
        Assert.Empty(match.Registry.enemies);
        match.World.Headset.HasFocus = true;
        match.Run(1);
        Assert.Single(match.Registry.enemies);
        match.World.Headset.HasFocus = false;
        match.Run(30);
        Assert.Equal(GameManager.GameState.Intro, match.Match.state);
        match.World.Headset.HasFocus = true;
        match.Run(30);
        Assert.Equal(GameManager.GameState.Active, match.Match.state);
    }

    [Theory]
    [InlineData(Condition.BossKilled, 1000)]
    [InlineData(Condition.PlayerKilled, 0)]
    public void Only_a_boss_who_was_beaten_is_worth_anything(Condition end, int expected)
    {
        using var match = new MatchWorld(new LevelData
        {
            gameMode = GameManager.GameMode.Boss, bossSpawnDefinition = Level.bossSpawnDefinition,
            bossPoints = 1000, bossPointsCurve = Curve.Linear(0, 1, 1, 1),
        });
        match.Run(4);
        // What he was worth while he lived is on the board already.
        match.Score.SetBossPoints(1000);
        match.Match.EndGame(end);
        match.Run(6);
        Assert.Equal(expected, match.Score.points);
    }

    [Fact]
    public void Whoever_begins_while_he_is_told_how_to_win_hears_it_after_the_word_to_begin()
    {
        using var match = new MatchWorld(new LevelData { gameMode = GameManager.GameMode.Boss, introTip = VoiceLines.Basilisk });
        SoundBanks.Register(match.World);
        match.World.Create("Announcer").Add<AudioManager>();
        string go = AudioManager.GetAkSoundName(AudioManager.Announcement.Start);
        string tip = VoiceLines.Basilisk.soundEventName;
        var said = new List<string>();
        match.World.Sound.Posted += (name, _) =>
        {
            if (name == tip || name == go)
                said.Add(name);
            if (name == go)
                TimeManager.Pause();
        };
        match.Run(6);
        Assert.Equal([tip, go], said);
        TimeManager.Unpause();
        match.Run(1);
        Assert.Equal([tip, go, tip], said);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Whoever_leaves_before_the_review_keeps_his_win(bool pauses, bool goesToMenu)
    {
        using var match = new MatchWorld(new LevelData { levelName = "Boss", gameMode = GameManager.GameMode.Boss, trackPlayerScore = true });
        match.Run(4);
        match.Match.endGameSequenceController = new GameObject("Ending").Enter().Add<EndGameSequenceController>();
        var level = match.Match.levelData;
        var menu = LevelManager.Instance.mainMenuScene;
        match.World.Scenes.Register(menu.scenePath, static () => { });
        var lasting = new GameObject("Lasting");
        lasting.Add<PersistentSystems>();
        lasting.Add<SceneLoader>();
        lasting.Enter();
        if (pauses)
            TimeManager.Pause();
        match.Match.EndGame(Condition.BossKilled);
        match.Run(1);
        Assert.False(ProgressManager.HasPassedLevel(level));
        if (goesToMenu)
            LevelManager.Instance.LoadMainMenu();
        else
            match.World.Quit();
        match.Run(1);
        Assert.True(ProgressManager.HasPassedLevel(level));
    }

    [Theory]
    [InlineData(GameManager.GameMode.Survival, 55, false)]
    [InlineData(GameManager.GameMode.Survival, 65, true)]
    [InlineData(GameManager.GameMode.Survival, 65, false, true)]
    [InlineData(GameManager.GameMode.Endless, 5, true)]
    [InlineData(GameManager.GameMode.Annihilation, 65, false)]
    public void Where_only_death_ends_a_match_leaving_it_costs_nothing(GameManager.GameMode mode, float seconds, bool isKept, bool isAlone = false)
    {
        using var match = new MatchWorld(new LevelData { levelName = "Long", gameMode = mode, trackPlayerScore = true });
        LevelSettings.mods.noEnemies = isAlone;
        match.Run(seconds);
        match.Score.EarnLevelPoints(100);
        // A link that he follows brings the rules of the next match.
        LevelSettings.mods.Reset();
        match.World.Quit();
        Assert.Equal(isKept, ProgressManager.HasPassedLevel(match.Match.levelData));
    }

    [Fact]
    public void Whoever_deletes_his_progress_in_a_pause_does_not_find_that_match_in_it()
    {
        using var match = new MatchWorld(new LevelData { levelName = "Long", gameMode = GameManager.GameMode.Endless, trackPlayerScore = true });
        match.Run(5);
        match.Score.EarnLevelPoints(100);
        SaveDataUtility.ClearAll();
        match.World.Quit();
        Assert.False(ProgressManager.HasPassedLevel(match.Match.levelData));
    }

    // A boss who has opened his mouth goes on calling until he is swept away himself.
    [Fact]
    public void Who_is_called_up_while_the_arena_empties_goes_as_well()
    {
        using var match = new MatchWorld();
        var ending = new GameObject("Ending").Enter().Add<EndGameSequenceController>();
        SimplePool.Spawn(MatchWorld.Enemy, new Vector3(0, 0, 150), Quaternion.Identity);
        ending.Play(Condition.PlayerKilled, onComplete: null);
        match.Run(0.4f);
        SimplePool.Spawn(MatchWorld.Enemy, new Vector3(0, 0, 10), Quaternion.Identity);
        Assert.Equal(2, match.Registry.enemies.Count);
        match.Run(2);
        Assert.Empty(match.Registry.enemies);
    }

    [Fact]
    public void Who_leaves_takes_his_arms_along()
    {
        using var match = new MatchWorld();
        var ending = new GameObject("Ending").Enter().Add<EndGameSequenceController>();
        SimplePool.Spawn(Armed, new Vector3(0, 0, 150), Quaternion.Identity);
        ending.Play(Condition.PlayerKilled, onComplete: null);
        match.Run(0.4f);
        Assert.Equal(2, match.Registry.enemies.Count);
        match.Run(2);
        Assert.Empty(match.Registry.enemies);
    }
}
