namespace Vorax.Multiplayer;

/// <summary>
/// What the player buys and wears. One record holds what he paid and what he got for it, and is written whole: whenever the program
/// dies, he has both or neither.
/// </summary>
public static class Wardrobe
{
    private static PersistentData Own => PersistentData.data;

    public static bool CanBuy(CosmeticData cosmetic) => !cosmetic.isOwned && Own.credits >= cosmetic.price;

    /// <summary>He wears it at once.</summary>
    public static bool Buy(CosmeticData cosmetic)
    {
        if (!CanBuy(cosmetic))
            return false;
        Own.credits -= cosmetic.price;
        Own.cosmeticsOwned.Add(cosmetic.Name);
        Wear(cosmetic);
        return true;
    }

    /// <summary>In the place of whatever he wore of its kind. Nothing happens with what is not his.</summary>
    public static void PutOn(CosmeticData cosmetic)
    {
        if (cosmetic is { isOwned: true, isEquipped: false })
            Wear(cosmetic);
    }

    public static void TakeOff(CosmeticData cosmetic)
    {
        if (Own.cosmeticsEquipped.Remove(cosmetic.Name))
            KeepAndShow();
    }

    private static void Wear(CosmeticData cosmetic)
    {
        foreach (var other in CosmeticCatalogue.known)
        {
            if (other.GetType() == cosmetic.GetType())
                Own.cosmeticsEquipped.Remove(other.Name);
        }
        Own.cosmeticsEquipped.Add(cosmetic.Name);
        KeepAndShow();
    }

    private static void KeepAndShow()
    {
        PersistentData.Save();
        EntityManager.Instance?.networkedPlayer?.networkedPlayerData.trailCosmetic.Set(TrailCosmetic.equipped);
    }
}
