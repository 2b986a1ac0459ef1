namespace Vorax.Multiplayer;

/// <summary>All cosmetics that there are. A name that came from a save or from others is looked up here and nowhere else.</summary>
public static class CosmeticCatalogue
{
    public static IReadOnlyList<CosmeticData> known
    {
        get => World.Current.Shared<Shelf>().Items;
        set => World.Current.Shared<Shelf>().Items = value;
    }

    public static CosmeticData? Find(string? name)
    {
        foreach (var cosmetic in known)
        {
            if (cosmetic.Name == name)
                return cosmetic;
        }
        return null;
    }

    private sealed class Shelf
    {
        public IReadOnlyList<CosmeticData> Items = [];
    }
}
