using System.Globalization;
using Vorax.Engine;

namespace Vorax.Services.Boards;

/// <summary>What whoever runs the boards does by hand.</summary>
internal static class Operator
{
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
