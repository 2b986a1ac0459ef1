namespace Vorax.Scenarios;

/// <summary>Stands for an event in which all take part: whoever has killed most leads.</summary>
internal sealed class KillBoard : IShownEvent
{
    private const float Seconds = 170;

    public string title => "WWWWWWWWWWWWWWWWWWWW's Deathmatch";

    public float remainingTime => Seconds - (float)((World.Current.Network?.Time ?? 0) % Seconds);

    public bool isRace { get; init; }

    public bool hasLeader => true;

    /// <summary>The player wanted to leave it.</summary>
    public bool HasQuit { get; private set; }

    public int GetPlayerPosition(NetworkedPlayer player)
    {
        int place = 0;
        foreach (var other in EntityManager.Instance?.networkedPlayers ?? [])
            place += Leads(other, player) ? 1 : 0;
        return place;
    }

    public int GetPlayerScore(NetworkedPlayer player) => player.networkedPlayerData.playerKillCount;

    public void Quit() => HasQuit = true;

    private static bool Leads(NetworkedPlayer one, NetworkedPlayer other)
    {
        int more = one.networkedPlayerData.playerKillCount - other.networkedPlayerData.playerKillCount;
        return more > 0 || more == 0 && one.Identity!.NetId < other.Identity!.NetId;
    }
}
