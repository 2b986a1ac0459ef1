using System.Diagnostics;
using System.Net;
using System.Net.Http.Json;
using System.Runtime.Versioning;
using System.Security.Cryptography;
using System.Text.Json;
using Vorax.Scenarios.Cluster;

namespace Vorax.Tests;

/// <summary>The boards that all share, as players and their operator have them.</summary>
public sealed class BoardsTests : IDisposable
{
    private const string Board = "Level_1-1_Normal";

    // The service sees its folder on a small disk of its own, full until the file of that name is gone from the real folder.
    private const string Filling = "filling";
    private const string OnFullDisk = $"""
        #!/bin/sh
        cd "$2" && touch {Filling} && exec unshare --map-root-user --mount sh -c '
        mount -t tmpfs -o size=8m tmpfs "$2" && cp -r . "$2" && cat /dev/zero 2>/dev/null >"$2/{Filling}"
        (while [ -e {Filling} ]; do sleep 0.1; done; rm "$2/{Filling}") &
        exec dotnet "$0" "$@"' "PROGRAM" "$@"
        """;

    private readonly string folder = Directory.CreateTempSubdirectory("vorax-boards-").FullName;
    private readonly ECDsa ann = ECDsa.Create(ECCurve.NamedCurves.nistP256);
    private readonly ECDsa bob = ECDsa.Create(ECCurve.NamedCurves.nistP256);
    private BoardsBeside boards;

    public BoardsTests() => boards = new BoardsBeside(folder);

