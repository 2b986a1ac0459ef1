namespace Vorax.Tests;

public class ChargingHoopTests
{
    [Fact]
    public void Whoever_flies_through_is_charged_once_in_a_while()
    {
        using var stage = new TestStage();
        stage.Run(0.1f);
        var hoop = new GameObject("Hoop") { Layer = Layers.EnemyTouch, Position = new Vector3(0, -200, 0) };
        var gate = hoop.Add<BoxCollider>();
        (gate.IsTrigger, gate.Size) = (true, new Vector3(20));
        int charges = 0;
        hoop.Add<ChargingHoop>().onCharge.Add(() => charges++);
        hoop.Enter();
        for (int i = 0; i < 2; i++)
        {
            (stage.Player.zips, stage.Player.remainingSlowmoTime) = (0, 0);
            hoop.Position = stage.Player.Position;
            stage.Run(0.1f);
            Assert.Equal((1, i == 0), (charges, stage.Player is { zips: > 1, remainingSlowmoTime: > 1 }));
            hoop.Position = new Vector3(0, -200, 0);
            stage.Run(0.1f);
        }
    }
}
