namespace Vorax.Multiplayer;

/// <summary>The state of a player.</summary>
public interface IPlayerData : IEntityData
{
    public enum PlayerState
    {
        Disabled = 0,
        Menu = 1,
        Play = 2,
        PauseMenu = 3,
    }

    public enum ColorState
    {
        Level = 0,
        Team = 1,
        Unique = 2,
    }

    float shield { get; set; }

    float shieldMax { get; set; }

    string? nickName { get; set; }

    PlayerState playerState { get; set; }

    bool slowmoActive { get; set; }
}
