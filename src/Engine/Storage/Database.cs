using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Vorax.Engine;

/// <summary>
/// Tables in one file. All work is done by a thread of its own, so nobody waits for the disk; each answer is a task. A file
/// that is damaged is set aside, and the tables begin anew.
/// </summary>
public sealed class Database : IDisposable
{
    private const int MostJobs = 1000;
    private const int SecondsForLock = 3;
    private const int MillisecondsBetweenTries = 250;
    private static readonly TimeSpan TimeToEnd = TimeSpan.FromSeconds(5);

    private static readonly TimeSpan TimeToGiveUp = TimeToEnd + TimeSpan.FromSeconds(1);

    private readonly string? path;
    private readonly string schema;
    private readonly Storage? keepsRefused;
    private readonly SealedTables? home;
    private readonly BlockingCollection<Action> jobs = new(MostJobs);
    private readonly List<Action> untold = [];
    private readonly Stopwatch sinceEnd = new();
    private Thread? worker;
    private SqliteConnection? connection;
    private int storedChanges;
    private bool isRefused;

    /// <param name="path">Null keeps everything in memory and answers within the call, so that every run is the same.</param>
    /// <param name="schema">Run whenever the file is opened: it must do no harm where the tables are already there.</param>
    public Database(string? path, string schema) => (this.path, this.schema) = (path, schema);

    private Database(Storage storage, string name, string schema) : this(PathBeside(storage, name), schema)
    {
        keepsRefused = storage;
        home = path is not null ? new SealedTables(path) : null;
    }

    /// <summary>True: a damaged file stays where it is, and every question fails until somebody has looked after it.</summary>
    public bool LeavesDamage { get; set; }

    /// <summary>Neither the file nor its copy could be read: the tables began anew. Known once something was answered.</summary>
    public bool IsLost => home is { IsLost: true };

    /// <summary>A database beside the player's records; where those are forgotten, or have no folder, it is too.</summary>
    public static Database Beside(Storage storage, string name, string schema) => new(PathBeside(storage, name), schema);

    /// <summary>
    /// Small tables that nobody may lose, beside the player's records. They are in memory, and every change writes them anew, with a
    /// checksum and a copy. Whoever changes something is answered once that is done. A disk that refuses is asked again and again.
    /// </summary>
    public static Database KeptTwice(Storage storage, string name, string schema) => new(storage, name, schema);

    private static string? PathBeside(Storage storage, string name) =>
        storage is FolderStorage folder && Directory.Exists(folder.Folder) ? Path.Combine(folder.Folder, name) : null;

    /// <summary>Does something with the tables, in the order of the calls. What goes wrong is in the task.</summary>
    public Task<T> Ask<T>(Func<SqliteConnection, T> work)
    {
        var answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        if (jobs.IsAddingCompleted || !jobs.TryAdd(Answer))
            answer.SetException(new IOException($"{path} does not keep up."));
        StartWorker();
        if (path is null)
            Task.WaitAny(answer.Task);
        return answer.Task;

        void Answer()
        {
            try
            {
                int before = Changes;
                var result = Do(work);
                if (home is not null && Changes != before)
                    untold.Add(() => answer.SetResult(result));
                else
                    answer.SetResult(result);
            }
            catch (Exception fault)
            {
                answer.SetException(fault);
            }
        }
    }

    /// <summary>Finishes what was asked for. What the disk does not take, the storage keeps for <see cref="Storage.WriteRefused"/>.</summary>
    public void Dispose()
    {
        sinceEnd.Start();
        jobs.CompleteAdding();
        worker?.Join(TimeToGiveUp);
    }

    // The first questions may come from several threads at once.
    private void StartWorker()
    {
        if (worker is not null)
            return;
        lock (jobs)
        {
            if (worker is not null)
                return;
            var begun = new Thread(Work) { Name = "Database", IsBackground = true };
            begun.Start();
            worker = begun;
        }
    }

