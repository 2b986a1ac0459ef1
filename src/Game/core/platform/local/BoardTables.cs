using Microsoft.Data.Sqlite;

namespace Vorax;

/// <summary>
/// Boards in tables: one entry for each player and board, his best. Of equal scores the earlier one is the better.
/// </summary>
public static class BoardTables
{
    /// <summary>How many entries a board has is kept beside them: a million would take too long to count for each page.</summary>
    public const string Schema = """
        CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, name TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS entries (
            number INTEGER PRIMARY KEY, board TEXT NOT NULL, player INTEGER NOT NULL, score INTEGER NOT NULL, extra BLOB NOT NULL,
            UNIQUE (board, player));
        CREATE INDEX IF NOT EXISTS ranking ON entries (board, score DESC, number);
        CREATE TABLE IF NOT EXISTS sizes (board TEXT PRIMARY KEY, count INTEGER NOT NULL) WITHOUT ROWID;
        INSERT OR IGNORE INTO sizes SELECT board, count(*) FROM entries WHERE NOT EXISTS (SELECT 1 FROM sizes) GROUP BY board;
        CREATE TRIGGER IF NOT EXISTS entry_comes AFTER INSERT ON entries BEGIN
            INSERT INTO sizes (board, count) VALUES (new.board, 1) ON CONFLICT DO UPDATE SET count = count + 1;
        END;
        CREATE TRIGGER IF NOT EXISTS entry_goes AFTER DELETE ON entries BEGIN
            UPDATE sizes SET count = count - 1 WHERE board = old.board;
        END;
        """;

    // Two stretches of the index are counted much faster than one condition for both.
    private const string CountBetter = """
        SELECT (SELECT count(*) FROM entries WHERE board = $board AND score > $score)
            + (SELECT count(*) FROM entries WHERE board = $board AND score = $score AND number < $number)
        """;

    /// <summary>Keeps the better of the new and the present score.</summary>
    /// <returns>Whether the new one was kept.</returns>
    public static bool Write(SqliteConnection tables, string board, ulong player, string name, long score, byte[] extra)
    {
        (string, object)[] values = [("$board", board), ("$player", Key(player)), ("$score", score), ("$extra", extra)];
        Name(tables, player, name);
        if (Number(tables, "SELECT count(*) FROM entries WHERE board = $board AND player = $player AND score >= $score", values) > 0)
            return false;
        Remove(tables, board, player);
        Run(tables, "INSERT INTO entries (board, player, score, extra) VALUES ($board, $player, $score, $extra)", values);
        return true;
    }

    public static void Name(SqliteConnection tables, ulong player, string name) =>
        Run(tables, "REPLACE INTO players (id, name) VALUES ($player, $name)", ("$player", Key(player)), ("$name", name));

    /// <returns>False when there was none.</returns>
    public static bool Remove(SqliteConnection tables, string board, ulong player) =>
        Run(tables, "DELETE FROM entries WHERE board = $board AND player = $player", ("$board", board), ("$player", Key(player))) > 0;

    /// <returns>How many entries are gone.</returns>
    public static int RemoveAbove(SqliteConnection tables, string board, long score) =>
        Run(tables, "DELETE FROM entries WHERE board = $board AND score > $score", ("$board", board), ("$score", score));

    /// <param name="centre">The player around whom the page lies; without his entry, or for none, it begins at the top.</param>
    public static LeaderboardPage Read(SqliteConnection tables, string board, int count, ulong? centre)
    {
        long total = Number(tables, "SELECT count FROM sizes WHERE board = $board", ("$board", board));
        if (centre is not { } player || FindEntry(tables, board, player) is not var (score, number))
            return new LeaderboardPage(ReadPart(tables, "", "score DESC, number", 0, count, ("$board", board)), (ulong)total);
        (string, object)[] own = [("$board", board), ("$score", score), ("$number", number)];
        long place = Number(tables, CountBetter, own);
        int first = (int)Math.Clamp(place - count / 2, 0, Math.Max(0, total - count));
        // Both parts begin at his own entry: to count entries up to a page would take as long as to count his place.
        int above = (int)place - first;
        var entries = ReadPart(tables, "AND score >= $score AND (score > $score OR number < $number)", "score, number DESC", first, above, own);
        entries.AddRange(ReadPart(tables, "AND score <= $score AND (score < $score OR number >= $number)", "score DESC, number", (int)place, count - above, own));
        return new LeaderboardPage(entries, (ulong)total);
    }

    /// <summary>Reads all of it: whoever asks for a page would find damage only where he looks.</summary>
    public static bool IsWhole(SqliteConnection tables)
    {
        using var check = Command(tables, "PRAGMA quick_check(1)");
        return check.ExecuteScalar() is "ok";
    }

    public static int Run(SqliteConnection tables, string text, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = Command(tables, text, values);
        return command.ExecuteNonQuery();
    }

    public static long Number(SqliteConnection tables, string text, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = Command(tables, text, values);
        return command.ExecuteScalar() is long number ? number : 0;
    }

    public static SqliteCommand Command(SqliteConnection tables, string text, params ReadOnlySpan<(string Name, object Value)> values)
    {
        var command = tables.CreateCommand();
        command.CommandText = text;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        return command;
    }

    /// <summary>SQLite knows no numbers without a sign.</summary>
    public static long Key(ulong player) => unchecked((long)player);

    private static (long Score, long Number)? FindEntry(SqliteConnection tables, string board, ulong player)
    {
        using var own = Command(
            tables, "SELECT score, number FROM entries WHERE board = $board AND player = $player", ("$board", board), ("$player", Key(player)));
        using var row = own.ExecuteReader();
        return row.Read() ? (row.GetInt64(0), row.GetInt64(1)) : null;
    }

    /// <param name="condition">Which entries, in SQL.</param>
    /// <param name="order">In which the first ones count, in SQL. The best comes first in the answer all the same.</param>
    /// <param name="first">How many are better than all of them.</param>
    private static List<LeaderboardPage.Entry> ReadPart(
        SqliteConnection tables, string condition, string order, int first, int count, params ReadOnlySpan<(string Name, object Value)> values)
    {
        string part = $"""
            SELECT entries.score, extra, player, coalesce(name, '')
            FROM (SELECT number FROM entries WHERE board = $board {condition} ORDER BY {order} LIMIT {count}) AS page
            JOIN entries ON entries.number = page.number LEFT JOIN players ON players.id = player
            ORDER BY entries.score DESC, entries.number
            """;
        using var command = Command(tables, part, values);
        using var row = command.ExecuteReader();
        var entries = new List<LeaderboardPage.Entry>();
        while (row.Read())
        {
            entries.Add(new LeaderboardPage.Entry(
                first + entries.Count + 1, row.GetInt64(0), row.GetFieldValue<byte[]>(1), unchecked((ulong)row.GetInt64(2)), row.GetString(3), ImageAddress: ""));
        }
        return entries;
    }
}
