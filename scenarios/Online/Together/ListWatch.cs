using System.Globalization;

namespace Vorax.Scenarios;

/// <summary>Reads the list of players on every client, and finds what differs from the server's records for longer than a change may take.</summary>
internal sealed class ListWatch
{
    private const double Patience = 1;
    private const double BetweenLooks = 0.1;

    private readonly Bench bench;
    private readonly Func<NetworkedPlayer, IShownEvent?> findEvent;
    private readonly List<(World World, PlayerList List, uint Reader)> lists = [];
    private readonly Dictionary<(uint Reader, uint Player), Truth> truths = [];
    private readonly Dictionary<(uint Reader, uint Player), double> apartSince = [];
    private double nextLook;

    /// <param name="findEvent">The event that a player takes part in, as the server has it.</param>
    public ListWatch(Bench bench, Func<NetworkedPlayer, IShownEvent?> findEvent)
    {
        (this.bench, this.findEvent) = (bench, findEvent);
        // The lists fill in their first frame.
        nextLook = bench.Now + BetweenLooks;
        foreach (var client in bench.Clients)
        {
            using var turn = client.World.Enter();
            lists.Add((client.World, client.World.Create("List").Add<PlayerList>(), EntityManager.Instance!.networkedPlayer!.Identity!.NetId));
        }
    }

    public HashSet<string> Apart { get; } = [];

    public void Close() => lists.ForEach(static read => read.List.Object.Destroy());

    /// <summary>Call it in each step.</summary>
    public void Look()
    {
        if (bench.Now < nextLook)
            return;
        nextLook = bench.Now + BetweenLooks;
        int players;
        using (bench.Server.World.Enter())
        {
            var all = EntityManager.Instance!.networkedPlayers;
            players = all.Count;
            foreach (var reader in all)
            {
                var shared = findEvent(reader);
                foreach (var player in all)
                    Note(reader.Identity!.NetId, player, shared);
            }
        }
        foreach (var (world, list, reader) in lists)
        {
            using var turn = world.Enter();
            if (list.entries.Count != players)
                Apart.Add($"{list.entries.Count} rows for {players} players");
            Truth? above = null;
            foreach (var entry in list.entries)
                above = Compare(reader, entry, above);
        }
    }

    private void Note(uint reader, NetworkedPlayer player, IShownEvent? shared)
    {
        var record = player.networkedPlayerData;
        int place = shared?.GetPlayerPosition(player) ?? -1;
        string standing = place < 0 ? "" : "- " + (shared!.isRace ? PlaceNames.Of(place) : shared.GetPlayerScore(player).ToString(CultureInfo.InvariantCulture));
        string row = $"{record.nickName.Value} [{record.playerLevel.Value.level}] {record.playerKillCount.Value} Kills {standing}";
        var id = (reader, player.Identity!.NetId);
        if (!truths.TryGetValue(id, out var known) || known.Row != row || known.Place != place)
            truths[id] = new Truth(row, place, bench.Now);
    }

    private Truth? Compare(uint reader, PlayerListEntry entry, Truth? above)
    {
        var id = (reader, entry.player.Identity!.NetId);
        if (!truths.TryGetValue(id, out var truth))
            return above;
        string shown = $"{entry.nameText} {entry.levelText} {entry.killsText} {entry.standingText}";
        // At the start of a race a machine may be a moment ahead of the server.
        if (shown == truth.Row)
            apartSince.Remove(id);
        else if (apartSince.TryAdd(id, bench.Now) || bench.Now - apartSince[id] <= Patience)
            return above;
        else
            Apart.Add($"\"{shown}\" instead of \"{truth.Row}\"");
        if (bench.Now - truth.Since <= Patience)
            return above;
        // Those who take no part stand below.
        if (above is not null && (uint)truth.Place < (uint)above.Place)
            Apart.Add($"\"{truth.Row}\" stands below \"{above.Row}\"");
        return truth;
    }

    private sealed record Truth(string Row, int Place, double Since);
}
