namespace Vorax.Campaign;

/// <summary>Levels in the order in which they are played.</summary>
public sealed class LevelListData
{
    public List<LevelData> levelList = [];
}
