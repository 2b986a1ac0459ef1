namespace Vorax.Tests;

public class BodyTests
{
    private static Body Ball(World world, Vector3 position = default, Action<Body>? body = null) =>
        world.Place<SphereCollider>("ball", position, body: b =>
        {
            b.UseGravity = false;
            body?.Invoke(b);
        }).Body!;

    /// <summary>What a push does to the velocity of a body of 2 kg within one step.</summary>
    public static TheoryData<string, Action<Body>, Vector3> Pushes => new()
    {
        { "force", b => b.Push(new Vector3(0, 0, 80 * 6)), new Vector3(0, 0, 3) },
        { "impulse", b => b.Push(new Vector3(0, 0, 6), PushKind.Impulse), new Vector3(0, 0, 3) },
        { "velocity", b => b.Push(new Vector3(0, 0, 6), PushKind.Velocity), new Vector3(0, 0, 6) },
        { "blast", b => b.PushAway(new Vector3(0, 0, -5.5f), 8, 10, PushKind.Velocity), new Vector3(0, 0, 4) },
        { "blast from below", b => b.PushAway(new Vector3(0, 0, -1), 8, 1, PushKind.Velocity, lift: 1), new Vector3(0, 2.83f, 2.83f) },
        { "blast too far away", b => b.PushAway(new Vector3(0, 0, -5.5f), 8, 4.9f, PushKind.Velocity), Vector3.Zero },
        { "push on a kinematic body", b => { b.Kinematic = true; b.Push(new Vector3(0, 0, 6), PushKind.Impulse); }, Vector3.Zero },
        { "twist", b => b.Twist(new Vector3(5, 0, 0), PushKind.Impulse), Vector3.Zero },
    };

    [Theory]
    [MemberData(nameof(Pushes))]
    public void A_push_changes_the_velocity_at_once(string what, Action<Body> push, Vector3 expected)
    {
        using var world = new World();
        var body = Ball(world, body: b => b.Mass = 2);
        world.Run(0.1f);
        push(body);
        Assert.True(Vector3.Distance(expected, body.Velocity) < 0.01f, $"{what}: {body.Velocity}");
        world.Frame(PhysicsWorld.Step);
        Assert.True(Vector3.Distance(expected, body.Velocity) < 0.01f, $"{what}, a step later: {body.Velocity}");
    }

