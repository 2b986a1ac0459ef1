namespace Vorax;

/// <summary>Whether the player has earned an ability, a tip or a presentation, as it is saved.</summary>
public sealed class Unlock
{
    public string key = "";
    public bool isUnlocked;
}
