namespace Vorax.Tests;

public sealed class GrappleRopeTests : IDisposable
{
    private static Template Link(float height) => new("Link", root =>
    {
        root.LocalScale = new Vector3(1, height, 1);
        root.Add<Body>().Drag = 1;
        root.Add<BallJoint>();
    });

    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private GrappleRope Hang(int joints, float linkHeight, bool hasJoints = true)
    {
        var chain = new GameObject("Chain");
        var rope = chain.Add<GrappleRope>();
        rope.leftHandle = Handle(-6, true);
        rope.rightHandle = Handle(6, hasJoints);
        rope.jointPrefab = Link(linkHeight);
        rope.numJoints = joints;
        chain.Enter();
        world.Run(0.1f);
        return rope;

        GameObject Handle(float x, bool hasJoint)
        {
            var handle = new GameObject("Handle", chain) { LocalPosition = new Vector3(x, 50, 0) };
            handle.Add<Body>().Kinematic = true;
            if (hasJoint)
                handle.Add<BallJoint>();
            return handle;
        }
    }

    private List<GameObject> Links()
    {
        var found = new List<Body>();
        world.FindAll(found);
        return [.. found.Select(static body => body.Object).Where(static link => link.Name.Contains("_joint_", StringComparison.Ordinal))];
    }

    [Theory]
    [InlineData(5, 2, 0.45f)]
    // A single link is a bar: only at half its height it is as long as the way between the handles.
    [InlineData(1, 0, 0.5f)]
    public void The_chain_hangs_between_its_handles(int joints, int middle, float linkHeight)
    {
        var rope = Hang(joints, linkHeight);
        Assert.Equal(Enumerable.Range(0, joints).Select(static i => $"Chain_joint_{i}"), Links().Select(static link => link.Name).Order());
        Assert.Equal($"Chain_joint_{middle}", rope.centralJoint!.Name);
        Assert.True(rope.centralJoint.Get<SphereCollider>()!.IsTrigger);
        world.Run(20);
        // Below the handles, and not torn off them.
        Assert.All(Links(), static link => Assert.InRange(link.Position.Y, 40, 50));
        Assert.InRange(rope.centralJoint.Position.X, -3, 3);
        Assert.InRange(rope.centralJoint.Get<Body>()!.Velocity.Length(), 0, 0.5f);
    }

    [Fact]
    public void Without_a_joint_on_each_handle_there_is_no_chain()
    {
        Hang(5, 0.45f, hasJoints: false);
        Assert.Empty(Links());
    }
}
