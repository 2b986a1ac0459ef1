using Vorax.Content;

namespace Vorax.Tests;

public class SettingsScreenTests
{
    // The screen for pauses comes up together with the texts.
    [Fact]
    public void In_a_pause_settings_explain_themselves_as_in_the_menu()
    {
        using var world = new World();
        GameContent.Register(world);
        world.Scenes.Load(GameContent.FirstScene);
        Run(1);
        var fullView = world.FindAny<GrapplePlayer>()!.pauseMenuController!.fullscreenController!;
        fullView.ShowSettings();
        Run(1);
        var settings = (GameSettingsController)fullView.settingsController;
        var phobia = settings.settingControls.Single(static control => control.setting.textId == "settings_phobia");
        Assert.Equal("Leaves out the sharks.", phobia.toggle!.hoverText.GetValue());

        void Run(float seconds)
        {
            for (int i = 0; i < seconds * 60; i++)
                world.Frame(1 / 60f);
        }
    }
}
