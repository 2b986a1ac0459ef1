using Vorax.Content.Online;

namespace Vorax.Tests;

public sealed class ShopTests : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly World world = new() { Storage = new MemoryStorage() };

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(1, false)]
    public void A_double_click_takes_off_nothing_that_it_has_just_bought_or_put_on(float secondsBetween, bool isWorn)
    {
        CosmeticCatalogue.known = Trails.All;
        var trail = Trails.All[0];
        PersistentData.data.credits = trail.price;
        var shop = ShopScreen.Add(world.Create("Screens"));
        Run(0.1f);
        Click();
        Run(secondsBetween);
        Click();
        Assert.Equal((0UL, true, isWorn), (PersistentData.data.credits, trail.isOwned, trail.isEquipped));

        Wardrobe.TakeOff(trail);
        Run(1);
        Click();
        Run(secondsBetween);
        Click();
        Assert.Equal(isWorn, trail.isEquipped);

        void Click() => shop.useButton.onPressed.Raise();
    }

    private void Run(float seconds)
    {
        for (float time = 0; time < seconds; time += Frame)
            world.Frame(Frame);
    }
}
