using System.Numerics;
using Xunit;

namespace Vorax.Tests.Swing;

/// <summary>Rules that both games' players follow.</summary>
public class RigRuleTests
{
    [Theory]
    [InlineData(LevelSettings.Difficulty.Normal, 1.9f, 15)]
    [InlineData(LevelSettings.Difficulty.Easy, 1.9f, 7)]
    [InlineData(LevelSettings.Difficulty.Easy, 2, 0)]
    public void Quick_kills_light_a_streak(LevelSettings.Difficulty difficulty, float gap, int expected)
    {
        var streak = new KillStreak();
        streak.SetDifficulty(difficulty);
        int lit = Enumerable.Range(1, 20).FirstOrDefault(kill => streak.Add(100 + kill * (double)gap));
        Assert.Equal(expected, lit);
    }

    [Fact]
    public void A_streak_lasts_four_seconds_and_two_beyond_the_last_kill()
    {
        var streak = new KillStreak();
        streak.Add(100);
        streak.Begin(100);
        Assert.Equal(3, streak.RemainingTime(101), 3);
        streak.Add(103.5);
        Assert.Equal(1.5f, streak.RemainingTime(104), 3);
        streak.Reset();
        Assert.True(streak.RemainingTime(104) < 0);
    }

    [Theory]
    [InlineData(60, 50)]
    [InlineData(80, 70)]
    [InlineData(5, 0)]
    public void Who_bounces_off_an_enemy_comes_back_slower(float speed, float expected)
    {
        var bounced = Ramming.Bounce(new Vector3(0, 0, speed), Vector3.Zero, new Vector3(0, 0, 3));
        Assert.Equal(-expected, bounced.Z, 3);
    }
}
