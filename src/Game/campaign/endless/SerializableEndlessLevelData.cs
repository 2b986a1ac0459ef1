namespace Vorax.Campaign;

/// <summary>All that it takes to play the same endless level on another machine.</summary>
public sealed class SerializableEndlessLevelData
{
    public int seed;

    /// <summary>The seed chooses the place, too.</summary>
    public bool randomLevelEnvironment;
    public LevelData.LevelEnvironments levelEnvironment;

    /// <summary>Of the board on which its runs are compared.</summary>
    public string leaderboardName = "Endless_Level_";
}
