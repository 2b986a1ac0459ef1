using System.Globalization;
using Microsoft.Data.Sqlite;
using Vorax.Engine;

namespace Vorax.Services.Boards;

/// <summary>What whoever runs the boards does by hand, whether the service runs meanwhile or not.</summary>
internal static class Operator
{
    /// <summary>In place of a file: what the terminal passes on.</summary>
    private const string Pipe = "-";

    /// <summary>Behind the name of a file: a copy that may not be whole yet.</summary>
    private const string Unfinished = ".copy";

    // It waits for whoever writes just then.
    private const string Patience = "PRAGMA busy_timeout = 10000";

    /// <summary>Takes off all entries with more points than that.</summary>
    public static void RemoveAbove(Storage storage, string board, string score)
    {
        if (!long.TryParse(score, CultureInfo.InvariantCulture, out long most))
            throw new BadOption($"The option --above needs a number of points, not \"{score}\".");
        int count = Ask(storage, open => BoardTables.RemoveAbove(open, board, most));
        if (count == 0)
            throw new StartFailure($"{board} has no entry above {most}.");
        Log.Info($"{count} entries above {most} are gone from {board}.");
    }

    /// <param name="player">His id, as the board's page tells it.</param>
    public static void Remove(Storage storage, string board, string player)
    {
        if (!ulong.TryParse(player, CultureInfo.InvariantCulture, out ulong id))
            throw new BadOption($"\"{player}\" is no player's id.");
        if (!Ask(storage, open => BoardTables.Remove(open, board, id)))
            throw new StartFailure($"{board} has no entry of {player}.");
        Log.Info($"The entry of {player} is gone from {board}.");
    }

    /// <summary>Copies the boards as they are at this moment. An earlier copy of that name stays until the new one is whole.</summary>
    public static void Backup(Storage storage, string file) => Try(file, () =>
    {
        string copy = (file == Pipe ? PathIn(storage) : Path.GetFullPath(file)) + Unfinished;
        try
        {
            File.Delete(copy);
            Ask(storage, open => BoardTables.Run(open, "VACUUM INTO $copy", ("$copy", copy)));
            long count;
            using (var whole = OpenCopy(copy))
                count = CountEntries(whole);
            if (file == Pipe)
                Pass(File.OpenRead(copy), Console.OpenStandardOutput());
            else
                File.Move(copy, file, overwrite: true);
            Log.Info($"The boards are copied, {count} entries.");
        }
        finally
        {
            File.Delete(copy);
        }
    });

    /// <summary>
    /// Makes the boards those of a copy, in one step: whoever reads them meanwhile sees the old ones or the new ones, and a crash leaves
    /// either.
    /// </summary>
    public static void Restore(Storage storage, string file) => Try(file, () =>
    {
        string received = PathIn(storage) + Unfinished;
        try
        {
            if (file == Pipe)
                Pass(Console.OpenStandardInput(), File.Create(received));
            using var copy = OpenCopy(file == Pipe ? received : file);
            long count = CountEntries(copy);
            using var tables = Database.Beside(storage, SharedBoards.FileName, Patience);
            tables.Ask(open =>
            {
                copy.BackupDatabase(open);
                return BoardTables.Run(open, SharedBoards.Schema);
            }).GetAwaiter().GetResult();
            Log.Info($"The boards are those of the copy, {count} entries.");
        }
        finally
        {
            File.Delete(received);
        }
    });

    private static SqliteConnection OpenCopy(string file)
    {
        var copy = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ToString());
        try
        {
            copy.Open();
            return BoardTables.IsWhole(copy) ? copy : throw new IOException("It is damaged.");
        }
        catch
        {
            // Some systems let nobody delete a file that is open.
            copy.Dispose();
            throw;
        }
    }

    private static long CountEntries(SqliteConnection open) => BoardTables.Number(open, "SELECT count(*) FROM entries");

    private static T Ask<T>(Storage storage, Func<SqliteConnection, T> work)
    {
        string path = PathIn(storage);
        if (!File.Exists(path))
            throw new StartFailure($"There is no {path}: --data names the folder of the boards.");
        using var tables = Database.Beside(storage, SharedBoards.FileName, SharedBoards.Schema);
        tables.LeavesDamage = true;
        try
        {
            return tables.Ask(work).GetAwaiter().GetResult();
        }
        catch (SqliteException fault)
        {
            throw SharedBoards.Explain(fault, storage);
        }
    }

    private static string PathIn(Storage storage) => Path.Combine(((FolderStorage)storage).Folder, SharedBoards.FileName);

    private static void Pass(Stream from, Stream to)
    {
        using (from)
        using (to)
            from.CopyTo(to);
    }

    private static void Try(string file, Action work)
    {
        try
        {
            work();
        }
        catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new StartFailure($"{(file == Pipe ? "The copy" : file)} cannot be used: {fault.Message}", fault);
        }
    }
}
