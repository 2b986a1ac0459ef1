namespace Vorax.Multiplayer;

/// <summary>What HUD, list of players and menu show of the event in which this machine's player takes part.</summary>
public interface IShownEvent
{
    /// <summary>One line in the player's language: "Maja's race". The same string until it changes.</summary>
    string title { get; }

    /// <summary>Seconds until it ends; below 0 while nothing is counted.</summary>
    float remainingTime { get; }

    /// <summary>Places count, not points.</summary>
    bool isRace { get; }

    /// <summary>Places mean something: false before the start, and until the first point.</summary>
    bool hasLeader { get; }

    /// <summary>0 for who leads, -1 for who takes no part.</summary>
    int GetPlayerPosition(NetworkedPlayer player);

    int GetPlayerScore(NetworkedPlayer player);

    /// <summary>This machine's player wants to leave it.</summary>
    void Quit();
}
