namespace Vorax.Campaign;

/// <summary>A part of the campaign: levels that follow each other, the last of which opens the next zone.</summary>
public sealed class ZoneData
{
    /// <summary>The id of its name.</summary>
    public string zoneDisplayName = "";

    /// <summary>In the order in which they are played and numbered.</summary>
    public List<LevelData> levelList = [];
}
