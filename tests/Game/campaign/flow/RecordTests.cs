using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;
using Difficulty = Vorax.LevelSettings.Difficulty;
using Mode = Vorax.Campaign.GameManager.GameMode;

namespace Vorax.Tests;

public sealed class RecordTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(Mode.Annihilation, Condition.LevelComplete, 5, true)]
    [InlineData(Mode.Timed, Condition.TimeOut, 120, true)]
    [InlineData(Mode.Timed, Condition.PlayerFell, 120, false)]
    [InlineData(Mode.Boss, Condition.PlayerKilled, 300, false)]
    [InlineData(Mode.Survival, Condition.PlayerKilled, 60, false)]
    [InlineData(Mode.Survival, Condition.PlayerKilled, 61, true)]
    [InlineData(Mode.Survival, Condition.PlayerFell, 61, false, true)]
    [InlineData(Mode.Endless, Condition.PlayerFell, 1, true)]
    [InlineData(Mode.Endless, Condition.Incomplete, 900, false)]
    [InlineData(Mode.Deathmatch, Condition.MultiplayerWins, 900, false)]
    public void What_counts_as_a_success(Mode mode, Condition ending, float seconds, bool succeeds, bool isAlone = false)
    {
        var record = RecordOf(mode, ending, seconds);
        record.isWithoutEnemies = isAlone;
        Assert.Equal(succeeds, record.succeeded);
    }

    private static GameSessionInfo RecordOf(Mode mode, Condition ending, float seconds, Difficulty difficulty = Difficulty.Normal, string level = "A") =>
        new()
        {
            levelData = new LevelData { gameMode = mode, levelName = level },
            gameCompleteState = ending,
            gameDuration = seconds,
            difficulty = difficulty,
        };

    [Theory]
    [InlineData(Mode.Survival, 59, false)]
    [InlineData(Mode.Survival, 61, true)]
    [InlineData(Mode.Annihilation, 300, false)]
    public void Whoever_pauses_reads_whether_he_has_won_already(Mode mode, float seconds, bool hasWon)
    {
        var panel = world.Create("Objectives").Add<LevelObjectivesMenuController>();
        var told = new List<bool>();
        panel.onPassed.Add(told.Add);
        panel.SetObjectiveInfo(RecordOf(mode, Condition.LevelComplete, seconds));
        Assert.Equal([hasWon], told);
    }

    [Fact]
    public void Bombs_and_the_fire_between_enemies_count_as_the_players_kills()
    {
        var record = new GameSessionInfo();
        record.killReports.Add(new(typeof(GrapplePlayer), typeof(GrappleEnemy), DamageTypes.Projectile, 1));
        record.killReports.Add(new(null, typeof(GrappleEnemy), DamageTypes.Grenade, 1));
        record.killReports.Add(new(null, typeof(GrappleEnemy), DamageTypes.Falling, 1));
        record.killReports.Add(new(typeof(GrappleEnemy), typeof(GrappleEnemy), DamageTypes.Grenade, 1));
        record.killReports.Add(new(typeof(GrappleEnemy), typeof(GrappleEnemy), DamageTypes.KillSphere, 1));
        Assert.Equal(3, record.kills);
    }

    [Fact]
    public void Whoever_has_parts_is_one_kill_however_many_they_are()
    {
        var record = new GameSessionInfo();
        foreach (var struck in new[] { typeof(SnakeSegment), typeof(SnakeSegment), typeof(Weakpoint), typeof(LaserBossLimb), typeof(FactoryBossGun), typeof(SnakeEnemy) })
            record.killReports.Add(new(typeof(GrapplePlayer), struck, DamageTypes.Projectile, 1));
        Assert.Equal((1, 5), (record.kills, record.brokenParts));
    }

    [Fact]
    public void The_third_failure_in_a_row_brings_an_easier_offer()
    {
        var offers = new List<Difficulty?>();
        for (int i = 0; i < 6; i++)
            offers.Add(Offer(RecordOf(Mode.Timed, Condition.PlayerFell, 10, Difficulty.Hard)));
        Assert.Equal([null, null, Difficulty.Normal, null, null, Difficulty.Normal], offers);
        Assert.Null(Offer(RecordOf(Mode.Timed, Condition.PlayerFell, 10, Difficulty.Hard, level: "B")));
        Assert.Null(Offer(RecordOf(Mode.Timed, Condition.TimeOut, 10, Difficulty.Hard)));
        Assert.Null(Offer(RecordOf(Mode.Timed, Condition.PlayerFell, 10, Difficulty.Easy)));
        Assert.Null(Offer(RecordOf(Mode.Timed, Condition.PlayerFell, 10, Difficulty.Easy)));
    }

    [Theory]
    [InlineData(4.9f, 0, true)]
    [InlineData(5, 0, false)]
    [InlineData(0, 1, false)]
    public void Whom_nothing_hurts_is_offered_more(float damage, int falls, bool isOffered)
    {
        LevelManager.Instance.adventureLevels.levelList = [new LevelData { levelName = "First" }];
        var easy = RecordOf(Mode.Timed, Condition.TimeOut, 10, Difficulty.Easy);
        easy.falls = falls;
        easy.damageReports.Add(new(null, typeof(GrapplePlayer), DamageTypes.Projectile, damage, 1));
        easy.damageReports.Add(new(null, typeof(GrappleEnemy), DamageTypes.Projectile, 50, 1));
        Assert.Equal(isOffered ? Difficulty.Normal : null, Offer(easy));
    }

    private static Difficulty? Offer(GameSessionInfo record) =>
        LevelReviewSequenceController.RecommendNewDifficultySetting(record, out _, out var recommended) ? recommended : null;
}
