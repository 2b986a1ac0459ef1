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

    private const string Schema = """
        CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, name TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS entries (
            number INTEGER PRIMARY KEY, board TEXT NOT NULL, player INTEGER NOT NULL, score INTEGER NOT NULL, extra BLOB NOT NULL,
            UNIQUE (board, player));
        CREATE INDEX IF NOT EXISTS ranking ON entries (board, score DESC, number);
        CREATE TABLE IF NOT EXISTS achievements (
            player INTEGER NOT NULL, name TEXT NOT NULL, count INTEGER NOT NULL, unlocked INTEGER NOT NULL,
            PRIMARY KEY (player, name)) WITHOUT ROWID;
        """;

    private readonly Database database = Database.Beside(storage, FileName, Schema);

    public Uri? ProbeAddress => null;

    // SQLite knows no numbers without a sign.
    private long Player => unchecked((long)userID);

    public ValueTask<bool> JoinChallenge(long challenge) => new(true);

    public ValueTask<bool> SetRichPresence(RichPresence presence) => new(true);

    public ValueTask<bool> RequestFriend(ulong userID) => new(true);

    public void Dispose()
    {
        StoreTallies();
        database.Dispose();
    }

    private static SqliteCommand Command(SqliteConnection tables, string text, params ReadOnlySpan<(string Name, object Value)> values)
    {
        var command = tables.CreateCommand();
        command.CommandText = text;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        return command;
    }

    private static long Number(SqliteConnection tables, string text, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = Command(tables, text, values);
        return command.ExecuteScalar() is long number ? number : 0;
    }
}
