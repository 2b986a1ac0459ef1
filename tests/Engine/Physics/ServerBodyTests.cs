namespace Vorax.Tests;

/// <summary>A server moves hundreds of bodies by hand and spares itself what nobody asks for. Nothing must be missed by that.</summary>
public sealed class ServerBodyTests : IDisposable
{
    private readonly NetworkWorlds peers = new();
    private readonly World world;

    public ServerBodyTests() => world = peers.AddServer<NetworkManager>().World;

    [Fact]
    public void What_was_carried_along_without_a_shape_flies_off_from_where_it_is()
    {
        using var turn = world.Enter();
        var carrier = new GameObject("Carrier");
        var shown = new GameObject("Shown", carrier) { LocalPosition = new(0, 1, 0) };
        var body = shown.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        carrier.Enter();
        peers.Run(0.5);
        carrier.Position = new(50, 0, 0);
        peers.Run(0.5);
        body.Kinematic = false;
        body.Velocity = new(0, 8, 0);
        peers.Run(0.5);
        Assert.Equal(50, shown.Position.X, 0.01f);
        Assert.Equal(5, shown.Position.Y, 0.3f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_limb_meets_what_it_passes_whether_it_swings_or_is_carried(bool swings)
    {
        using var turn = world.Enter();
        var zone = world.Place<BoxCollider>("zone", Vector3.Zero, static box => box.IsTrigger = true);
        var trunk = new GameObject("Trunk") { Position = new(0, 3, 0) };
        trunk.Add<Body>().Kinematic = true;
        var limb = new GameObject("limb", trunk) { LocalPosition = new(-5, -3, 0) };
        limb.Add<SphereCollider>();
        trunk.Enter();
        peers.Run(0.1);
        for (int i = 0; i < 80; i++)
        {
            var moved = swings ? limb : trunk;
            moved.LocalPosition += new Vector3(0.125f, 0, 0);
            peers.Run(1 / 80.0);
        }
        Assert.Equal("in:limb out:limb", zone.Heard());
    }

    public void Dispose() => peers.Dispose();
}
