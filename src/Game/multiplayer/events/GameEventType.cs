namespace Vorax.Multiplayer;

/// <summary>What players of a hub do together.</summary>
public enum GameEventType
{
    Race = 0,
    Duel = 1,
    ShardRush = 2,
    Deathmatch = 3,
}
