using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;
using Xunit;

namespace Vorax.Tests.Ui;

public class PointerTests : IDisposable
{
    private static readonly Template Pointer = new("Pointer", static pointer =>
        pointer.Add<PointOfInterestIndicator>().meshRenderer = new GameObject("Arrow", pointer).Add<MeshRenderer>());

    private readonly MenuStand stand = new();

    public void Dispose() => stand.Dispose();

    [Theory]
    [InlineData(0, 0, 100, false)]
    [InlineData(40, 0, 100, false)]   // 22 degrees aside
    [InlineData(60, 0, 100, true)]    // 31 degrees
    [InlineData(1, 0, -100, true)]    // behind
    public void What_is_out_of_the_central_view_gets_a_pointer(float x, float y, float z, bool expected)
    {
        stand.BeginMatch();
        var manager = stand.World.Create("Pointers").Add<PointOfInterestIndicatorManager>();
        manager.botIndicatorPrefab = Pointer;
        var eye = stand.Player.hmdCamera;
        var thing = stand.World.Create("Thing");
        thing.Position = eye.Object.TransformPoint(new Vector3(x, y, z) * 2);
        manager.AddPointOfInterest(thing.Add<PointOfInterest>());
        thing.Position = eye.Object.TransformPoint(new Vector3(x, y, z));
        stand.Run(1);
        var pointer = stand.World.FindAny<PointOfInterestIndicator>(includeInactive: true)!;
        Assert.Equal(expected, pointer.Object.ActiveSelf);
        if (expected)
            Assert.Equal(0.75f, pointer.Object.LocalScale.X, 0.01f);
        thing.Destroy();
        stand.Run(2);
        Assert.False(pointer.Object.Active);
    }
}
