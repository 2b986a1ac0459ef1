using Vorax.Content.Boot;
using Vorax.Content;

namespace Vorax.Tests;

public class SecondCopyTests
{
    [Fact]
    public void A_second_copy_speaks_the_players_language_and_hands_over_its_link()
    {
        using var running = new World { Storage = new MemoryStorage() };
        GameContent.Register(running);
        LastingSystems.Ensure();
        GameSettingsManager.language = LocalizationManager.Language.German;
        PersistentData.Save();
        running.Frame(0.1f);

        Assert.Equal("Vorax läuft schon.", SecondCopy.Yield(running.Storage, new LaunchDetails()));
        SecondCopy.Yield(running.Storage, new LaunchDetails { destination = "Level_Level_1-2_Hard" });
        for (int i = 0; i < 20; i++)
            running.Frame(0.1f);
        Assert.Equal("Level_1-2", LevelSettings.activeLevelData?.levelName);
    }
}
