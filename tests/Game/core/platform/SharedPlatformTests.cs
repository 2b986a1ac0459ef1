using System.Security.Cryptography;
using Vorax.Scenarios.Cluster;

namespace Vorax.Tests;

public sealed class SharedPlatformTests : IDisposable
{
    private const string Board = "Level_1-1_Normal";

    private readonly FolderStorage folder = new(Directory.CreateTempSubdirectory("vorax").FullName);

    public void Dispose() => Directory.Delete(folder.Folder, recursive: true);

    [Fact]
    public async Task A_run_counts_at_once_and_arrives_when_somebody_answers()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        ulong id = PlayerKey.IdOf(key.ExportSubjectPublicKeyInfo());
        byte[] extra = LeaderboardExtraData.Serialize(new LeaderboardExtraData { gameDuration = 100, shards = 5, waves = 7 });
        int port = FreePort.Find();
        using (var before = Open())
            Assert.True(await before.WriteEntry(Board, 300, extra));
        using var platform = Open();
        Assert.Equal(300, (await platform.GetEntries(Board, 10, friendsOnly: true, centred: true)).Entries.Single().Score);
        await Assert.ThrowsAnyAsync<Exception>(async () => await platform.GetEntries(Board, 10, friendsOnly: false, centred: true));

        using var boards = new BoardsBeside(Path.Combine(folder.Folder, "service"), port);
        Assert.False(await platform.WriteEntry(Board, 200, extra));
        var page = await platform.GetEntries(Board, 10, friendsOnly: false, centred: true);
        var own = page.Entries.Single();
        Assert.Equal((1, 300L, id, "ANN", 1ul), (own.Rank, own.Score, own.UserID, own.UserName, page.TotalCount));
        Assert.Equal(7, LeaderboardExtraData.Deserialize(own.ExtraData).waves);

        SharedPlatform Open() => new(
            new LocalPlatform(folder, id, "ANN", []), new Uri($"http://127.0.0.1:{port}"), id, "ANN", Convert.ToBase64String(key.ExportPkcs8PrivateKey()));
    }

    [Fact]
    public async Task Who_has_an_older_id_gets_a_new_one_for_shared_boards_and_takes_along_what_he_earned()
    {
        using (var earlier = new LocalPlatform(folder, 77, "KIM", []))
        {
            await earlier.WriteEntry(Board, 500, []);
            await earlier.Unlock("Kills");
        }
        folder.Write("Profile.json", """{ "id": 77, "name": "KIM", "reportId": 5 }""");
        folder.Write("Services.json", """{ "boards": "http://127.0.0.1:9" }""");
        ulong id = 0;
        for (int start = 0; start < 2; start++)
        {
            using var world = new World { Storage = folder };
            var platform = world.Create("Platform").Add<PlatformManager>();
            Assert.True(platform.loggedInUserID != 77 && (id == 0 || platform.loggedInUserID == id));
            id = platform.loggedInUserID;
            Assert.Equal((id, 500L), (await platform.services.GetEntries(Board, 10, friendsOnly: true, centred: true)).Entries.Select(static entry => (entry.UserID, entry.Score)).Single());
            Assert.True((await platform.services.GetAllAchievements()).Single().IsUnlocked);
        }
    }
}
