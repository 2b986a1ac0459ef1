using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Vorax.Tests;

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

    private struct Rank
    {
        public int level;
    }

    private sealed class Progress
    {
        public ulong experience;
        public Rank rank;
        public List<Inner> past = [];
        public Zone zone;
        public Inner settings = new();
        public List<string> owned = ["a", "b"];
        private long score = 3;

        public string Title { get; set; } = "none";

        public long Score() => score;

        public void SetScore(long to) => score = to;
    }

    private static Progress Fresh() => new();

    private string PathOf(string name) => Path.Combine(storage.Folder, name);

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
        File.WriteAllText(PathOf(Name), damage);
        Assert.Equal(2ul, storage.Load(Name, Fresh)!.experience);

        // Each damaged file stays for whoever may want to mend it.
        storage.Save(Name, new Progress { experience = 3 });
        File.WriteAllText(PathOf(Name), damage);
        Assert.Equal(3ul, storage.Load(Name, Fresh)!.experience);
        Assert.Equal(2, Directory.GetFiles(storage.Folder, "*damaged*").Length);
    }

    [Fact]
    public async Task What_a_full_disk_refused_is_written_once_there_is_room()
    {
        const string Boards = "Boards.db";
        storage.Save(Name, new Progress { experience = 1 });
        // As on a full disk nothing can be written beside the old files.
        string[] inTheWay = [.. new[] { Name, Name + ".copy", Boards, Boards + ".copy" }.Select(name => PathOf(name) + ".new")];
        foreach (string path in inTheWay)
            Directory.CreateDirectory(path);
        Assert.ThrowsAny<Exception>(() => storage.Save(Name, new Progress { experience = 2 }));
        using (var boards = Database.KeptTwice(storage, Boards, "CREATE TABLE IF NOT EXISTS Run (Points INTEGER)"))
            _ = boards.Ask(static tables => Execute(tables, "INSERT INTO Run VALUES (7)"));
        Assert.False(storage.WriteRefused());
        Assert.Equal(1ul, storage.Load(Name, Fresh)!.experience);

        foreach (string path in inTheWay)
            Directory.Delete(path);
        Assert.True(storage.WriteRefused());
        Assert.Equal(2ul, storage.Load(Name, Fresh)!.experience);
        using var again = Database.KeptTwice(storage, Boards, "CREATE TABLE IF NOT EXISTS Run (Points INTEGER)");
        Assert.Equal(7L, await again.Ask(static tables => Execute(tables, "SELECT Points FROM Run")));

        static object? Execute(SqliteConnection tables, string words)
        {
            using var command = tables.CreateCommand();
            command.CommandText = words;
            return command.ExecuteScalar();
        }
    }

    [Fact]
    public void One_changed_bit_anywhere_sends_a_file_to_its_copy()
    {
        storage.Save(Name, new Progress { experience = 7, owned = ["ä"] });
        byte[] whole = File.ReadAllBytes(PathOf(Name));
        string expected = Records.ToJson(storage.Load(Name, Fresh)!);
        for (int bit = 0; bit < whole.Length * 8; bit++)
        {
            byte[] changed = [.. whole];
            changed[bit / 8] ^= (byte)(1 << bit % 8);
            File.WriteAllBytes(PathOf(Name), changed);
            Assert.Equal(expected, Records.ToJson(storage.Load(Name, Fresh)!));
            Assert.False(File.Exists(PathOf(Name)));
            File.Delete(PathOf(Name) + ".damaged");
        }
    }

    [Fact]
    public void Without_its_checksum_a_file_counts_as_it_stands()
    {
        storage.Save(Name, new Progress { experience = 7 });
        string[] lines = storage.Read(Name)!.Replace("7", "8").Split('\n');
        storage.Write(Name, string.Join("\r\n", lines.Where(static line => !line.Contains("checksum"))));
        Assert.Equal(8ul, storage.Load(Name, Fresh)!.experience);
    }

    [Fact]
    public void What_could_not_be_read_is_never_written_over()
    {
        File.WriteAllText(PathOf(Name), "{ one");
        File.WriteAllText(PathOf(Name + ".copy"), "{ two");
        Assert.Null(storage.Load(Name, Fresh));
        storage.Save(Name, Fresh());
        Assert.Equal("{ one", File.ReadAllText(PathOf(Name + ".damaged")));
        Assert.Equal("{ two", File.ReadAllText(PathOf(Name + ".copy.damaged")));
    }

    [Fact]
    public void Another_record_under_this_name_gives_way_to_the_copy()
    {
        storage.Save(Name, new Progress { experience = 7 });
        storage.Save("Settings.json", new Inner());
        File.Copy(PathOf("Settings.json"), PathOf(Name), overwrite: true);
        Assert.Equal(7ul, storage.Load(Name, Fresh)!.experience);
        Assert.Null(storage.TakeLoss());
    }

    [Fact]
    public void A_record_that_is_lost_with_its_copy_is_told_once()
    {
        Assert.Null(storage.Load(Name, Fresh));
        Assert.Null(storage.TakeLoss());
        storage.Save(Name, Fresh());
        File.WriteAllText(PathOf(Name), "{ one");
        File.WriteAllText(PathOf(Name + ".copy"), "{ two");
        Assert.Null(storage.Load(Name, Fresh));
        Assert.Equal(Name, storage.TakeLoss());
        Assert.Null(storage.TakeLoss());
    }

    [Fact]
    public void Whoever_saves_in_the_background_waits_for_no_disk_and_the_latest_record_stays()
    {
        var disk = new SlowDisk();
        for (ulong i = 1; i <= 100; i++)
            disk.SaveInBackground(Name, new Progress { experience = i });
        Assert.Empty(disk.Written);
        disk.IsReady.Set();
        disk.Save(Name, new Progress { experience = 101 });
        Assert.Contains("\"experience\": 101", disk.Written[^1]);
        // Nobody waits at the end for what is out of date.
        Assert.InRange(disk.Written.Count, 1, 2);

        storage.SaveInBackground(Name, new Progress { experience = 5 });
        Assert.Equal(5ul, storage.Load(Name, Fresh)!.experience);
    }

    [Fact]
    public void What_is_refused_in_the_background_is_known_when_the_program_ends()
    {
        string inTheWay = PathOf(Name) + ".new";
        Directory.CreateDirectory(inTheWay);
        storage.SaveInBackground(Name, new Progress { experience = 2 });
        Assert.False(storage.WriteRefused());
        Assert.True(storage.TakeRefusal());
        Directory.Delete(inTheWay);
        Assert.True(storage.WriteRefused());
        Assert.Equal(2ul, storage.Load(Name, Fresh)!.experience);
    }

    private sealed class SlowDisk : Storage
    {
        public readonly ManualResetEventSlim IsReady = new();
        public readonly List<string> Written = [];

        public override void Write(string name, string text)
        {
            IsReady.Wait();
            Written.Add(text);
        }

        public override string? Read(string name) => null;

        public override void Delete(string name) { }

        protected override void SetAside(string name) { }
    }

    [Fact]
    public async Task Whoever_holds_a_record_for_a_moment_only_delays_it()
    {
        storage.Save(Name, new Progress { experience = 7 });
        File.Delete(PathOf(Name + ".copy"));
        var holder = new FileStream(PathOf(Name), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        var reading = Task.Run(() => storage.Load(Name, Fresh)!.experience);
        Thread.Sleep(200);
        holder.Dispose();
        Assert.Equal(7ul, await reading);
    }

    [Fact]
    public void What_a_newer_version_wrote_survives_a_save_by_this_one()
    {
        storage.Write(Name, """
            {
              "experience": 5, "rank": { "level": 3, "prestige": 4 }, "zone": 12, "medals": [ { "of": "gold" } ],
              "settings": { "volume": 20, "loud": "whisper", "bass": 1.5 }, "past": [ { "volume": 1, "echo": true }, { "volume": 2 } ]
            }
            """);
        var record = storage.Load(Name, Fresh)!;
        Assert.Equal((Zone.First, 3, true), (record.zone, record.rank.level, record.settings.loud));
        (record.experience, record.rank.level) = (6, 9);
        record.past.RemoveAt(1);
        record.past.Insert(0, new Inner());
        storage.Save(Name, record);
        using var json = JsonDocument.Parse(storage.Read(Name)!);
        var root = json.RootElement;
        Assert.Equal("6", root.GetProperty("experience").GetRawText());
        Assert.Equal("gold", root.GetProperty("medals")[0].GetProperty("of").GetString());
        Assert.Equal((9, 4), (root.GetProperty("rank").GetProperty("level").GetInt32(), root.GetProperty("rank").GetProperty("prestige").GetInt32()));
        Assert.Equal(12, root.GetProperty("zone").GetInt32());
        Assert.Equal(("whisper", "1.5"), (root.GetProperty("settings").GetProperty("loud").GetString(), root.GetProperty("settings").GetProperty("bass").GetRawText()));
        Assert.False(root.GetProperty("past")[0].TryGetProperty("echo", out _));
        Assert.True(root.GetProperty("past")[1].GetProperty("echo").GetBoolean());

        record.zone = Zone.Second;
        storage.Save(Name, record);
        Assert.Equal(Zone.Second, storage.Load(Name, Fresh)!.zone);
    }

    [Fact]
    public void Two_copies_of_a_program_do_not_share_a_folder()
    {
        using (storage.Claim("game"))
        {
            Assert.Throws<AlreadyRunning>(() => storage.Claim("game"));
            storage.Claim("server")!.Dispose();
        }
        storage.Claim("game")!.Dispose();
        // A program that was killed leaves its mark behind, and nobody holds it.
        File.WriteAllText(PathOf("game.lock"), "");
        storage.Claim("game")!.Dispose();
        Assert.Empty(Directory.GetFiles(storage.Folder));
    }

    [Fact]
    public void A_name_leads_nowhere_else() =>
        Assert.Throws<ArgumentException>(() => storage.Write("../Progress.json", "{}"));
}
