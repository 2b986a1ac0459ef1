namespace Vorax.Tests;

public class HudElementTests : IDisposable
{
    private readonly World world = new();
    private readonly Words words = new();
    private readonly Words title = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void An_element_forgets_what_it_is_told_while_it_is_hidden()
    {
        var element = new GameObject("Text").Enter().Add<HUDText>();
        element.tmp = words;
        int changes = 0;
        element.OnHUDElementEnabled += _ => changes++;
        element.UpdateValue("too early");
        element.Enable();
        element.Enable();
        Assert.Equal(("", 1, true), (words.Text, changes, element.Object.ActiveSelf));
        element.UpdateValue("seen");
        Assert.Equal("seen", words.Text);
    }

    [Theory]
    [InlineData(125.7f, "02:05")]
    [InlineData(-3, "00:00")]
    [InlineData(6000, "100:00")]
    public void Time_reads_as_minutes_and_seconds(float seconds, string expected)
    {
        ITextElement display = new Words();
        HUDTimer.Write(display, seconds);
        Assert.Equal(expected, display.Text);
    }

    [Fact]
    public void A_new_countdown_takes_the_place_of_the_old_one()
    {
        var countdown = new GameObject("Countdown").Enter().Add<HUDTimeCountdown>();
        (countdown.tmpTitle, countdown.tmpSeconds) = (title, words);
        var ended = new List<string>();
        countdown.Enable();
        countdown.UpdateValue(new HUDTimeCountdown.CountdownData("old", 2, () => ended.Add("old")));
        Run(1.5f);
        Assert.Equal(("old", "1"), (title.Text, words.Text));
        countdown.UpdateValue(new HUDTimeCountdown.CountdownData("new", 3, () => ended.Add("new")));
        Run(2.9f);
        Assert.Empty(ended);
        Run(0.2f);
        Assert.Equal(["new"], ended);
        Assert.False(countdown.isEnabled);
    }

    [Fact]
    public void The_player_can_be_told_what_begins_and_when()
    {
        using var stand = new MenuStand();
        var hud = stand.Player.hudController!;
        hud.PlayCountdown("Storm", 3);
        stand.RunSeconds(1.5f);
        Assert.Equal(("Storm", "2"), (hud.countdown!.tmpTitle.Text, hud.countdown.tmpSeconds.Text));
        stand.RunSeconds(2);
        Assert.Equal(("", false), (hud.countdown.tmpSeconds.Text, hud.countdown.isEnabled));
    }

    private void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
            world.Frame(1 / 60f);
    }

    private sealed class Words : ITextElement
    {
        public string Text { get; set; } = "";
    }
}
