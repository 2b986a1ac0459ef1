using Vorax.Content.Match;

namespace Vorax.Tests;

public sealed class StartPopupTests : IDisposable
{
    private readonly MenuStand stand = new();
    private readonly LevelStartPopup popup;

    public StartPopupTests()
    {
        popup = StartPopup.Template.Build().Get<LevelStartPopup>()!;
        popup.pauseMenuController = stand.Pause;
        popup.Object.Enter();
        popup.ShowPopup(new LevelData { levelDisplayName = "level_name_1_1" });
        stand.Run(2);
    }

    public void Dispose() => stand.Dispose();

    [Fact]
    public void An_open_popup_speaks_the_language_that_was_just_chosen()
    {
        Assert.Equal("First light", popup.titleText!.Text);
        LocalizationManager.Instance!.SetLanguage(LocalizationManager.Language.German);
        Assert.Equal("Erstes Licht", popup.titleText.Text);
    }

    [Fact]
    public void Escape_begins_no_match_but_a_pause_and_brings_the_popup_back()
    {
        stand.Press(Control.Escape);
        stand.RunSeconds(0.7f);
        Assert.Equal((true, false), (stand.Pause.isPaused, popup.isVisible));
        stand.Press(Control.Escape);
        stand.RunSeconds(0.7f);
        Assert.Equal((false, true), (stand.Pause.isPaused, popup.isVisible));
        Assert.Equal((GrapplePlayer.PlayerState.Menu, 1), (stand.Player.state, stand.World.Clock.Scale));
    }

    [Theory]
    [InlineData(Control.Q, false)]
    [InlineData(Control.E, false)]
    [InlineData(Control.W, true)]
    public void The_first_hook_closes_it(Control key, bool staysOpen)
    {
        stand.Desk.Report(key, true);
        stand.Run(2);
        Assert.Equal(staysOpen, popup.isVisible);
    }
}
