namespace Vorax.Tests;

public class LoadingTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(1.7f, 0, 1, true)]
    [InlineData(0, -0.3f, 0, false)]
    [InlineData(0.5f, 0.25f, 0.75f, false)]
    public void A_bar_stays_between_empty_and_full(float set, float added, float expected, bool isComplete)
    {
        var bar = world.Create("Bar").Add<LoadingBar>();
        bar.fillImage = new Fill();
        bar.Initialize();
        bar.SetProgress(set);
        bar.Increment(added);
        Assert.Equal((expected, isComplete), (bar.fillImage.fill, bar.isComplete));
    }

    private sealed class Fill : IFillElement
    {
        float IFillElement.fill { get; set; }
    }
}
