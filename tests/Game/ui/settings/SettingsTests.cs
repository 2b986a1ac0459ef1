namespace Vorax.Tests;

/// <summary>One choice may change what other controls have to show.</summary>
public class SettingsTests : IDisposable
{
    private readonly MenuStand stand = new();
    private readonly GameSettingsController settings;

    public SettingsTests()
    {
        stand.Player.state = GrapplePlayer.PlayerState.Play;
        stand.Pause.Pause();
        stand.RunSeconds(0.7f);
        stand.Pause.ShowSettings();
        stand.RunSeconds(1.5f);
        settings = (GameSettingsController)stand.Pause.fullscreenController!.settingsController;
    }

    public void Dispose() => stand.Dispose();

    [Fact]
    public void A_key_taken_from_another_action_shows_there_too()
    {
        KeyOf(PlayerAction.HookLeft).button.Interact();
        stand.Run(2);
        stand.Press(Control.E);
        Assert.Equal(("E", "Q"), (KeyOf(PlayerAction.HookLeft).keyText.Text, KeyOf(PlayerAction.HookRight).keyText.Text));
    }

    // Whoever has no gamepad can press nothing else there, and the menu waits for it.
    [Theory]
    [InlineData(InputDevice.Gamepad, Control.Escape)]
    [InlineData(InputDevice.KeyboardAndMouse, Control.PadStart)]
    public void The_other_device_can_leave_the_key_for_a_pause_as_it_is(InputDevice device, Control refusal)
    {
        var key = settings.bindingControls.Single(control => control.action == PlayerAction.Pause && control.device == device);
        key.button.Interact();
        stand.Run(2);
        stand.Press(refusal);
        Assert.False(key.isListening);
    }

    [Fact]
    public void A_language_brings_its_subtitles_and_its_words_for_keys()
    {
        GameSettingsManager.storySubtitles = false;
        ControlOf("settings_story_subtitles").Show();
        ControlOf("settings_language").group!.buttons[(int)LocalizationManager.Language.German].Interact();
        Assert.True(ControlOf("settings_story_subtitles").toggle!.toggled);
        Assert.Equal("Leertaste", KeyOf(PlayerAction.Pull).keyText.Text);
    }

    [Fact]
    public void The_switch_for_the_full_screen_follows_its_key()
    {
        var isFull = ControlOf("settings_full_screen").toggle!;
        bool before = isFull.toggled;
        stand.World.Drawing.Mode.IsFullScreen = !before;
        Assert.Equal(!before, isFull.toggled);
    }

    // Nothing stands beside it; the choices below begin farther to the right.
    [Fact]
    public void Whoever_pushes_a_switch_to_the_right_chooses_nothing_on_another_line()
    {
        int tone = GameSettingsManager.skinTone;
        for (int i = 0; i < 5; i++)
            stand.Press(Control.PadRight);
        Assert.Equal((ControlOf("settings_hud").toggle, tone), (stand.World.Shared<UIElements>().hovered, GameSettingsManager.skinTone));
    }

    // The last choices of the lines above begin farther to the right than its middle.
    [Fact]
    public void Whoever_pushes_the_reset_of_his_progress_to_the_right_stays_there()
    {
        var elements = stand.World.Shared<UIElements>();
        var reset = elements.All.OfType<UIButton>().Single(static button => button.Object.Name == "settings_reset");
        reset.SetFocused(true);
        stand.Press(Control.PadRight);
        stand.Press(Control.PadRight);
        Assert.Equal(reset, elements.hovered);
    }

    // On the last page the button that turns them closes under his finger.
    [Fact]
    public void Whoever_turns_pages_to_the_end_and_presses_on_stays_there()
    {
        settings.navigationTogglesButtonGroup.SetToggled((int)GameSettingsController.Section.Controls);
        settings.nextPageButton.SetFocused(true);
        int pages = settings.PagesOf(GameSettingsController.Section.Controls).Count;
        for (int i = 0; i < pages + 2; i++)
            stand.Press(Control.PadSouth);
        Assert.Equal((GameSettingsController.Section.Controls, pages - 1), (settings.currentSection, settings.pageIndex));
        stand.Press(Control.PadLeft);
        Assert.Equal(settings.previousPageButton, stand.World.Shared<UIElements>().hovered);
    }

    // What is gone cannot be played on.
    [Fact]
    public void After_a_reset_the_key_that_steps_back_begins_anew_too()
    {
        bool hasBegun = false;
        stand.World.Scenes.Loaded += scene => hasBegun |= scene == SplashManager.BootScene;
        LevelSettings.difficulty = LevelSettings.Difficulty.Hard;
        settings.AskForReset();
        settings.ResetProgress();
        stand.Press(Control.Escape);
        stand.RunSeconds(1.5f);
        Assert.Equal((true, LevelSettings.Difficulty.Normal), (hasBegun, LevelSettings.difficulty));
    }

    private SettingControl ControlOf(string textId) => settings.settingControls.Single(control => control.setting.textId == textId);

    private BindingControl KeyOf(PlayerAction action) =>
        settings.bindingControls.Single(control => control.action == action && control.device == InputDevice.KeyboardAndMouse);
}
