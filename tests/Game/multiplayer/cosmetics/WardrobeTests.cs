using Vorax.Content.Online;

namespace Vorax.Tests;

public sealed class WardrobeTests : IDisposable
{
    private static readonly TrailCosmeticData Cheap = Trails.All[0];
    private static readonly TrailCosmeticData Dear = Trails.All[5];

    private readonly World world = new() { Storage = new MemoryStorage() };

    public WardrobeTests() => CosmeticCatalogue.known = Trails.All;

    public void Dispose() => world.Dispose();

    [Fact]
    public void What_is_bought_is_paid_once_worn_at_once_and_kept()
    {
        PersistentData.data.credits = Cheap.price + Dear.price;
        Assert.True(Wardrobe.Buy(Cheap));
        Assert.False(Wardrobe.Buy(Cheap));
        Assert.True(Wardrobe.Buy(Dear));
        Assert.Equal((0UL, false, true), (PersistentData.data.credits, Cheap.isEquipped, Dear.isEquipped));

        using var next = new World { Storage = world.Storage };
        using var turn = next.Enter();
        Assert.Equal([Cheap.Name, Dear.Name], PersistentData.data.cosmeticsOwned);
        Assert.Equal([Dear.Name], PersistentData.data.cosmeticsEquipped);
        Assert.Equal(0UL, PersistentData.data.credits);
    }

    [Fact]
    public void Nobody_wears_what_he_cannot_pay()
    {
        PersistentData.data.credits = Dear.price - 1;
        Assert.False(Wardrobe.Buy(Dear));
        Wardrobe.PutOn(Dear);
        Assert.Equal((Dear.price - 1, false, false), (PersistentData.data.credits, Dear.isOwned, Dear.isEquipped));
    }
}
