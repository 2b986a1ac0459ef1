namespace Vorax.Tests;

public class RendererColorManagerTests
{
    private static readonly Color Green = Color.Hex("#00A000");

    [Fact]
    public void A_tint_outlasts_hits_and_ends_with_the_life()
    {
        using var shot = new Shot();
        var body = shot.Put(Shot.Paint("#A00000"), new Vector3(0, 0, 5));
        var colors = body.Object.Add<RendererColorManager>();
        colors.rendererColorData = new();
        colors.SetTintColor(Green, priority: 1);
        colors.FlashDamage();
        for (int i = 0; i < 20; i++)
            shot.Take();
        Assert.False(colors.isPlaying);
        Assert.True(shot.At(0, 0) is { R: 0, G: > 150 }, $"{shot.At(0, 0)}");
        body.Object.SetActive(false);
        body.Object.SetActive(true);
        colors.FlashDamage();
        for (int i = 0; i < 20; i++)
            shot.Take();
        Assert.True(shot.At(0, 0) is { R: > 150, G: 0 }, $"{shot.At(0, 0)}");
    }
}
