namespace Vorax.Tests;

public sealed class FloatToTimeStringEventUtilityTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(3725, "02:05")]
    [InlineData(59.5f, "00:59")]
    public void Seconds_show_as_minutes_of_the_hour(float seconds, string expected)
    {
        string shown = "";
        var clock = world.Create("Clock").Add<FloatToTimeStringEventUtility>();
        clock.onValueSet.Add(text => shown = text);
        clock.SetValue(seconds);
        Assert.Equal(expected, shown);
    }
}