    public void Dispose()
    {
        boards.Dispose();
        ann.Dispose();
        bob.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_run_counts_once_and_outlives_the_service()
    {
        var run = Sign(ann, "ANN", 5000);
        Assert.Equal((HttpStatusCode.OK, true), await Send(run));
        Assert.Equal((HttpStatusCode.OK, false), await Send(run));
        Assert.Equal((HttpStatusCode.OK, true), await Send(Sign(bob, "ANN", 6000)));
        Assert.Equal((HttpStatusCode.OK, false), await Send(Sign(ann, "ANN", 4000)));
        boards.Kill();
        boards.Dispose();
        boards = new BoardsBeside(folder);
        var page = await ReadPage();
        Assert.Equal([(6000L, IdOf(bob)), (5000L, IdOf(ann))], page.Entries.Select(static entry => (entry.Score, entry.UserID)));
        Assert.Equal(2ul, page.TotalCount);

        // It stays away, though the game may send the run once more.
        using (var remove = new RunningProgram("VoraxServices", folder, $"remove {Board} {IdOf(ann)}"))
            Assert.Equal(0, remove.WaitForExit());
        await Send(run);
        Assert.Equal(IdOf(bob), Assert.Single((await ReadPage()).Entries).UserID);
    }

    [Fact]
    public async Task Nobody_writes_what_he_did_not_sign_or_cannot_have_reached()
    {
        var stolen = Sign(ann, "ANN", 5000);
        stolen.score = 6000;
        Assert.Equal(HttpStatusCode.Unauthorized, (await Send(stolen)).Status);
        var worn = Sign(ann, "ANN", 5000);
        worn.key = Convert.ToBase64String(bob.ExportSubjectPublicKeyInfo());
        Assert.Equal(HttpStatusCode.Unauthorized, (await Send(worn)).Status);
        Assert.Equal(HttpStatusCode.BadRequest, (await Send(Sign(ann, "ANN", long.MaxValue))).Status);
        Assert.Equal(HttpStatusCode.BadRequest, (await Send(Sign(ann, "ANN\n", 1))).Status);
        Assert.Equal(HttpStatusCode.BadRequest, (await Send(Sign(ann, new string('A', 100), 1))).Status);
        Assert.Equal(HttpStatusCode.BadRequest, (await Send(new SignedRun { run = "x", name = null!, extraData = "" })).Status);
        Assert.Equal(HttpStatusCode.NotFound, (await Send(Sign(ann, "ANN", 1, "Level_9-9_Normal"))).Status);
        Assert.Empty((await ReadPage()).Entries);
    }

    [Fact]
    public async Task A_name_is_never_an_order_to_those_who_read_it()
    {
        await Send(Sign(ann, "<size=900%>ANN\u202E", 5000));
        Assert.Equal("(size=900%)ANN?", Assert.Single((await ReadPage()).Entries).UserName);
    }

    [Fact]
    public async Task While_nothing_can_be_stored_it_is_not_ready_and_says_so_once()
    {
        using (var other = Database.Beside(new FolderStorage(folder), "SharedBoards.db", ""))
        {
            await other.Ask(static open => BoardTables.Run(open, "BEGIN IMMEDIATE"));
            for (int i = 0; i < 2; i++)
                Assert.Equal(HttpStatusCode.ServiceUnavailable, (await Send(Sign(ann, "ANN", 5000))).Status);
            Assert.Equal(HttpStatusCode.ServiceUnavailable, await AskWhetherReady());
            Assert.Empty((await ReadPage()).Entries);
            // Players still read them.
            using var platform = new SharedPlatform(new LocalPlatform(new MemoryStorage(), 1, "ANN", []), boards.Client.BaseAddress!, 1, "ANN", "");
            Assert.True(await WebRequests.IsThere(platform.probeAddress));
        }
        await Task.Delay(1000, TestContext.Current.CancellationToken);
        Assert.Equal(HttpStatusCode.OK, await AskWhetherReady());
        Assert.Equal((HttpStatusCode.OK, true), await Send(Sign(ann, "ANN", 5000)));
        Assert.Equal(3, boards.Said.Split("Runs ").Length);
        Assert.DoesNotContain("   at ", boards.Said);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [SupportedOSPlatform("linux")]
    public async Task On_a_full_disk_boards_start_to_be_read_and_take_runs_once_there_is_room(bool haveCrashed)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && MayMount(), "Nobody may mount a disk here.");
        await Send(Sign(ann, "ANN", 5000));
        if (haveCrashed)
            boards.Kill();
        else
            boards.End();
        string program = Path.Combine(folder, "on-full-disk");
        File.WriteAllText(program, OnFullDisk.Replace("PROGRAM", Path.Combine(AppContext.BaseDirectory, "VoraxServices.dll")));
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        boards.Dispose();
        boards = new BoardsBeside(folder, program: program);
        Assert.Equal(HttpStatusCode.ServiceUnavailable, (await Send(Sign(bob, "BOB", 6000))).Status);
        Assert.Equal(HttpStatusCode.ServiceUnavailable, await AskWhetherReady());
        Assert.Equal(IdOf(ann), Assert.Single((await ReadPage()).Entries).UserID);
        Assert.Equal(2, boards.Said.Split("The disk is full").Length);

        File.Delete(Path.Combine(folder, Filling));
        for (var patience = Stopwatch.StartNew(); await AskWhetherReady() != HttpStatusCode.OK; await Task.Delay(100, TestContext.Current.CancellationToken))
            Assert.True(patience.Elapsed < TimeSpan.FromSeconds(20));
        Assert.Equal((HttpStatusCode.OK, true), await Send(Sign(bob, "BOB", 6000)));
        Assert.Equal([IdOf(bob), IdOf(ann)], (await ReadPage()).Entries.Select(static entry => entry.UserID));
    }

    [Fact]
    public async Task One_command_takes_off_all_that_is_too_high()
    {
        foreach (var (player, score) in ((ECDsa, long)[])[(ann, 5000), (bob, 90_000)])
            await Send(Sign(player, "ANN", score));
        using (var remove = new RunningProgram("VoraxServices", folder, $"remove {Board} --above 5000"))
            Assert.Equal(0, remove.WaitForExit());
        Assert.Equal(IdOf(ann), Assert.Single((await ReadPage()).Entries).UserID);
    }

