namespace Vorax.Multiplayer;

/// <summary>All who are here. While one takes part in an event, its participants come first, in the order of their places.</summary>
public sealed class PlayerList : Component
{
    private static readonly Comparison<PlayerListEntry> FirstPlaceFirst = static (a, b) => a.Rank.CompareTo(b.Rank);

    private int arrivals;

    /// <summary>For reading.</summary>
    public List<PlayerListEntry> entries { get; } = [];

    private static IShownEvent? Event => EntityManager.Instance?.player.OrNone()?.hudController?.gameEvent;

    protected override void OnDisable() => entries.Clear();

    protected override void OnFrame()
    {
        if (EntityManager.Instance is not { } registry)
            return;
        for (int i = entries.Count - 1; i >= 0; i--)
        {
            if (!registry.networkedPlayers.Contains(entries[i].player))
                entries.RemoveAt(i);
        }
        foreach (var player in registry.networkedPlayers)
        {
            if (!IsListed(player))
                entries.Add(new PlayerListEntry(player, arrivals++));
        }
        foreach (var entry in entries)
            entry.Update(Event);
        entries.Sort(FirstPlaceFirst);
    }

    private bool IsListed(NetworkedPlayer player)
    {
        foreach (var entry in entries)
        {
            if (entry.player == player)
                return true;
        }
        return false;
    }
}
