namespace Vorax.Tests;

public sealed class FollowWithinColliderTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_follower_stays_within_its_boundary()
    {
        var boundary = world.Create("Boundary").Add<BoxCollider>();
        boundary.Size = new Vector3(10);
        var led = world.Create("Leader");
        var follower = world.Create("Follower").Add<FollowWithinCollider>();
        follower.transformToFollow = led;
        follower.colliderBoundary = boundary;
        led.Position = new Vector3(20, 2, 0);
        world.Frame(0.01f);
        Assert.Equal(new Vector3(5, 2, 0), follower.Position);
        led.Position = new Vector3(1, 2, 3);
        world.Frame(0.01f);
        Assert.Equal(led.Position, follower.Position);
    }
}
