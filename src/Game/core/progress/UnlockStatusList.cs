namespace Vorax;

/// <summary>What the player has met of one sort, as it is saved. What is not in it is as at the beginning.</summary>
public sealed class UnlockStatusList
{
    public List<UnlockStatus> elements = [];
}

public sealed class UnlockStatus
{
    public string key = "";
    public bool isUnlocked;
}
