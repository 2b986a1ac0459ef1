using Vorax.Content;
using Vorax.Services.Boards;

namespace Vorax.Tests;

public sealed class PossibleScoreTests
{
    [Theory]
    [InlineData(2_000_000, 300, 150, true)]
    [InlineData(0, 20, 1, true)]
    [InlineData(-1, 300, 150, false)]
    [InlineData(2_000_000, 0, 150, false)]
    [InlineData(2_000_000, float.NaN, 150, false)]
    [InlineData(2_000_000, 300, 1_000_000, false)]
    [InlineData(1_000_000_000_000, 300, 150, false)]
    public void Only_what_is_made_up_is_refused(long score, float seconds, int shards, bool isPossible) =>
        Assert.Equal(isPossible, Allows(score, seconds, shards));

    [Fact]
    public void Whoever_beats_a_boss_in_no_time_has_his_points()
    {
        using var world = new World();
        using var turn = world.Enter();
        GameContent.Register(world);
        var bosses = LevelManager.Instance.adventureLevels.levelList.FindAll(static level => level.gameMode == GameManager.GameMode.Boss);
        Assert.NotEmpty(bosses);
        Assert.All(bosses, static level => Assert.True(Allows(2 * level.GetBossPoints(0), seconds: 1, shards: 1), level.levelName));
    }

    private static bool Allows(long score, float seconds, int shards) =>
        PossibleScore.Allows(score, LeaderboardExtraData.Serialize(new LeaderboardExtraData { gameDuration = seconds, shards = shards }));
}
