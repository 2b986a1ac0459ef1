using System.Globalization;
using Vorax.Engine;

namespace Vorax.Services.Boards;

/// <summary>What whoever runs the boards does by hand.</summary>
internal static class Operator
{
    /// <summary>Takes off all entries with more points than that.</summary>
    public static void RemoveAbove(Storage storage, string board, string score)
    {
        if (!long.TryParse(score, CultureInfo.InvariantCulture, out long most))
            throw new BadOption($"The option --above needs a number of points, not \"{score}\".");
        using var tables = Database.Beside(storage, SharedBoards.FileName, SharedBoards.Schema);
        int count = tables.Ask(open => BoardTables.RemoveAbove(open, board, most)).GetAwaiter().GetResult();
        if (count == 0)
            throw new StartFailure($"{board} has no entry above {most}.");
        Log.Info($"{count} entries above {most} are gone from {board}.");
    }

    /// <param name="player">His id, as the board's page tells it.</param>
    public static void Remove(Storage storage, string board, string player)
    {
        if (!ulong.TryParse(player, CultureInfo.InvariantCulture, out ulong id))
            throw new BadOption($"\"{player}\" is no player's id.");
        using var tables = Database.Beside(storage, SharedBoards.FileName, SharedBoards.Schema);
        if (!tables.Ask(open => BoardTables.Remove(open, board, id)).GetAwaiter().GetResult())
            throw new StartFailure($"{board} has no entry of {player}.");
        Log.Info($"The entry of {player} is gone from {board}.");
    }
}