    [Fact]
    public async Task The_week_has_its_board_and_one_address_writes_thirty_times_a_minute()
    {
        var week = await boards.Client.GetFromJsonAsync<JsonElement>("/configuration", TestContext.Current.CancellationToken);
        Assert.True(week.GetProperty("Weekly Level End Date").GetDateTime() > DateTime.UtcNow);
        string board = BoardsBeside.NameOfWeek(week.GetProperty("Weekly Level").GetRawText());
        var answers = new List<HttpStatusCode>();
        for (int i = 0; i < 31; i++)
            answers.Add((await Send(Sign(ann, "ANN", i, board))).Status);
        Assert.Equal(Enumerable.Repeat(HttpStatusCode.OK, 30).Append(HttpStatusCode.TooManyRequests), answers);
    }

    [Fact]
    public void Damaged_boards_stay_for_somebody_to_look_after_them()
    {
        boards.Kill();
        string file = Path.Combine(folder, "SharedBoards.db");
        foreach (string beside in Directory.GetFiles(folder, "SharedBoards.db-*"))
            File.Delete(beside);
        File.WriteAllText(file, "This is no database at all, yet long enough to be read as one." + new string('x', 4096));
        using var service = new RunningProgram("VoraxServices", folder, $"--settings {Path.Combine(folder, "settings.json")}");
        Assert.Equal(1, service.WaitForExit());
        Assert.Contains("SharedBoards.db cannot be used", service.Said);
        using (var remove = new RunningProgram("VoraxServices", folder, $"remove {Board} 1"))
            Assert.Equal(1, remove.WaitForExit());
        Assert.StartsWith("This is no database", File.ReadAllText(file));
    }

    [Theory]
    [InlineData("backup copy.db", "--data names the folder")]
    [InlineData("remove Level_1-1_Normal 1", "--data names the folder")]
    [InlineData("restore settings.json", "settings.json cannot be used")]
    public void Commands_make_no_boards_of_nothing(string command, string names)
    {
        string other = Directory.CreateDirectory(Path.Combine(folder, "other")).FullName;
        using var run = new RunningProgram("VoraxServices", other, command.Replace("settings.json", Path.Combine(folder, "settings.json")));
        Assert.Equal(1, run.WaitForExit());
        Assert.Contains(names, run.Said);
        Assert.Empty(Directory.GetFiles(other, "*.db*"));
    }

    private static bool MayMount()
    {
        using var attempt = Process.Start("unshare", ["--map-root-user", "--mount", "true"]);
        attempt.WaitForExit();
        return attempt.ExitCode == 0;
    }

    private static ulong IdOf(ECDsa player) => PlayerKey.IdOf(player.ExportSubjectPublicKeyInfo());

    private static SignedRun Sign(ECDsa player, string name, long score, string board = Board)
    {
        byte[] extraData = LeaderboardExtraData.Serialize(new LeaderboardExtraData { gameDuration = 200, shards = 20 });
        var run = new SignedRun { run = $"{Guid.NewGuid()}", board = board, name = name, score = score, extraData = Convert.ToBase64String(extraData) };
        run.Sign(player);
        return run;
    }

    private async Task<(HttpStatusCode Status, bool IsBest)> Send(SignedRun run)
    {
        using var answer = await boards.Client.PostAsJsonAsync("/runs", run, BoardsBeside.Json);
        return (answer.StatusCode, answer.IsSuccessStatusCode && (await answer.Content.ReadFromJsonAsync<JsonElement>()).GetProperty("isBest").GetBoolean());
    }

    private async Task<HttpStatusCode> AskWhetherReady()
    {
        using var answer = await boards.Client.GetAsync("/ready", TestContext.Current.CancellationToken);
        return answer.StatusCode;
    }

    private async Task<LeaderboardPage> ReadPage() => (await boards.Client.GetFromJsonAsync<LeaderboardPage>($"/boards/{Board}?count=10", BoardsBeside.Json))!;
}
