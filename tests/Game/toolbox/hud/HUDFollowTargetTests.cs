namespace Vorax.Tests;

public sealed class HUDFollowTargetTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(0, 0, 5, 0, 0)]
    [InlineData(5, 0, 5, 30, 0)]     // 45 degrees to the side stay at the rim of the view
    [InlineData(0, 5, 1, 0, -20)]
    [InlineData(1, 0, -5, 30, 20)]   // behind
    public void A_panel_that_follows_stays_in_view(float x, float y, float z, float yaw, float pitch)
    {
        var eye = world.Create("Eye");
        var target = world.Create("Target");
        target.Position = new Vector3(x, y, z);
        var panel = world.Create("Panel").Add<HUDFollowTarget>();
        (panel.centerEye, panel.target) = (eye, target);
        world.Frame(0.01f);
        var expected = Vector3.Transform(Vector3.UnitZ, Maths.Euler(pitch, yaw, 0)) * panel.hudDistance;
        Assert.Equal(0, Vector3.Distance(expected, panel.Position), 0.001f);
    }
}
