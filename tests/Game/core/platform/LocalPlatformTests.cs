namespace Vorax.Tests;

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
        platform.LogIn("ANN");
        Assert.Equal((first, "ANN"), (platform.loggedInUserID, platform.loggedInUserName));
        platform.LogIn("KIM");
        ulong kim = platform.loggedInUserID;
        platform.LogIn("ANN");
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

    [Theory]
    [InlineData("")]
    [InlineData(".copy")]
    public async Task One_damaged_file_of_the_two_costs_nothing(string damaged)
    {
        using (var platform = Open(player: 1))
        {
            await platform.WriteEntry("A", 7, [1]);
            await platform.Unlock("Kills");
        }
        byte[] whole = System.IO.File.ReadAllBytes(File + damaged);
        foreach (byte[] worn in (byte[][])[[], whole[..5000], Flip(whole, 20), Flip(whole, 60), Flip(whole, whole.Length - 9), [.. new byte[4096], .. whole[4096..]]])
        {
            System.IO.File.WriteAllBytes(File + damaged, worn);
            using var next = Open(player: 1);
            Assert.Equal(7, (await next.GetEntries("A", 1, false, false)).Entries.Single().Score);
            Assert.True((await next.GetAllAchievements()).Single().IsUnlocked);
            Assert.False(next.hasLostAll);
        }

        static byte[] Flip(byte[] whole, int at) => [.. whole[..at], (byte)(whole[at] ^ 4), .. whole[(at + 1)..]];
    }

    [Fact]
    public async Task Whoever_holds_the_files_for_a_while_delays_answers_and_loses_nothing()
    {
        using (var first = Open(player: 1))
            await first.WriteEntry("A", 7, []);
        using var platform = Open(player: 1);
        ValueTask<bool> entry, unlock;
        using (Hold(File))
        using (Hold(File + ".copy"))
        {
            (entry, unlock) = (platform.WriteEntry("A", 8, []), platform.Unlock("Kills"));
            Thread.Sleep(400);
            Assert.False(entry.IsCompleted || unlock.IsCompleted || (await platform.GetAchievement("Kills")).IsUnlocked);
        }
        Assert.True(await entry && await unlock && (await platform.GetAchievement("Kills")).IsUnlocked);

        static FileStream Hold(string path) => new(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
    }

    [Fact]
    public async Task A_lost_profile_is_found_again_by_what_it_has_earned()
    {
        using (var pilot = Open(player: 5))
            await pilot.Unlock("Kills");
        using var world = new World { Storage = folder };
        var platform = world.Create("Platform").Add<PlatformManager>();
        Assert.Equal("Pilot 5", platform.loggedInUserName);
        Assert.True((await platform.services.GetAllAchievements()).Single().IsUnlocked);
    }
}
