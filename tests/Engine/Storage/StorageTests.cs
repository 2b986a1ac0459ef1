using Vorax.Engine;
using Xunit;

namespace Vorax.Tests.Hosting;

public sealed class StorageTests : IDisposable
{
    private const string Name = "Progress.json";

    private readonly FolderStorage storage = new(Directory.CreateTempSubdirectory("vorax").FullName);

    public void Dispose() => Directory.Delete(storage.Folder, recursive: true);

    private enum Zone
    {
        First,
        Second = 7,
    }

    private sealed class Inner
    {
        public float volume = 100;
        public bool loud = true;
    }

    private sealed class Progress
    {
        public ulong experience;
        public Zone zone;
        public Inner settings = new();
        public List<string> owned = ["a", "b"];
        private long score = 3;

        public string Title { get; set; } = "none";

        public long Score() => score;

        public void SetScore(long to) => score = to;
    }

    private static Progress Fresh() => new();

    [Fact]
    public void A_record_comes_back_whole()
    {
        var record = new Progress { experience = ulong.MaxValue, zone = Zone.Second, Title = "Größe \"7\"\n" };
        record.SetScore(long.MinValue);
        record.settings.loud = false;
        record.owned = [];
        storage.Save(Name, record);
        string text = storage.Read(Name)!;
        Assert.Contains("\"zone\": 7", text);
        Assert.True(text.IndexOf("experience") < text.IndexOf("zone") && text.IndexOf("zone") < text.IndexOf("settings"));

        var back = storage.Load(Name, Fresh)!;
        Assert.Equal((record.experience, record.zone, record.Title), (back.experience, back.zone, back.Title));
        Assert.Equal(long.MinValue, back.Score());
        Assert.False(back.settings.loud);
        Assert.Empty(back.owned);
    }

    [Fact]
    public void What_a_file_lacks_or_garbles_keeps_its_default()
    {
        storage.Write(Name, """{ "settings": { "loud": false, "volume": 1e99 }, "zone": "seven", "experience": -1, "owned": ["c"], "other": 1 }""");
        var back = storage.Load(Name, Fresh)!;
        Assert.Equal((100f, false), (back.settings.volume, back.settings.loud));
        Assert.Equal((Zone.First, 0ul), (back.zone, back.experience));
        Assert.Equal(["c"], back.owned);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"experience\": 2")]
    [InlineData("[1]")]
    public void A_damaged_file_gives_way_to_its_copy(string damage)
    {
        Assert.Null(storage.Load(Name, Fresh));
        storage.Save(Name, new Progress { experience = 2 });
        File.WriteAllText(Path.Combine(storage.Folder, Name), damage);
        Assert.Equal(2ul, storage.Load(Name, Fresh)!.experience);

        // Each damaged file stays for whoever may want to mend it.
        storage.Save(Name, new Progress { experience = 3 });
        File.WriteAllText(Path.Combine(storage.Folder, Name), damage);
        Assert.Equal(3ul, storage.Load(Name, Fresh)!.experience);
        Assert.Equal(2, Directory.GetFiles(storage.Folder, "*damaged*").Length);
    }

    [Fact]
    public void Two_copies_of_a_program_do_not_share_a_folder()
    {
        using (storage.Claim("game"))
        {
            Assert.Throws<AlreadyRunning>(() => storage.Claim("game"));
            storage.Claim("server").Dispose();
        }
        storage.Claim("game").Dispose();
        Assert.Empty(Directory.GetFiles(storage.Folder));
    }

    [Fact]
    public void A_name_leads_nowhere_else() =>
        Assert.Throws<ArgumentException>(() => storage.Write("../Progress.json", "{}"));
}
