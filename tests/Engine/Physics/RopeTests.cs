namespace Vorax.Tests;

public class RopeTests
{
    private static readonly Vector3 Hook = new(0, 100, 0);

    private static Body Hang(World world, Vector3 fromHook, float gravity = 0, float drag = 0)
    {
        world.Physics.Gravity = new Vector3(0, -gravity, 0);
        return world.Place<SphereCollider>("swinger", Hook + fromHook, body: b =>
        {
            b.Drag = drag;
            b.FreezeRotation = true;
            b.Interpolate = false;
        }).Body!;
    }

    [Theory]
    [InlineData(30)]
    [InlineData(80)]
    [InlineData(144)]
    public void A_swing_keeps_its_length_and_reaches_the_same_speed_at_any_frame_rate(int framesPerSecond)
    {
        using var world = new World();
        var body = Hang(world, new Vector3(30, -40, 0), gravity: 20, drag: 0.1f);
        body.SetRope(0, Hook, 50);
        float speed = 0;
        for (int i = 0; i < framesPerSecond * 5 && body.Position.X > 0; i++)
        {
            world.Frame(1f / framesPerSecond);
            speed = body.Velocity.Length();
            Assert.InRange(body.Rope(0).Distance, 49.999f, 50.001f);
        }
        Assert.InRange(speed, 17.4f, 17.6f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_was_still_gets_no_speed_from_a_rope_that_begins_to_wind_whenever_that_happens(bool wasHeld)
    {
        for (int still = 76; still < 86; still++)
        {
            using var world = new World();
            var body = Hang(world, new Vector3(40, 0, 0));
            body.Kinematic = wasHeld;
            for (int i = 0; i < still; i++)
                world.Frame(PhysicsWorld.Step);
            body.Kinematic = false;
            body.SetRope(0, Hook, 40, wind: 5);
            world.Run(0.1f);
            Assert.InRange(body.Velocity.Length(), 0, 0.01f);
        }
    }

    [Fact]
    public void Circling_costs_no_speed()
    {
        using var world = new World();
        var body = Hang(world, new Vector3(10, 0, 0));
        body.Velocity = new Vector3(0, 0, 100);
        body.SetRope(0, Hook, 10);
        world.Run(10);
        Assert.InRange(body.Velocity.Length(), 99.9f, 100.1f);
        Assert.InRange(body.Rope(0).Distance, 9.999f, 10.001f);
    }

    [Fact]
    public void A_rope_wound_to_half_its_length_doubles_the_swing_and_leaves_nothing_of_its_own_speed()
    {
        using var world = new World();
        var body = Hang(world, new Vector3(40, 0, 0));
        body.Velocity = new Vector3(0, 0, 20);
        body.SetRope(0, Hook, 40, wind: 5);
        world.Run(4);
        var (outward, rope) = (Vector3.Normalize(body.Position - Hook), body.Rope(0));
        Assert.InRange(rope.Distance, 19.9f, 20.1f);
        Assert.InRange(body.Velocity.Length(), 39.8f, 40.2f);
        Assert.InRange(Vector3.Dot(body.Velocity, outward), -0.01f, 0.01f);
    }

    [Fact]
    public void A_rope_that_only_follows_its_hook_swings_nobody_faster()
    {
        using var world = new World();
        var body = Hang(world, new Vector3(40, 0, 0));
        body.Velocity = new Vector3(0, 0, 20);
        body.SetRope(0, Hook, 20);
        world.Run(2);
        Assert.InRange(body.Rope(0).Distance, 19.9f, 20.1f);
        Assert.InRange(body.Velocity.Length(), 19.9f, 20.1f);
    }

    [Fact]
    public void Whoever_lets_go_keeps_the_speed_of_the_pull_and_not_that_of_the_winding()
    {
        using var world = new World();
        var body = Hang(world, new Vector3(0, -60, 0));
        body.SetRope(0, Hook, 60, wind: 5, pull: 20);
        world.Run(1);
        Assert.InRange(body.Rope(0).Distance, 35, 36);
        body.ClearRope(0);
        world.Run(0.5f);
        Assert.InRange(body.Velocity.Y, 19.99f, 20.01f);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    public void Two_ropes_draw_nobody_harder_to_the_middle_between_their_hooks_than_one_reel_can(float off)
    {
        using var world = new World();
        var body = Hang(world, new Vector3(0, -off, 0));
        for (int step = 1; step <= 10; step++)
        {
            for (int slot = 0; slot < Body.RopeSlots; slot++)
                body.SetRope(slot, Hook + new Vector3(slot == 0 ? -50 : 100, 0, 0), 1000, wind: 5, pull: 30);
            world.Frame(PhysicsWorld.Step);
        }
        Assert.InRange(body.Velocity.Y, 30, 45);
    }

    [Fact]
    public void Two_ropes_on_one_hook_draw_a_fast_body_in_as_one_does()
    {
        var left = new float[Body.RopeSlots];
        for (int last = 0; last < Body.RopeSlots; last++)
        {
            using var world = new World();
            var body = Hang(world, new Vector3(0, -20, 0));
            body.Velocity = new Vector3(80, 0, 0);
            for (int step = 0; step < 20; step++)
            {
                for (int slot = 0; slot <= last; slot++)
                    body.SetRope(slot, Hook, 1000, pull: 40);
                world.Frame(PhysicsWorld.Step);
            }
            left[last] = Vector3.Distance(Hook, body.Position);
        }
        Assert.Equal(left[0], left[1], 0.1f);
    }

    [Fact]
    public void A_body_nearer_than_the_rope_is_long_flies_freely()
    {
        using var world = new World();
        var body = Hang(world, new Vector3(0, -10, 0), gravity: 20);
        body.SetRope(0, Hook, 30);
        world.Run(1);
        Assert.False(body.Rope(0).IsTaut);
        Assert.InRange(body.Velocity.Y, -20.1f, -19.5f);
        world.Run(2);
        Assert.True(body.Rope(0).IsTaut);
        Assert.InRange(body.Rope(0).Distance, 29.99f, 30.001f);
    }

    [Fact]
    public void Two_ropes_that_wind_against_each_other_hold_the_body_between_them()
    {
        using var world = new World();
        var body = Hang(world, new Vector3(0, -30, 0), gravity: 20);
        body.SetRope(0, Hook + new Vector3(20, 0, 0), 40, wind: 5);
        body.SetRope(1, Hook - new Vector3(20, 0, 0), 40, wind: 5);
        world.Run(15);
        Assert.InRange(body.Position.X, -0.5f, 0.5f);
        Assert.InRange(body.Position.Y, Hook.Y - 5, Hook.Y);
        Assert.True(body.Velocity.Length() < 10);
    }

    [Theory]
    [InlineData(25)]
    [InlineData(50)]
    [InlineData(100)]
    public void A_rope_pulls_nobody_through_a_wall_nor_flings_who_was_held_up(int pull)
    {
        using var world = new World();
        var body = Hang(world, new Vector3(0, -60, 0));
        body.Continuous = true;
        var wall = world.Place<BoxCollider>("wall", Hook - new Vector3(0, 20, 0), b => b.Size = new Vector3(50, 0.1f, 50));
        body.SetRope(0, Hook, 60, wind: 5, pull: pull);
        world.Run(4);
        Assert.InRange(body.Position.Y, Hook.Y - 22, Hook.Y - 20);
        wall.Object.SetActive(false);
        world.Run(0.1f);
        Assert.InRange(body.Velocity.Length(), 0, pull + 0.1f);
    }
}
