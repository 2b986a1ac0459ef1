namespace Vorax.Tests;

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
    [InlineData(0, 0, 60, 50)]     // squarely
    [InlineData(1.5f, 0, 100, 90)] // at its side
    [InlineData(0, -2, 100, 90)]   // from below
    [InlineData(0, 0, 5, 0)]
    public void Whoever_glances_off_an_enemy_gets_past_it_a_little_slower(float x, float y, float speed, float expected)
    {
        var after = Ramming.GlanceOff(new Vector3(0, 0, speed), new Vector3(x, y, -3), Vector3.Zero);
        Assert.Equal(expected, after.Length(), 3);
        Assert.True(after.Z >= 0);
        Assert.True(Vector3.Dot(after, new Vector3(x, y, -3)) > -0.5f * speed);
    }
}
