namespace Vorax.Multiplayer;

/// <summary>How far an event of the hub is.</summary>
public enum GameEventState
{
    Inactive = 0,
    Inviting = 1,
    Ready = 2,
    Started = 3,
    Ended = 4,
}
