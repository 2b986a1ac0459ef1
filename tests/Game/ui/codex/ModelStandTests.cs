namespace Vorax.Tests;

public sealed class ModelStandTests
{
    private static readonly Template Gun = new("Gun", static _ => { });
    private static readonly Template Missile = new("Missile", static _ => { });

    [Fact]
    public void A_model_is_as_large_whenever_its_page_is_opened()
    {
        using var match = new MatchWorld();
        var screen = new GameObject("Screen") { LocalScale = new Vector3(1.6f) };
        var stand = new GameObject("Stand", screen).Add<ModelStand>();
        stand.front = screen.Add<FrontLayer>();
        screen.Enter();
        for (int turn = 0; turn < 6; turn++)
        {
            stand.Show(turn % 2 == 0 ? Gun : Missile);
            match.Run(1);
            Assert.Equal(1.6f, stand.Object.Children[0].Scale.X, 0.001f);
        }
    }
}
