namespace Vorax.Campaign;

/// <summary>What is known of the player from one scene to the next.</summary>
public static class PlayerInfo
{
    /// <summary>The match that was started last: incomplete while it runs, then as it ended.</summary>
    public static GameSessionInfo? lastGameSessionInfo
    {
        get => World.Current.Shared<State>().LastMatch;
        set => World.Current.Shared<State>().LastMatch = value;
    }

    private sealed class State
    {
        public GameSessionInfo? LastMatch;
    }
}
