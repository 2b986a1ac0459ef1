using Vorax.Content;
using Vorax.Services.Boards;

namespace Vorax.Tests;

public sealed class PossibleScoreTests
{
    [Theory]
    [InlineData(21_000_000, 600, 261, true)]
    [InlineData(0, 20, 1, true)]
    [InlineData(-1, 300, 150, false)]
    [InlineData(2_000_000, 0, 150, false)]
    [InlineData(2_000_000, float.NaN, 150, false)]
    [InlineData(2_000_000, 300, 1_000_000, false)]
    [InlineData(1_000_000_000_000, 300, 150, false)]
    public void Only_what_is_made_up_is_refused(long score, float seconds, int shards, bool isPossible) =>
        Assert.Equal(isPossible, Allows(level: null, score, seconds, shards));

    /// <summary>The best that scripted players flew, each with three times the shards.</summary>
    [Theory]
    [InlineData(GameManager.GameMode.Annihilation, 1_830_000, 133, 276)]
    [InlineData(GameManager.GameMode.Survival, 21_314_732, 582, 783)]
    public void A_run_may_earn_nine_times_what_the_best_earned_in_its_length_but_not_eleven(GameManager.GameMode mode, long best, float seconds, int shards)
    {
        var level = new LevelData { gameMode = mode };
        Assert.True(Allows(level, 9 * best, seconds, shards));
        Assert.False(Allows(level, 11 * best, seconds, shards));
    }

    /// <summary>However long somebody says that he has flown.</summary>
    [Theory]
    [InlineData(GameManager.GameMode.Timed, false)]
    [InlineData(GameManager.GameMode.Annihilation, false)]
    [InlineData(GameManager.GameMode.Survival, true)]
    public void Only_levels_that_never_end_pay_for_hours(GameManager.GameMode mode, bool isPossible) =>
        Assert.Equal(isPossible, Allows(new LevelData { gameMode = mode }, 200_000_000, seconds: 24 * 3600, shards: 600));

    [Fact]
    public void Whoever_beats_a_boss_in_no_time_has_his_points()
    {
        using var world = new World();
        using var turn = world.Enter();
        GameContent.Register(world);
        var bosses = LevelManager.Instance.adventureLevels.levelList.FindAll(static level => level.gameMode == GameManager.GameMode.Boss);
        Assert.NotEmpty(bosses);
        Assert.All(bosses, static level => Assert.True(Allows(level, 2 * level.GetBossPoints(0), seconds: 1, shards: 1), level.levelName));
    }

    private static bool Allows(LevelData? level, long score, float seconds, int shards) =>
        PossibleScore.Allows(level, score, LeaderboardExtraData.Serialize(new LeaderboardExtraData { gameDuration = seconds, shards = shards }));
}
