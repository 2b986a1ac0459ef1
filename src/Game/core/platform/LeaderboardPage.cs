namespace Vorax;

/// <summary>Some entries of a board, the best first.</summary>
/// <param name="TotalCount">Entries on the whole board.</param>
public sealed record LeaderboardPage(IReadOnlyList<LeaderboardPage.Entry> Entries, ulong TotalCount)
{
    /// <param name="Rank">From 1.</param>
    /// <param name="ExtraData">As its player's game wrote it: see <see cref="LeaderboardExtraData"/>.</param>
    /// <param name="ImageAddress">Where his picture is; empty for none.</param>
    public sealed record Entry(int Rank, long Score, byte[] ExtraData, ulong UserID, string UserName, string ImageAddress);
}
