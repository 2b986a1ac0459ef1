namespace Vorax.Multiplayer;

/// <summary>Something that a player buys to be seen with. Its name is what is saved and sent: whoever changes it takes the thing from its owners.</summary>
public abstract class CosmeticData(string name)
{
    /// <summary>The text that players read, which follows their language.</summary>
    public string displayName = "";

    /// <summary>In credits.</summary>
    public ulong price = 5;

    public string Name { get; } = name;

    public bool isOwned => PersistentData.data.cosmeticsOwned.Contains(Name);

    public bool isEquipped => PersistentData.data.cosmeticsEquipped.Contains(Name);
}
