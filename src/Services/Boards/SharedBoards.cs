using System.Net;
using Microsoft.Data.Sqlite;
using SQLitePCL;
using Vorax.Engine;
using Vorax.Multiplayer;

namespace Vorax.Services.Boards;

/// <summary>The boards that all players share, on a disk of their own.</summary>
internal sealed class SharedBoards : IDisposable
{
    public const string FileName = "SharedBoards.db";

    // While one writes, the others read on.
    public const string Schema = "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;" + BoardTables.Schema + """
        CREATE TABLE IF NOT EXISTS runs (run TEXT PRIMARY KEY, day INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS weeks (board TEXT PRIMARY KEY, name TEXT NOT NULL) WITHOUT ROWID;
        """;

    private const int WritesPerMinute = 30;
    private const int MostEntries = 100;
    private const int MostReaders = 3;
    private const int LongestRunNumber = 40;
    private const int LongestName = 32;
    private const int LongestExtraData = 600;

    /// <summary>So long a run that comes again is known.</summary>
    private const int DaysToRemember = 90;

    /// <summary>However often somebody asks whether it is ready.</summary>
    private const int MillisecondsBetweenTries = 1000;

    /// <summary>Bytes that must be free when the boards are opened, for the files that writer and readers share.</summary>
    private const long LeastRoom = 1 << 20;

    private static readonly TimeSpan LongestWrite = TimeSpan.FromSeconds(5);

    private readonly KnownBoards known;
    private readonly Database tables;
    private readonly Database[] readers;
    private readonly MinuteLimit<IPAddress> limit = new(WritesPerMinute);
    private readonly Lock asking = new();
    private readonly Lock opening = new();
    private readonly Storage storage;

    /// <summary>On a disk that was full at the start: it shares no files, and all read through it until there is room.</summary>
    private Database? lone;

    private uint nextReader;
    private long triedAt = -MillisecondsBetweenTries;
    private bool isStoring = true;

    public SharedBoards(BoardSettings settings, Storage storage)
    {
        this.storage = storage;
        known = new KnownBoards(settings.configuration);
        tables = Open(Schema);
        readers = [.. Enumerable.Range(0, MostReaders).Select(_ => Open("PRAGMA query_only = ON"))];
        try
        {
            if (IsFull(storage))
                ReadAlone();
            else
                tables.Ask(Prepare).GetAwaiter().GetResult();
        }
        catch (SqliteException fault)
        {
            throw Explain(fault, storage);
        }
    }

    /// <summary>Whether a run would be stored now. The only way to know is to store something.</summary>
    public bool IsReady
    {
        get
        {
            lock (asking)
            {
                if (Environment.TickCount64 - triedAt >= MillisecondsBetweenTries)
                {
                    Try(Store(static open => BoardTables.Run(open, $"PRAGMA user_version = {Environment.TickCount}"))).Wait();
                    triedAt = Environment.TickCount64;
                }
                return isStoring;
            }
        }
    }

    /// <summary>One sentence for whoever runs the boards.</summary>
    public static StartFailure Explain(SqliteException fault, Storage storage) => new(
        Database.IsDamage(fault) ? $"{FileName} cannot be used, for it is damaged: the command restore puts a copy in its place."
        : IsFull(storage) ? $"{FileName} cannot be used, for its disk is full."
        : $"{FileName} cannot be used: {fault.Message}", fault);

    public void Serve(WebApplication app)
    {
        app.MapGet("/configuration", () => Results.Text(known.Now.Document, "application/json"));
        app.MapGet("/boards/{board}", Read);
        app.MapPost("/runs", Take);
    }

    public void Dispose()
    {
        lone?.Dispose();
        foreach (var reader in readers)
            reader.Dispose();
        tables.Dispose();
        known.Dispose();
    }

    private async Task<IResult> Read(string board, int count, ulong? player)
    {
        if (count is < 1 or > MostEntries)
            return Results.BadRequest();
        Task<LeaderboardPage> page;
        lock (opening)
        {
            var reader = lone ?? readers[nextReader++ % readers.Length];
            page = reader.Ask(open => BoardTables.Read(open, board, count, player));
        }
        return Results.Ok(await page);
    }

