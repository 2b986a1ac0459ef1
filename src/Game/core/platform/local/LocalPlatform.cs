/*
 * Offers boards and achievements from one database file, with everything that touches the tables
 * passing through database.Ask. Boards are read and written directly there, while achievement
 * counts gather in memory and reach the file through StoreTallies, for the last time in Dispose.
 * FindPlayers needs no instance: it opens the file by itself to tell who has played here.
 */
using Microsoft.Data.Sqlite;

namespace Vorax;

/// <summary>
/// The services that this machine offers by itself: everybody who plays from this folder has his best runs and his
/// achievements in one file beside the progress. All of them are friends.
/// </summary>
public sealed partial class LocalPlatform(Storage storage, ulong userID, string userName, Dictionary<string, ulong> goals)
    : IPlatformServices, IDisposable
{
    public const string FileName = "Boards.db";

    /// <summary>
    /// An unlocked value of 0 means still locked. The key of player and name is what lets a later
    /// write add to the present row, and the number of an unsent run keeps the order of waiting.
    /// </summary>
    private const string Schema = BoardTables.Schema + """
        CREATE TABLE IF NOT EXISTS achievements (
            player INTEGER NOT NULL, name TEXT NOT NULL, count INTEGER NOT NULL, unlocked INTEGER NOT NULL,
            PRIMARY KEY (player, name)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS unsent (number INTEGER PRIMARY KEY, run TEXT NOT NULL);
        """;

    /// <summary>
    /// Limits how long Dispose and FindPlayers block their caller.
    /// </summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(3);

    private readonly Database database = Database.KeptTwice(storage, FileName, Schema);

    public Uri? probeAddress => null;

    public bool hasLostAll => database.IsLost;

    public bool knowsFriends => true;

    /// <summary>
    /// Without an unsent run, the score is kept on this machine's board and nothing is queued for
    /// others.
    /// </summary>
    public ValueTask<bool> WriteEntry(string leaderboard, long score, byte[] extraData) => new(WriteEntry(leaderboard, score, extraData, unsent: null));

    // Everybody here is a friend.
    public ValueTask<LeaderboardPage> GetEntries(string leaderboard, int count, bool friendsOnly, bool centred) =>
        new(database.Ask(tables => BoardTables.Read(tables, leaderboard, count, centred ? userID : null)));

    /// <summary>
    /// Nothing has to be done for this here, so it succeeds at once without touching the tables;
    /// the same goes for the next two.
    /// </summary>
    public ValueTask<bool> JoinChallenge(long challenge) => new(true);

    public ValueTask<bool> SetRichPresence(RichPresence presence) => new(true);

    public ValueTask<bool> RequestFriend(ulong userID) => new(true);

    public void Dispose()
    {
        try
        {
            // Must come before the database is closed. Blocking does not hold up the awaits
            // inside, since they do not return to the caller's context.
            StoreTallies().AsTask().Wait(LongestWait);
        }
        catch (AggregateException fault)
        {
            Log.Warning($"Counts of achievements are lost: {fault.InnerException?.Message}");
        }
        database.Dispose();
    }

    /// <summary>Everybody who has earned something in this folder, whoever earned most comes first.</summary>
    public static (ulong ID, string Name)[] FindPlayers(Storage storage)
    {
        if (storage is not FolderStorage)
            return [];
        using var database = Database.KeptTwice(storage, FileName, Schema);
        var players = database.Ask(ReadPlayers);
        // WaitAny gives -1 when time runs out and, unlike Wait, does not throw for a failed task,
        // so a slow and a failed read both end in an empty list.
        return Task.WaitAny([players], LongestWait) == 0 && players.IsCompletedSuccessfully ? players.Result : [];
    }

    private static (ulong ID, string Name)[] ReadPlayers(SqliteConnection tables)
    {
        // Each row counts as one thing earned: 3 achievements and 2 entries make 5, whatever their
        // counts or scores. A player without a name gets an empty one.
        const string earners = """
            SELECT player, coalesce(max(name), '') FROM (SELECT player FROM achievements UNION ALL SELECT player FROM entries)
            LEFT JOIN players ON id = player GROUP BY player ORDER BY count(*) DESC LIMIT 100
            """;
        using var command = BoardTables.Command(tables, earners);
        using var row = command.ExecuteReader();
        var players = new List<(ulong, string)>();
        while (row.Read())
            players.Add((unchecked((ulong)row.GetInt64(0)), row.GetString(1)));
        return [.. players];
    }
}
