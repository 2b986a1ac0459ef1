using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Vorax.Engine;

/// <summary>
/// Tables in one file. All work is done by a thread of its own, so nobody waits for the disk; each answer is a task. A file
/// that is damaged is set aside, and the tables begin anew.
/// </summary>
public sealed class Database : IDisposable
{
    private const int MostJobs = 1000;
    private const int SecondsForLock = 3;
    private const int SecondsForEnd = 5;

    private readonly string? path;
    private readonly string schema;
    private readonly BlockingCollection<Action> jobs = new(MostJobs);
    private Thread? worker;
    private SqliteConnection? connection;

    /// <param name="path">Null keeps everything in memory and answers within the call, so that every run is the same.</param>
    /// <param name="schema">Run whenever the file is opened: it must do no harm where the tables are already there.</param>
    public Database(string? path, string schema) => (this.path, this.schema) = (path, schema);

    /// <summary>A database beside the player's records; where those are forgotten, or have no folder, it is too.</summary>
    public static Database Beside(Storage storage, string name, string schema) =>
        new(storage is FolderStorage folder && Directory.Exists(folder.Folder) ? Path.Combine(folder.Folder, name) : null, schema);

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
                answer.SetResult(Do(work));
            }
            catch (Exception fault)
            {
                answer.SetException(fault);
            }
        }
    }

    /// <summary>Finishes what was asked for, if the disk lets it.</summary>
    public void Dispose()
    {
        jobs.CompleteAdding();
        worker?.Join(TimeSpan.FromSeconds(SecondsForEnd));
    }

    private void StartWorker()
    {
        if (worker is not null)
            return;
        worker = new Thread(Work) { Name = "Database", IsBackground = true };
        worker.Start();
    }

    private void Work()
    {
        foreach (var job in jobs.GetConsumingEnumerable())
            job();
        Close();
    }

    private T Do<T>(Func<SqliteConnection, T> work)
    {
        try
        {
            return work(Open());
        }
        catch (SqliteException fault) when (path is not null && IsDamage(fault))
        {
            Log.Error($"{path} is damaged and begins anew: {fault.Message}");
            Close();
            FolderStorage.MoveAside(path);
            return work(Open());
        }
    }

    private static bool IsDamage(SqliteException fault)
    {
        const int corrupt = 11;
        const int noDatabase = 26;
        return fault.SqliteErrorCode is corrupt or noDatabase;
    }

    private SqliteConnection Open()
    {
        if (connection is not null)
            return connection;
        var options = new SqliteConnectionStringBuilder
        {
            DataSource = path ?? ":memory:",
            DefaultTimeout = SecondsForLock,
            Pooling = false,
        };
        var opened = new SqliteConnection(options.ToString());
        try
        {
            opened.Open();
            using var command = opened.CreateCommand();
            command.CommandText = schema;
            command.ExecuteNonQuery();
        }
        catch
        {
            opened.Dispose();
            throw;
        }
        return connection = opened;
    }

    private void Close()
    {
        connection?.Dispose();
        connection = null;
    }
}
