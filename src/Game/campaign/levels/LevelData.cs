namespace Vorax.Campaign;

/// <summary>One level as its authors describe it.</summary>
public sealed class LevelData
{
    /// <summary>What the level's progress is stored under. No name may begin another one.</summary>
    public string levelName = "";

    /// <summary>The place in this list is the place of the objective's star.</summary>
    public List<ObjectiveData> objectives = [];

    /// <summary>Stars that the player needs before the level opens.</summary>
    public int starRequirement;
}