    private void Work()
    {
        while (!jobs.IsCompleted || (!IsStored && sinceEnd.Elapsed < TimeToEnd))
        {
            if (jobs.TryTake(out var job, IsStored ? Timeout.Infinite : MillisecondsBetweenTries))
                job();
            else if (!IsStored && jobs.IsCompleted)
                Thread.Sleep(MillisecondsBetweenTries);
            if (!IsStored)
                Store();
        }
        if (!IsStored)
            LeaveToStorage(PagesOf(connection!));
        Close();
    }

    private T Do<T>(Func<SqliteConnection, T> work)
    {
        try
        {
            return work(Open());
        }
        catch (SqliteException fault) when (path is not null && home is null && !LeavesDamage && IsDamage(fault))
        {
            Log.Error($"{path} is damaged and begins anew: {fault.Message}");
            Close();
            WholeFile.MoveAside(path);
            return work(Open());
        }
    }

    /// <summary>Whether the file itself is to blame, and not who else uses it or a disk that is full.</summary>
    public static bool IsDamage(SqliteException fault)
    {
        const int corrupt = 11;
        const int noDatabase = 26;
        return fault.SqliteErrorCode is corrupt or noDatabase;
    }

    private SqliteConnection Open()
    {
        if (connection is not null)
            return connection;
        byte[]? pages = home is null ? null : LoadPatiently(home);
        var options = new SqliteConnectionStringBuilder
        {
            DataSource = home is null && path is not null ? path : ":memory:",
            DefaultTimeout = SecondsForLock,
            Pooling = false,
        };
        var opened = new SqliteConnection(options.ToString());
        try
        {
            opened.Open();
            if (pages is not null)
                Fill(opened, pages);
            using var command = opened.CreateCommand();
            command.CommandText = schema;
            command.ExecuteNonQuery();
        }
        catch
        {
            opened.Dispose();
            throw;
        }
        connection = opened;
        storedChanges = Changes;
        return opened;
    }

    private void Close()
    {
        connection?.Dispose();
        connection = null;
    }

    // A backup or a virus scanner may hold the files for a while. What was asked meanwhile waits its turn.
    private byte[]? LoadPatiently(SealedTables from)
    {
        while (true)
        {
            try
            {
                return from.Load();
            }
            catch (IOException fault) when (sinceEnd.Elapsed < TimeToEnd)
            {
                TellRefusal(fault);
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    private static void Fill(SqliteConnection empty, byte[] pages)
    {
        nint copy = raw.sqlite3_malloc64(pages.Length);
        Marshal.Copy(pages, 0, copy, pages.Length);
        const int flags = raw.SQLITE_DESERIALIZE_FREEONCLOSE | raw.SQLITE_DESERIALIZE_RESIZEABLE;
        SqliteException.ThrowExceptionForRC(raw.sqlite3_deserialize(empty.Handle, "main", copy, pages.Length, pages.Length, flags), empty.Handle);
    }

    private int Changes => connection is null ? 0 : raw.sqlite3_total_changes(connection.Handle);

    private bool IsStored => home is null || connection is null || (home.IsSettled && Changes == storedChanges);

    private void Store()
    {
        try
        {
            home!.Save(PagesOf(connection!));
        }
        catch (IOException fault)
        {
            TellRefusal(fault);
            return;
        }
        isRefused = false;
        storedChanges = Changes;
        foreach (var tell in untold)
            tell();
        untold.Clear();
    }

    private void LeaveToStorage(byte[] pages) => keepsRefused!.AddRefused(Path.GetFileName(path!), () => home!.Save(pages));

    private static byte[] PagesOf(SqliteConnection tables)
    {
        nint copy = raw.sqlite3_serialize(tables.Handle, "main", out long size, 0);
        byte[] pages = new byte[size];
        Marshal.Copy(copy, pages, 0, pages.Length);
        raw.sqlite3_free(copy);
        return pages;
    }

    private void TellRefusal(Exception fault)
    {
        if (!isRefused)
            Log.Warning($"{path} has to wait: {fault.Message}");
        isRefused = true;
    }
}