    [Fact]
    public void A_push_beside_the_middle_turns_the_body_and_nothing_turns_a_frozen_one()
    {
        using var world = new World();
        var body = Ball(world);
        var frozen = Ball(world, new Vector3(10, 0, 0), b => b.FreezeRotation = true);
        foreach (var one in new[] { body, frozen })
            one.PushAt(new Vector3(0, 0, 1), one.Position + new Vector3(0.5f, 0, 0), PushKind.Impulse);
        // Solid ball of 0.5 m and 1 kg: 0.5 Ns m against 0.1 kg m².
        Assert.InRange(body.AngularVelocity.Y, -5.2f, -4.8f);
        Assert.Equal(Vector3.Zero, frozen.AngularVelocity);
        body.SpinLimit = 2;
        world.Frame(PhysicsWorld.Step);
        Assert.InRange(body.AngularVelocity.Length(), 1.9f, 2.001f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.25f)]
    public void Gravity_and_drag_act_by_game_time(float scale)
    {
        using var world = new World();
        world.Clock.Scale = scale;
        var body = Ball(world, body: b => (b.UseGravity, b.Drag) = (true, 0.5f));
        world.Run(2 / scale);
        float expected = -9.81f / 0.5f * (1 - MathF.Exp(-0.5f * 2));
        Assert.InRange(body.Velocity.Y, expected - 0.15f, expected + 0.15f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void Turning_the_object_each_frame_costs_the_body_nothing_of_its_way(int framesPerSecond)
    {
        using var world = new World();
        var body = Ball(world, body: b => (b.Velocity, b.FreezeRotation) = (new Vector3(100, 0, 0), true));
        for (int i = 1; i <= framesPerSecond; i++)
        {
            world.Frame(1f / framesPerSecond);
            body.Rotation = Maths.Euler(0, i, 0);
            Assert.InRange(Maths.Angle(body.Rotation, Maths.Euler(0, i, 0)), 0, 0.1f);
        }
        Assert.InRange(body.Position.X, 97.4f, 100.1f);
    }

    [Fact]
    public void A_body_is_drawn_between_its_steps_and_steps_from_where_it_is()
    {
        using var world = new World();
        var body = Ball(world, body: b => b.Velocity = new Vector3(80, 0, 0));
        world.Frame(PhysicsWorld.Step);
        for (int i = 1; i < 10; i++)
        {
            world.Frame(PhysicsWorld.Step / 4);
            Assert.InRange(body.Position.X, i * 0.25f - 0.01f, i * 0.25f + 0.01f);
        }
        body.Interpolate = false;
        world.Frame(0);
        Assert.InRange(body.Position.X, 2.99f, 3.01f);
    }

    [Fact]
    public void A_body_that_becomes_kinematic_in_flight_stays_where_it_is_drawn()
    {
        using var world = new World();
        var body = Ball(world, body: b => b.Velocity = new Vector3(80, 0, 0));
        world.Frame(PhysicsWorld.Step * 1.5f);
        var drawn = body.Position;
        body.Kinematic = true;
        world.Run(0.1f);
        Assert.Equal(drawn, body.Position);
    }

    [Fact]
    public void A_small_shove_by_hand_moves_a_flying_body_along_and_a_big_one_puts_it_there()
    {
        using var world = new World();
        var body = Ball(world, body: b => b.Velocity = new Vector3(80, 0, 0));
        world.Run(0.5f);
        float before = body.Position.X;
        for (int i = 0; i < 40; i++)
        {
            body.Position += new Vector3(0, 0.1f, 0);
            world.Frame(PhysicsWorld.Step);
        }
        Assert.InRange(body.Position.X - before, 39.9f, 40.1f);
        Assert.InRange(body.Position.Y, 3.99f, 4.01f);

        body.Velocity = Vector3.Zero;
        body.Position = new Vector3(-7, 2, 1);
        world.Run(0.1f);
        Assert.Equal(new Vector3(-7, 2, 1), body.Position);
    }

    [Fact]
    public void A_body_comes_back_at_rest_where_its_object_stands()
    {
        using var world = new World();
        var body = Ball(world, body: b => b.Velocity = new Vector3(5, 0, 0));
        world.Run(0.1f);
        body.Object.SetActive(false);
        world.Run(0.1f);
        body.Object.Position = new Vector3(0, 8, 0);
        body.Object.SetActive(true);
        world.Run(0.1f);
        Assert.Equal(new Vector3(0, 8, 0), body.Position);
        body.Object.SetActive(false);
        body.Velocity = new Vector3(0, 0, 3);
        body.Object.SetActive(true);
        Assert.Equal(new Vector3(0, 0, 3), body.Velocity);
    }

    [Theory]
    [InlineData(150, 0)]
    [InlineData(300, 0)]
    [InlineData(60, 0.8f)]
    public void No_fast_body_passes_a_thin_wall_and_those_that_bounce_do(float speed, float bounciness)
    {
        using var world = new World();
        world.Physics.SetCollision(Layers.Player, Layers.Player, false);
        world.Place<BoxCollider>("wall", Vector3.Zero, b => b.Size = new Vector3(0.1f, 400, 400));
        var chance = new Rng(5);
        var bodies = new List<Body>();
        for (int i = 0; i < 200; i++)
        {
            var way = Vector3.Normalize(new Vector3(1, chance.Range(-1f, 1f), chance.Range(-1f, 1f)));
            var body = Ball(world, new Vector3(-20 - chance.Value, 0, 0), b => (b.Continuous, b.Bounciness) = (true, bounciness));
            body.Object.Layer = Layers.Player;
            body.Velocity = way * speed;
            bodies.Add(body);
        }
        world.Run(0.8f);
        Assert.All(bodies, b => Assert.InRange(b.Position.X, float.NegativeInfinity, 0));
        Assert.All(bodies, b => Assert.StartsWith("hit:wall", b.Get<Collider>()!.Heard()));
        if (bounciness > 0)
            Assert.All(bodies, b => Assert.InRange(b.Velocity.X, -speed * bounciness * 1.05f, -speed * bounciness * 0.5f));
    }

    public static TheoryData<string, Action<Body, BoxCollider>> Supports => new()
    {
        { "switched off", (_, floor) => floor.Object.SetActive(false) },
        { "moved away", (_, floor) => floor.Position += new Vector3(0, -9, 0) },
        { "opened", (_, floor) => floor.IsTrigger = true },
        { "made thinner", (_, floor) => floor.Size = new Vector3(200, 0.2f, 200) },
        { "ignored", (body, floor) => body.World.Physics.IgnoreCollision(body.Get<Collider>()!, floor) },
    };

    [Theory]
    [MemberData(nameof(Supports))]
    public void A_sleeper_wakes_when_its_floor_is(string what, Action<Body, BoxCollider> change)
    {
        using var world = new World();
        var floor = world.Floor();
        var body = Ball(world, new Vector3(0, 0.5f, 0), static b => b.UseGravity = true);
        world.Run(4);
        float height = body.Position.Y;
        change(body, floor);
        world.Run(0.5f);
        Assert.True(body.Position.Y < height - 0.5f, $"{what}: from {height} to {body.Position.Y}");
    }

    [Fact]
    public void What_floats_asleep_falls_once_it_has_weight()
    {
        using var world = new World();
        var body = Ball(world);
        world.Run(4);
        float height = body.Position.Y;
        body.UseGravity = true;
        world.Run(0.5f);
        Assert.True(body.Position.Y < height - 0.5f);
    }

    [Fact]
    public void Who_is_set_going_goes_even_if_he_was_about_to_fall_asleep()
    {
        for (int still = 76; still < 86; still++)
        {
            using var world = new World();
            var body = Ball(world);
            for (int i = 0; i < still; i++)
                world.Frame(PhysicsWorld.Step);
            body.Velocity = new Vector3(8, 0, 0);
            world.Run(0.5f);
            Assert.InRange(body.Position.X, 3.7f, 4.1f);
        }
    }

    [Fact]
    public void A_kinematic_body_that_is_brought_somewhere_pushes_what_is_in_its_way()
    {
        using var world = new World();
        var ram = Ball(world, body: b => b.Kinematic = true);
        var crate = Ball(world, new Vector3(2, 0, 0));
        for (int i = 1; i <= 40; i++)
        {
            ram.MovePosition(new Vector3(i * 0.1f, 0, 0));
            world.Frame(PhysicsWorld.Step);
        }
        world.Frame(PhysicsWorld.Step);
        Assert.Equal(new Vector3(4, 0, 0), ram.Position);
        Assert.True(crate.Position.X > 4.9f);
    }

    [Fact]
    public void A_kinematic_body_that_is_drawn_aside_on_its_way_goes_on_from_there()
    {
        using var world = new World();
        var flyer = Ball(world, body: b => b.Kinematic = true);
        world.Frame(PhysicsWorld.Step);
        flyer.Position += Vector3.UnitY;
        flyer.MovePosition(flyer.Position + Vector3.UnitX);
        flyer.Position += Vector3.UnitY;
        world.Frame(PhysicsWorld.Step);
        world.Frame(PhysicsWorld.Step);
        Assert.Equal(new Vector3(1, 2, 0), flyer.Position);
    }

    [Fact]
    public void A_body_below_a_moving_object_goes_along()
    {
        using var world = new World();
        var train = Ball(world, body: b => b.Velocity = new Vector3(8, 0, 0));
        var sword = new GameObject("sword", train.Object) { LocalPosition = new Vector3(0, 3, 0) };
        var blade = sword.Add<SphereCollider>();
        sword.Add<Body>().Kinematic = true;
        world.Run(1);
        Assert.NotSame(train, blade.Body);
        Assert.True(world.Physics.Raycast(new Vector3(train.Position.X, 10, 0), -Vector3.UnitY, out var hit));
        Assert.Same(sword, hit.Object);
    }

    /// <summary>As the guns of a boss that comes out of its gate.</summary>
    [Fact]
    public void A_body_below_something_that_grows_from_nothing_keeps_its_place_there()
    {
        using var world = new World();
        var giant = Ball(world, new Vector3(5, 90, -200), b => b.Kinematic = true).Object;
        giant.Rotation = Maths.Euler(10, 170, 3);
        giant.LocalScale = Vector3.Zero;
        var arm = new GameObject("arm", giant) { LocalPosition = new Vector3(4, 1, 2) };
        _ = new GameObject("hand", arm);
        arm.Add<SphereCollider>();
        arm.Add<Body>().Kinematic = true;
        for (int i = 0; i <= 50; i++)
        {
            giant.LocalScale = new Vector3(Math.Max(0, i - 10) / 40f);
            world.Frame(1 / 60f);
        }
        Assert.True(Vector3.Distance(new Vector3(4, 1, 2), arm.LocalPosition) < 0.01f, $"{arm.LocalPosition}");
    }

    [Fact]
    public void The_same_seed_gives_the_same_pile()
    {
        Assert.Equal(Pile(), Pile());

        static Vector3[] Pile()
        {
            using var world = new World();
            world.Floor();
            var boxes = new List<Body>();
            for (int i = 0; i < 60; i++)
                boxes.Add(world.Place<BoxCollider>("box", world.Random.InsideUnitSphere * 3 + new Vector3(0, 6, 0), body: _ => { }).Body!);
            world.Run(3);
            return [.. boxes.Select(b => b.Position)];
        }
    }

    [Fact]
    public void Steps_and_switching_leave_no_garbage()
    {
        using var world = new World();
        world.Floor();
        world.Place<SphereCollider>("zone", Vector3.Zero, s => (s.Radius, s.IsTrigger) = (4, true));
        var enemies = new List<Body>();
        for (int i = 0; i < 100; i++)
            enemies.Add(world.Place<SphereCollider>("enemy", new Vector3(i * 3, 2, 20), body: b => b.Kinematic = i % 10 > 0).Body!);
        var witnesses = new List<Witness>();
        world.FindAll(witnesses);
        witnesses.ForEach(w => w.Destroy());
        // The library's own sets grow for a while.
        Play(800);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(1600);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 1600.0, 0, 16);

        void Play(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                var enemy = enemies[i % enemies.Count].Object;
                enemy.SetActive(false);
                enemy.Position = new Vector3(i % 17 * 3, 3, i % 5 * 3);
                enemy.SetActive(true);
                world.Physics.SphereCast(enemy.Position, 1, Vector3.UnitX, out _);
                world.Frame(PhysicsWorld.Step);
            }
        }
    }
}
