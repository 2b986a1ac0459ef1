namespace Vorax.Tests;

public sealed class WarpPortalTests
{
    [Theory]
    [InlineData(true, 30, 0)]
    [InlineData(false, 0, 30)]
    public void One_comes_out_beside_the_exit_as_fast_as_before(bool redirects, float east, float north)
    {
        using var match = new MatchWorld();
        var exit = match.World.Create("Exit");
        exit.SetPose(new Vector3(500, 50, 0), Maths.Euler(0, 90, 0));
        var gate = match.World.Create("Gate");
        var opening = gate.Add<BoxCollider>();
        (opening.Size, opening.IsTrigger) = (new Vector3(20, 20, 4), true);
        var portal = gate.Add<WarpPortal>();
        (portal.layerMask, portal.exitTransform, portal.redirectVelocityToExitForward) = (Layers.Mask(Layers.Player), exit, redirects);
        Body? warped = null;
        int warps = 0;
        portal.OnPortalEntered += body => (warped, warps) = (body, warps + 1);
        var ball = AddBall(Layers.Player);
        var stranger = AddBall(Layers.Enemy);
        for (int i = 0; i < 80 && warped is null; i++)
            match.Run(1 / 80f);
        Assert.Equal(ball, warped);
        // What was to his right is to the right of the exit.
        Assert.Equal(-2, ball.Position.Z, 0.01f);
        Assert.InRange(ball.Position.X, 495, 505);
        Assert.True(Vector3.Distance(new Vector3(east, 0, north), ball.Velocity) < 0.1f, $"{ball.Velocity}");
        Assert.InRange(stranger.Position.X, -3, -1);
        match.Run(0.5f);
        Assert.Equal(1, warps);

        Body AddBall(int layer)
        {
            var root = match.World.Create("Ball");
            root.Layer = layer;
            root.Position = new Vector3(layer == Layers.Player ? 2 : -2, 0, -8);
            root.Add<SphereCollider>().Radius = 0.5f;
            // It gets there first, as a player's hands do that reach for things.
            var reach = new GameObject("Reach", root) { Layer = Layers.Trigger }.Add<SphereCollider>();
            (reach.Radius, reach.IsTrigger) = (3, true);
            var body = root.Add<Body>();
            (body.UseGravity, body.Velocity) = (false, new Vector3(0, 0, 30));
            return body;
        }
    }
}
