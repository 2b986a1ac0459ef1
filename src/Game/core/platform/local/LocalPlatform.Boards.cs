/*
 * Keeps each player's best run on a board in the entries table and reads pages of it in order of
 * rank. WriteEntry stores a score only if it beats the present one. GetEntries finds where the
 * page begins, around the player's own place if it is centred, and ReadPage fetches it. Places are
 * counted from 0, ranks from 1.
 */
using Microsoft.Data.Sqlite;

namespace Vorax;

// One entry for each player and board. Of equal scores the earlier one is the better.
public sealed partial class LocalPlatform
{
    // Two stretches of the index are counted much faster than one condition for both.
    private const string CountBetter = """
        SELECT (SELECT count(*) FROM entries WHERE board = $board AND score > $score)
            + (SELECT count(*) FROM entries WHERE board = $board AND score = $score AND number < $number)
        """;

    public ValueTask<bool> WriteEntry(string leaderboard, long score, byte[] extraData) => new(database.Ask(tables =>
    {
        using var writing = tables.BeginTransaction();
        using var name = Command(tables, "REPLACE INTO players (id, name) VALUES ($player, $name)", ("$player", Player), ("$name", userName));
        name.ExecuteNonQuery();
        // An equal score does not replace the old one: with 500 stored, another 500 writes nothing
        // and gives false, while 501 gives true. A replaced entry gets a new number, which puts it
        // behind earlier entries of the same score.
        const string write = """
            REPLACE INTO entries (board, player, score, extra) SELECT $board, $player, $score, $extra
            WHERE NOT EXISTS (SELECT 1 FROM entries WHERE board = $board AND player = $player AND score >= $score)
            """;
        using var entry = Command(tables, write, ("$board", leaderboard), ("$player", Player), ("$score", score), ("$extra", extraData));
        bool isBetter = entry.ExecuteNonQuery() > 0;
        writing.Commit();
        return isBetter;
    }));

    // Everybody here is a friend.
    public ValueTask<LeaderboardPage> GetEntries(string leaderboard, int count, bool friendsOnly, bool centred) => new(database.Ask(tables =>
    {
        long total = Number(tables, "SELECT count(*) FROM entries WHERE board = $board", ("$board", leaderboard));
        // Of 100 entries and a count of 10, place 50 begins at 45, place 2 at 0 and place 98 at
        // 90, so the last page is still full. The inner Max keeps the upper bound from falling
        // below 0 on a short board, where Clamp would throw.
        long first = centred ? Math.Clamp(PlaceOfPlayer(tables, leaderboard) - count / 2, 0, Math.Max(0, total - count)) : 0;
        return new LeaderboardPage(ReadPage(tables, leaderboard, first, count), (ulong)total);
    }));

    /// <summary>
    /// How many entries are better than his own; 0 also when he has none, so that a centred page
    /// then begins at the top.
    /// </summary>
    private long PlaceOfPlayer(SqliteConnection tables, string leaderboard)
    {
        using var own = Command(
            tables, "SELECT score, number FROM entries WHERE board = $board AND player = $player", ("$board", leaderboard), ("$player", Player));
        using var row = own.ExecuteReader();
        return row.Read()
            ? Number(tables, CountBetter, ("$board", leaderboard), ("$score", row.GetInt64(0)), ("$number", row.GetInt64(1)))
            : 0;
    }

    private static List<LeaderboardPage.Entry> ReadPage(SqliteConnection tables, string leaderboard, long first, int count)
    {
        // The inner query picks the numbers of one page first, so that extra data and names are
        // looked up for those alone. The order is given again outside because a join does not
        // promise to keep it. An entry whose player has no name still appears, with an empty one.
        const string page = """
            SELECT entries.score, extra, player, coalesce(name, '')
            FROM (SELECT number FROM entries WHERE board = $board ORDER BY score DESC, number LIMIT $count OFFSET $first) AS page
            JOIN entries ON entries.number = page.number LEFT JOIN players ON players.id = player
            ORDER BY entries.score DESC, entries.number
            """;
        using var command = Command(tables, page, ("$board", leaderboard), ("$count", count), ("$first", first));
        using var row = command.ExecuteReader();
        var entries = new List<LeaderboardPage.Entry>();
        while (row.Read())
        {
            // With first at 45, the first row read gets rank 46.
            int rank = (int)first + entries.Count + 1;
            entries.Add(new LeaderboardPage.Entry(
                rank, row.GetInt64(0), row.GetFieldValue<byte[]>(1), unchecked((ulong)row.GetInt64(2)), row.GetString(3), ImageAddress: ""));
        }
        return entries;
    }
}
