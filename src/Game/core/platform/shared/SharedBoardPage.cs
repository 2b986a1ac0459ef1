namespace Vorax;

/// <summary>A page of a board as the service writes it.</summary>
public sealed class SharedBoardPage
{
    public List<Entry> entries = [];
    public ulong totalCount;

    public LeaderboardPage Read() => new([.. entries.Select(static entry => entry.Read())], totalCount);

    public sealed class Entry
    {
        public int rank;
        public long score;

        /// <summary>In base64.</summary>
        public string extraData = "";
        public ulong userID;
        public string userName = "";

        public LeaderboardPage.Entry Read() => new(rank, score, Convert.FromBase64String(extraData), userID, userName, ImageAddress: "");
    }
}
