namespace Vorax.Tests;

public sealed class GrapplePointTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Only_the_player_takes_a_target()
    {
        var template = new Template("Target", static root =>
        {
            root.Add<SphereCollider>().IsTrigger = true;
            root.Add<GrapplePoint>();
        });
        var target = SimplePool.Spawn(template, new Vector3(0, 100, 0), Quaternion.Identity);
        var stranger = world.Place<SphereCollider>("Stranger", target.Position, body: static body => body.UseGravity = false);
        world.Run(0.1f);
        Assert.True(target.Active);
        stranger.Object.Destroy();
        world.Place<SphereCollider>("PlayerController", target.Position, body: static body => body.UseGravity = false);
        world.Run(0.1f);
        Assert.False(target.Active);
    }
}
