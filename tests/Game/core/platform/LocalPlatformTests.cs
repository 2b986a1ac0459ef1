namespace Vorax.Tests.Game;

public sealed class LocalPlatformTests : IDisposable
{
    private readonly FolderStorage folder = new(Directory.CreateTempSubdirectory("vorax").FullName);

    private string File => Path.Combine(folder.Folder, LocalPlatform.FileName);

    public void Dispose() => Directory.Delete(folder.Folder, recursive: true);

    private LocalPlatform Open(int player, ulong goal = 3) =>
        new(folder, (ulong)player, $"Pilot {player}", new() { ["Kills"] = goal });

    [Fact]
    public async Task Each_player_has_his_best_run_on_a_board()
    {
        for (int player = 1; player <= 30; player++)
        {
            using var platform = Open(player);
            Assert.True(await platform.WriteEntry("A", player * 10, [(byte)player]));
            Assert.False(await platform.WriteEntry("A", player * 10 - 5, []));
        }
        using var viewer = Open(player: 20);
        var around = await viewer.GetEntries("A", 10, friendsOnly: false, centred: true);
        Assert.Equal(30ul, around.TotalCount);
        Assert.Equal(Enumerable.Range(6, 10), around.Entries.Select(static entry => entry.Rank));
        var own = around.Entries.Single(static entry => entry.UserID == 20);
        Assert.Equal((11, 200L, "Pilot 20", (byte)20), (own.Rank, own.Score, own.UserName, own.ExtraData[0]));
        Assert.Equal(300, (await viewer.GetEntries("A", 10, friendsOnly: true, centred: false)).Entries[0].Score);
        Assert.Empty((await viewer.GetEntries("B", 10, friendsOnly: false, centred: true)).Entries);
    }

    [Fact]
    public async Task Equal_scores_stand_in_the_order_in_which_they_were_reached()
    {
        foreach (int player in new[] { 3, 1, 2 })
        {
            using var platform = Open(player);
            await platform.WriteEntry("A", 100, []);
        }
        using var last = Open(player: 2);
        Assert.Equal([3ul, 1, 2], (await last.GetEntries("A", 2, false, false)).Entries.Concat((await last.GetEntries("A", 1, false, true)).Entries).Select(static entry => entry.UserID));
    }

    [Fact]
    public async Task Counts_survive_a_restart_and_unlock_once()
    {
        using (var first = Open(player: 1))
        {
            await first.GetAllAchievements();
            await first.AddCount("Kills", 2);
            Assert.False((await first.GetAchievement("Kills")).IsUnlocked);
        }
        using (var second = Open(player: 1))
        {
            Assert.Equal(2ul, (await second.GetAllAchievements()).Single().Count);
            await second.AddCount("Kills", 1);
            Assert.True((await second.GetAchievement("Kills")).IsUnlocked);
        }
        using var other = Open(player: 2);
        Assert.Empty(await other.GetAllAchievements());
    }

    [Fact]
    public void Each_name_is_a_player_who_comes_back()
    {
        using var world = new World { Storage = folder };
        var platform = world.Create("Platform").Add<PlatformManager>();
        ulong first = platform.loggedInUserID;
        string name = platform.loggedInUserName;
        platform.LogIn("KIM");
        ulong kim = platform.loggedInUserID;
        platform.LogIn(name);
        Assert.Equal(first, platform.loggedInUserID);
        platform.LogIn("KIM");
        Assert.Equal((kim, "KIM"), (platform.loggedInUserID, platform.loggedInUserName));
        Assert.NotEqual(first, kim);
    }

    [Fact]
    public async Task A_damaged_file_is_set_aside_and_play_goes_on()
    {
        System.IO.File.WriteAllText(File, "This is no database at all, yet long enough to be read as one." + new string('x', 4096));
        using var platform = Open(player: 1);
        Assert.True(await platform.WriteEntry("A", 1, []));
        Assert.True(System.IO.File.Exists(File + ".damaged"));
    }

    [Fact]
    public async Task A_place_that_cannot_be_used_answers_with_an_error()
    {
        Directory.CreateDirectory(File);
        using var platform = Open(player: 1);
        await Assert.ThrowsAnyAsync<Exception>(async () => await platform.WriteEntry("A", 1, []));
    }
}
