namespace Vorax;

// Runs on their way to boards that others share. They wait in the same tables, so that none is lost that counts here.
public sealed partial class LocalPlatform
{
    /// <param name="unsent">The run as it shall be told to others; none: to nobody.</param>
    internal Task<bool> WriteEntry(string leaderboard, long score, byte[] extraData, string? unsent) => database.Ask(tables =>
    {
        using var writing = tables.BeginTransaction();
        bool isBetter = BoardTables.Write(tables, leaderboard, userID, userName, score, extraData);
        if (unsent is not null)
            BoardTables.Run(tables, "INSERT INTO unsent (run) VALUES ($run)", ("$run", unsent));
        writing.Commit();
        return isBetter;
    });

    /// <returns>The one that has waited longest, or none.</returns>
    internal Task<(long Number, string Run)?> FindUnsent() => database.Ask(static tables =>
    {
        using var command = BoardTables.Command(tables, "SELECT number, run FROM unsent ORDER BY number LIMIT 1");
        using var row = command.ExecuteReader();
        return row.Read() ? ((long, string)?)(row.GetInt64(0), row.GetString(1)) : null;
    });

    internal Task<int> ForgetUnsent(long number) =>
        database.Ask(tables => BoardTables.Run(tables, "DELETE FROM unsent WHERE number = $number", ("$number", number)));

    /// <summary>All that he has earned under a former id is his. Nothing happens when it is his already.</summary>
    internal Task<bool> TakeOver(ulong formerID) => database.Ask(tables =>
    {
        using var writing = tables.BeginTransaction();
        foreach (string table in (string[])["entries", "achievements"])
            BoardTables.Run(tables, $"UPDATE OR REPLACE {table} SET player = $player WHERE player = $former", ("$player", BoardTables.Key(userID)), ("$former", BoardTables.Key(formerID)));
        writing.Commit();
        return true;
    });
}