    private async Task<IResult> Take(SignedRun run, HttpContext context)
    {
        if (!limit.Take(Callers.Of(context)))
            return Results.StatusCode((int)HttpStatusCode.TooManyRequests);
        byte[] extraData = new byte[LongestExtraData];
        bool makesSense = run.run.Length is > 0 and <= LongestRunNumber && run.name.Length is > 0 and <= LongestName && !run.name.Any(char.IsControl)
            && Convert.TryFromBase64String(run.extraData, extraData, out int length) && PossibleScore.Allows(known.FindLevel(run.board), run.score, extraData = extraData[..length]);
        if (!makesSense)
            return Results.BadRequest();
        if (run.FindPlayer() is not { } player)
            return Results.Unauthorized();
        var week = known.Now;
        var writing = Store(open => Write(open, run, player, extraData, week));
        if (!await Try(writing))
            return Results.StatusCode((int)HttpStatusCode.ServiceUnavailable);
        return writing.Result is { } isBest ? Results.Ok(new { isBest }) : Results.NotFound();
    }

    private Task<T> Store<T>(Func<SqliteConnection, T> work)
    {
        lock (opening)
        {
            if (lone is not null && IsFull(storage))
                return Task.FromException<T>(new IOException("The disk is full."));
            lone?.Dispose();
            lone = null;
            return tables.Ask(work);
        }
    }

    /// <summary>A disk that refuses fills no log: it is told once, and once more when it takes something again.</summary>
    /// <returns>Whether it was stored.</returns>
    private async Task<bool> Try(Task writing)
    {
        string? refusal = null;
        try
        {
            await writing.WaitAsync(LongestWrite);
        }
        catch (Exception fault) when (fault is SqliteException or IOException or TimeoutException)
        {
            refusal = fault.Message;
        }
        bool stores = refusal is null;
        if (Interlocked.Exchange(ref isStoring, stores) != stores)
            Log.Write(stores ? LogLevel.Info : LogLevel.Error, stores ? "Runs are stored again." : $"Runs cannot be stored: {refusal}", about: null);
        return stores;
    }

    /// <returns>Whether it is the player's best on that board; none where there is no such board.</returns>
    private bool? Write(SqliteConnection open, SignedRun run, ulong player, byte[] extraData, KnownBoards.Week week)
    {
        using var writing = open.BeginTransaction();
        Remember(open, week);
        if (known.FindLevel(run.board) is null && !IsOfWeek(open, run.board, week))
            return null;
        // It may come again because the answer was lost.
        bool isNew = BoardTables.Run(open, "INSERT OR IGNORE INTO runs (run, day) VALUES ($run, $day)", ("$run", $"{player}:{run.run}"), ("$day", Today)) > 0;
        bool isBest = isNew && BoardTables.Write(open, run.board, player, StrangeText.CleanName(run.name), run.score, extraData);
        writing.Commit();
        return isBest;
    }

    private static long Today => DateTimeOffset.UtcNow.ToUnixTimeSeconds() / (24 * 3600);

    private static bool IsFull(Storage storage) => new DriveInfo(((FolderStorage)storage).Folder).AvailableFreeSpace < LeastRoom;

    // What all players have reached is not to begin anew without anybody's word.
    private Database Open(string schema)
    {
        var opened = Database.Beside(storage, FileName, schema);
        opened.LeavesDamage = true;
        return opened;
    }

    private void ReadAlone()
    {
        Log.Error("The disk is full: the boards can be read, and take runs once there is room.");
        isStoring = false;
        var file = new FileInfo(Path.Combine(((FolderStorage)storage).Folder, FileName));
        bool hasBegun = file is { Exists: true, Length: > 0 };
        lone = hasBegun ? Open("PRAGMA locking_mode = EXCLUSIVE") : new Database(path: null, Schema);
        lone.Ask(CheckWhole).GetAwaiter().GetResult();
    }

    private static bool CheckWhole(SqliteConnection open) =>
        BoardTables.IsWhole(open) ? true : throw new SqliteException("It is damaged.", raw.SQLITE_CORRUPT);

    private bool Prepare(SqliteConnection open)
    {
        CheckWhole(open);
        Remember(open, known.Now);
        BoardTables.Run(open, "DELETE FROM runs WHERE day < $day", ("$day", Today - DaysToRemember));
        return true;
    }

    // Players of an older version go on with their own board until the week is over.
    private static void Remember(SqliteConnection open, KnownBoards.Week week)
    {
        BoardTables.Run(open, "INSERT OR IGNORE INTO weeks (board, name) VALUES ($this, $name), ($last, $lastName)",
            ("$this", week.Board), ("$name", week.Name), ("$last", week.LastBoard), ("$lastName", week.LastName));
    }

    private static bool IsOfWeek(SqliteConnection open, string board, KnownBoards.Week week) => BoardTables.Number(
        open, "SELECT count(*) FROM weeks WHERE board = $board AND name IN ($name, $lastName)",
        ("$board", board), ("$name", week.Name), ("$lastName", week.LastName)) > 0;
}
