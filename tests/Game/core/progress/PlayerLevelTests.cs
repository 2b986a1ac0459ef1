namespace Vorax.Tests;

public class PlayerLevelTests
{
    [Theory]
    [InlineData(0, 1, 2000, 0, 2, 1)]
    [InlineData(1999, 1, 0, 1999, 1, 0)]
    [InlineData(0, 1, 5000, 3000, 2, 1)]
    [InlineData(0, 1, 5500, 0, 3, 2)]
    [InlineData(0, 0, 1, 1, 1, 1)]
    [InlineData(19000, 22, 41500, 500, 25, 3)]
    [InlineData(0, 30, 20_000_000_000_000, 0, 1_000_000_030, 1_000_000_000)]
    [InlineData(90_000, 5, 10, 10, 6, 1)]
    public void Experience_carries_over_into_the_next_levels(ulong xp, ulong level, ulong added, ulong xpAfter, ulong levelAfter, int levelUps)
    {
        var player = new PlayerLevel(xp, level);
        Assert.Equal(levelUps, player.AddXP(added));
        Assert.Equal(new PlayerLevel(xpAfter, levelAfter), player);
    }

    [Theory]
    [InlineData(100, 3, 5600)]
    [InlineData(7, 23, 278_007)]
    [InlineData(7, 25, 318_007)]
    [InlineData(0, ulong.MaxValue, ulong.MaxValue)]
    public void All_experience_is_summed_up_at_once(ulong xp, ulong level, ulong total) =>
        Assert.Equal(total, new PlayerLevel(xp, level).totalXP);
}
