using Vorax.Content.Menus;
using Vorax.Content;

namespace Vorax.Tests;

public class MainMenuTests : IDisposable
{
    private readonly World world = new();

    public MainMenuTests() => GameContent.Register(world);

    public void Dispose() => world.Dispose();

    private static List<LevelData> Levels => LevelManager.Instance.adventureLevels.levelList;

    private static GameSoloMenuController Solo => MainMenuManager.Instance!.gameSoloMenuController!;

    private void Open()
    {
        world.Scenes.Load(MainMenu.Scene);
        Run(0.5f);
    }

    private void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
            world.Frame(1 / 60f);
    }

    private static void Pass(int levels)
    {
        foreach (var level in Levels.Take(levels))
            PersistentData.data.SetLevelProgress(new() { levelName = level.levelName, pass = true }, save: false);
    }

    [Fact]
    public void A_new_player_finds_the_first_level_chosen_and_the_others_closed_with_a_reason()
    {
        Open();
        MainMenuManager.Instance!.SetGameSolo();
        Run(0.6f);
        Assert.Equal(Levels[0], Solo.GetActiveLevelButton()!.levelData);
        var all = Solo.zoneLevelButtons.SelectMany(static zone => zone).ToList();
        Assert.All(all, entry => Assert.Equal(entry.levelData == Levels[0], entry.button.isEnabled && !entry.button.locked));
        Assert.All(all.Where(static entry => entry.button.locked), static entry => Assert.NotEqual("", entry.button.hoverText.GetValue()));
        Assert.Equal([true, false, false, false, false], Solo.zoneTabToggles.ConvertAll(static tab => tab.isEnabled));
    }

    [Fact]
    public void Whoever_comes_back_from_a_level_finds_the_next_one_chosen()
    {
        MainMenuManager.lastSelectedMenu = MainMenuManager.MenuType.GameSolo;
        Pass(1);
        Open();
        Assert.True(Solo.isVisible);
        Assert.Equal(Levels[1], Solo.GetActiveLevelButton()!.levelData);
        Assert.False(MainMenuManager.Instance!.mainMenuController!.isVisible);
    }

    [Fact]
    public void After_the_last_level_the_one_played_last_is_chosen()
    {
        MainMenuManager.lastSelectedMenu = MainMenuManager.MenuType.GameSolo;
        Pass(Levels.Count);
        GameSettingsManager.lastSelectedLevel = Levels[1].levelName;
        Open();
        Assert.Equal(Levels[1], Solo.GetActiveLevelButton()!.levelData);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_keys_of_abilities_are_shown_once_they_are_earned(bool isEarned)
    {
        Open();
        UnlockManager.Instance!.zipUnlock!.isUnlocked = isEarned;
        var settings = MainMenuManager.Instance!.gameSettingsController!;
        var keys = settings.bindingControls.Where(static key => key.action == PlayerAction.Zip).ToList();
        settings.PagesOf(GameSettingsController.Section.Controls).ForEach(static page => page.SetVisible(true));
        Assert.NotEmpty(keys);
        Assert.All(keys, key => Assert.Equal(isEarned, key.button.isVisible));
    }

    [Fact]
    public void Whoever_steps_back_with_a_gamepad_goes_on_from_where_he_left()
    {
        var desk = new Devices();
        world.Actions.source = new DeviceActions(desk);
        Open();
        Control[] toSettingsAndBack = [Control.PadRight, Control.PadRight, Control.PadSouth, Control.PadEast];
        foreach (var control in toSettingsAndBack)
        {
            desk.Report(control, true);
            Run(0.1f);
            desk.Report(control, false);
            Run(0.6f);
        }
        Assert.Equal("menu_settings", world.Shared<UIElements>().hovered?.Object.Name);
    }

    // The key of the booster is the one that chooses.
    [Fact]
    public void Whoever_is_thrown_out_while_he_fights_reads_why_before_he_flies_on()
    {
        var desk = new Devices();
        world.Actions.source = new DeviceActions(desk);
        MainMenuManager.lastSelectedMenu = MainMenuManager.MenuType.GameSolo;
        VisitEnd.Remember(DisconnectReason.TimedOut);
        world.Scenes.Load(MainMenu.Scene);
        for (int i = 0; i < 4; i++)
            Press();
        Assert.Equal("online_lost", world.Shared<UIElements>().topLayer?.Object.Name);
        Run(0.5f);
        Press();
        Assert.Null(world.Shared<UIElements>().topLayer);

        void Press()
        {
            desk.Report(Control.PadSouth, true);
            Run(0.1f);
            desk.Report(Control.PadSouth, false);
            Run(0.1f);
        }
    }

    // Volumes go up in steps; a stored one between two steps shows as the higher one and stays what it is.
    [Fact]
    public void Looking_at_the_settings_changes_none()
    {
        GameSettingsManager.musicVolume = 40;
        Open();
        MainMenuManager.Instance!.SetSettings();
        Run(0.8f);
        var settings = MainMenuManager.Instance.gameSettingsController!;
        var music = settings.settingControls.Find(static control => control.setting.textId == "settings_music")!;
        Assert.Equal(3, music.group!.buttons.FindIndex(static button => button.toggled));
        Assert.Equal(40, GameSettingsManager.musicVolume);
        Assert.Equal((GameSettingsController.Section.Gameplay, 0), (settings.currentSection, settings.pageIndex));

        // Chosen again while it is shown it goes and comes back.
        MainMenuManager.Instance.SetSettings();
        Run(1);
        Assert.True(settings.Object.Active && settings.isVisible);
    }

    [Theory]
    [InlineData(LocalizationManager.Language.French, true)]
    [InlineData(LocalizationManager.Language.English, false)]
    public void Whoever_chooses_another_language_reads_along(LocalizationManager.Language language, bool subtitles)
    {
        GameSettingsManager.language = LocalizationManager.Language.German;
        GameSettingsManager.storySubtitles = GameSettingsManager.gameplaySubtitles = false;
        SettingsList.language.write((int)language);
        Assert.Equal((language, subtitles, subtitles), (GameSettingsManager.language, GameSettingsManager.storySubtitles, GameSettingsManager.gameplaySubtitles));
    }
}
