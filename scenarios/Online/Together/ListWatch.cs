namespace Vorax.Scenarios;

/// <summary>Reads the list of players on every client, and finds what differs from the server's records for longer than a change may take.</summary>
internal sealed class ListWatch
{
    private const double Patience = 1;

    private readonly Bench bench;
    private readonly List<(World World, PlayerList List)> lists = [];
    private readonly Dictionary<(World Seen, uint Player), (string Truth, double Since)> truths = [];

    public ListWatch(Bench bench)
    {
        this.bench = bench;
        foreach (var client in bench.Clients)
            lists.Add((client.World, client.World.Create("List").Add<PlayerList>()));
    }

    public HashSet<string> Apart { get; } = [];

    public void Look()
    {
        var told = new Dictionary<uint, string>();
        using (bench.Server.World.Enter())
        {
            var board = new KillBoard();
            foreach (var player in EntityManager.Instance!.networkedPlayers)
                told[player.Identity!.NetId] = Describe(player, board.GetPlayerPosition(player), board.GetPlayerScore(player));
        }
        foreach (var (world, list) in lists)
        {
            using var turn = world.Enter();
            if (list.entries.Count != told.Count)
                Apart.Add($"{list.entries.Count} rows for {told.Count} players");
            for (int row = 0; row < list.entries.Count; row++)
                Compare(world, list.entries[row], row, told);
        }
    }

    public void Close() => lists.ForEach(static read => read.List.Object.Destroy());

    private void Compare(World world, PlayerListEntry entry, int row, Dictionary<uint, string> told)
    {
        uint id = entry.player.Identity!.NetId;
        string truth = told.GetValueOrDefault(id, "");
        if (!truths.TryGetValue((world, id), out var known) || known.Truth != truth)
            truths[(world, id)] = known = (truth, bench.Now);
        string shown = $"{row}: {entry.nameText} {entry.levelText} {entry.killsText} {entry.standingText}";
        if (shown != truth && bench.Now - known.Since > Patience)
            Apart.Add($"\"{shown}\" instead of \"{truth}\"");
    }

    private static string Describe(NetworkedPlayer player, int place, int score)
    {
        var record = player.networkedPlayerData;
        return $"{place}: {record.nickName.Value} [{record.playerLevel.Value.level}] {record.playerKillCount.Value} Kills - {score}";
    }
}
