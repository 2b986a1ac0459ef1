namespace Vorax.Tests;

public class PlatformTests
{
    [Fact]
    public void A_player_stays_the_same_from_start_to_start()
    {
        var disk = new MemoryStorage();
        ulong id;
        string name;
        using (var world = new World { Storage = disk })
        {
            var first = world.Create("Platform").Add<PlatformManager>();
            (id, name) = (first.loggedInUserID, first.loggedInUserName);
            Assert.NotEqual(0ul, id);
        }
        using (var world = new World { Storage = disk })
        {
            var again = world.Create("Platform").Add<PlatformManager>();
            Assert.Equal((id, name), (again.loggedInUserID, again.loggedInUserName));
        }
    }

    [Fact]
    public void A_link_leads_back_to_the_same_run()
    {
        using var world = new World();
        LevelSettings.mods.lowGravity = true;
        string name = PlatformManager.GetDestinationAPIName(
            PlatformManager.VoraxDestinations.Level, "Level_1-1", LevelSettings.Difficulty.Hard);
        Assert.Equal("Level_Level_1-1_Hard", name);
        string message = PlatformManager.GetDeeplinkMessageOverride(PlatformManager.VoraxDestinations.Level);
        Assert.StartsWith("{\"mods\":{\"noEnemies\":false,", message);
        var info = new PlatformManager.DestinationInfo();
        Records.Overlay(message, info);
        Assert.True(info.mods is { lowGravity: true, noEnemies: false });
        Assert.Equal("MainMenu", PlatformManager.GetDestinationAPIName(PlatformManager.VoraxDestinations.Tutorial, null, default));
    }

    [Fact]
    public void Whoever_forces_the_developer_is_heard()
    {
        using var world = new World();
        var platform = world.Create("Platform").Add<PlatformManager>();
        PlatformManager.developerUsernames.Add(platform.loggedInUserName);
        var told = new List<bool>();
        platform.OnIsLoggedInUserADeveloperChanged += told.Add;
        platform.forceLoggedInUserIsDeveloper = false;
        platform.forceLoggedInUserIsDeveloper = null;
        Assert.Equal([false, true], told);
    }
}
