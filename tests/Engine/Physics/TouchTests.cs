namespace Vorax.Tests;

/// <summary>Who hears of whom, and how often.</summary>
public class TouchTests
{
    private static readonly Action<Body> Kinematic = b => b.Kinematic = true;

    private static readonly Action<Body> Weightless = b => b.UseGravity = false;

    /// <summary>Ways to carry a ball of radius 0.5 from x = -4 through the origin to x = 4 within a second.</summary>
    public static TheoryData<string, Action<Body>, Action<Collider, float>> Movers => new()
    {
        { "flies", b => { Weightless(b); b.Velocity = new Vector3(8, 0, 0); }, (_, _) => { } },
        { "is moved by hand", Kinematic, (c, x) => c.Object.Position = new Vector3(x, 0, 0) },
        { "is brought", Kinematic, (c, x) => c.Body!.MovePosition(new Vector3(x, 0, 0)) },
        { "is moved by hand while physics could", Weightless, (c, x) => c.Object.Position = new Vector3(x, 0, 0) },
    };

    [Theory]
    [MemberData(nameof(Movers))]
    public void Whoever_passes_a_trigger_enters_and_leaves_it_once(string how, Action<Body> body, Action<Collider, float> move)
    {
        using var world = new World();
        var zone = world.Place<BoxCollider>("zone", Vector3.Zero, b => b.IsTrigger = true);
        var ball = world.Place<SphereCollider>("ball", new Vector3(-4, 0, 0), body: body);
        for (int i = 0; i < 80; i++)
        {
            move(ball, -4 + i * 0.1f);
            world.Frame(PhysicsWorld.Step);
        }
        Assert.True(zone.Heard() == "in:ball out:ball", $"A ball that {how}: {zone.Heard()}");
        Assert.Equal("in:zone out:zone", ball.Heard());
    }

    [Theory]
    [InlineData(false, 100)]
    [InlineData(false, 250)]
    [InlineData(true, 250)]
    public void Nobody_is_too_fast_for_a_thin_trigger(bool byHand, float speed)
    {
        using var world = new World();
        var ring = world.Place<BoxCollider>("ring", new Vector3(20.3f, 0, 0), b => (b.Size, b.IsTrigger) = (new Vector3(0.05f, 5, 5), true));
        var ball = world.Place<SphereCollider>("ball", Vector3.Zero, body: byHand ? Kinematic : Weightless);
        ball.Body!.Velocity = new Vector3(speed, 0, 0);
        for (int i = 0; i < 40; i++)
        {
            if (byHand)
                ball.Object.Position += new Vector3(speed * PhysicsWorld.Step, 0, 0);
            world.Frame(PhysicsWorld.Step);
        }
        Assert.Equal("in:ball out:ball", ring.Heard());
    }

    [Fact]
    public void Who_is_put_somewhere_else_met_nothing_on_the_way()
    {
        using var world = new World();
        var zone = world.Place<BoxCollider>("zone", Vector3.Zero, b => b.IsTrigger = true);
        var ball = world.Place<SphereCollider>("ball", new Vector3(-30, 0, 0), body: Weightless);
        world.Run(0.1f);
        ball.Object.Position = new Vector3(30, 0, 0);
        world.Run(0.1f);
        Assert.Empty(zone.Heard());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_trigger_that_grows_takes_in_who_stands_there(bool byScale)
    {
        using var world = new World();
        var zone = world.Place<SphereCollider>("zone", Vector3.Zero, s => (s.Radius, s.IsTrigger) = (byScale ? 1 : 0, true));
        zone.Object.LocalScale = byScale ? Vector3.Zero : Vector3.One;
        world.Place<SphereCollider>("enemy", new Vector3(5, 0, 0), body: Kinematic);
        world.Run(0.1f);
        Assert.Empty(zone.Heard());
        for (float size = 0; size < 10; size += 0.5f)
        {
            if (byScale)
                zone.Object.LocalScale = new Vector3(size);
            else
                zone.Radius = size;
            world.Frame(PhysicsWorld.Step);
            Assert.Equal(size >= 4.5f ? "in:enemy" : "", zone.Heard());
        }
        zone.Object.LocalScale = Vector3.Zero;
        world.Run(0.1f);
        Assert.Equal("in:enemy out:enemy", zone.Heard());
    }

    /// <summary>What becomes of a zone in which an enemy has hung still for a second, and what the zone has heard a second later.</summary>
    public static TheoryData<string, Action<Collider>, string> Changes => new()
    {
        { "stays", static _ => { }, "in:enemy" },
        { "goes", static zone => zone.Object.Position += new Vector3(5, 0, 0), "in:enemy out:enemy" },
        { "shrinks to nothing", static zone => zone.Object.LocalScale = Vector3.Zero, "in:enemy out:enemy" },
        { "leaves all layers", static zone => zone.World.Physics.SetCollision(Layers.Default, Layers.Default, false), "in:enemy out:enemy" },
        { "gets solid", static zone => zone.IsTrigger = false, "in:enemy hit:enemy" },
        { "is switched off", static zone => zone.Enabled = false, "in:enemy" },
        { "is switched off and on", static zone => (zone.Enabled, zone.Enabled) = (false, true), "in:enemy in:enemy" },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void Whoever_hangs_still_notices_what_changes_around_him(string how, Action<Collider> change, string expected)
    {
        using var world = new World();
        world.Place<SphereCollider>("enemy", Vector3.Zero, body: Kinematic);
        world.Run(1);
        var zone = world.Place<BoxCollider>("zone", Vector3.Zero, static b => b.IsTrigger = true);
        world.Run(1);
        change(zone);
        world.Run(1);
        Assert.True(zone.Heard() == expected, $"A zone that {how}: {zone.Heard()}");
    }

    [Fact]
    public void A_fall_is_one_contact_however_long_the_box_lies()
    {
        using var world = new World();
        var floor = world.Floor();
        var box = world.Place<BoxCollider>("box", new Vector3(0, 3, 0), body: _ => { });
        world.Run(10);
        Assert.Equal("hit:box", floor.Heard());
        Assert.Equal("hit:floor", box.Heard());
        var contact = box.Get<Witness>()!.Contacts[0];
        Assert.InRange(contact.RelativeVelocity.Y, 6.7f, 7.1f);
        Assert.InRange(contact.Normal.Y, 0.999f, 1.001f);
        Assert.InRange(contact.Point.Y, -0.1f, 0.1f);
        Assert.InRange(floor.Get<Witness>()!.Contacts[0].RelativeVelocity.Y, -7.1f, -6.7f);
        box.Object.Position = new Vector3(0, 30, 0);
        world.Run(0.2f);
        Assert.Equal("hit:floor left:floor", box.Heard());
    }

    [Fact]
    public void Sliding_over_many_triangles_is_one_contact()
    {
        using var world = new World();
        var ground = world.Place<MeshCollider>("ground", Vector3.Zero, m => m.Mesh = TestMeshes.Grid(60, 1));
        var box = world.Place<BoxCollider>("box", new Vector3(2, 0.51f, 30), body: b =>
        {
            b.Friction = 0;
            b.Velocity = new Vector3(20, 0, 0);
        });
        world.Run(2);
        Assert.InRange(box.Position.X, 35, 43);
        Assert.Equal("hit:box", ground.Heard());
    }

    [Fact]
    public void What_is_moved_by_hand_hits_walls_and_its_like()
    {
        using var world = new World();
        var wall = world.Place<BoxCollider>("wall", new Vector3(5, 0, 0));
        var other = world.Place<SphereCollider>("other", new Vector3(2.5f, 0, 0), body: Kinematic);
        var enemy = world.Place<SphereCollider>("enemy", Vector3.Zero, body: Kinematic);
        for (int i = 0; i < 80; i++)
        {
            enemy.Object.Position = new Vector3(i * 0.1f, 0, 0);
            world.Frame(PhysicsWorld.Step);
        }
        Assert.Equal("hit:other left:other hit:wall left:wall", enemy.Heard());
        Assert.Equal("hit:enemy left:enemy", wall.Heard());
        Assert.Equal("hit:enemy left:enemy", other.Heard());
        var contact = wall.Get<Witness>()!.Contacts[0];
        Assert.InRange(contact.RelativeVelocity.X, 7.9f, 8.1f);
        Assert.InRange(contact.Normal.X, 0.99f, 1.01f);
    }

    /// <summary>What a trap does to the ball that falls into it, and what the trap hears within the next second.</summary>
    public static TheoryData<string, Action<Collider>, string> Reactions => new()
    {
        { "destroys", c => c.Object.Destroy(), "in:ball" },
        { "destroys at once", c => c.Object.DestroyNow(), "in:ball" },
        { "switches off", c => c.Object.SetActive(false), "in:ball" },
        { "switches off the collider", c => c.Enabled = false, "in:ball" },
        { "takes away the body", c => c.Body!.Destroy(), "in:ball out:ball" },
        { "teleports", c => c.Object.Position += new Vector3(50, 0, 0), "in:ball out:ball" },
        { "throws back", c => c.Body!.Velocity = new Vector3(0, 30, 0), "in:ball out:ball" },
        { "switches off and on", Toggle, "in:ball in:again out:again" },
        { "fails", _ => throw new InvalidOperationException("on purpose"), "in:ball out:ball" },
    };

    private static void Toggle(Collider collider)
    {
        if (collider.Object.Name == "again")
            return;
        collider.Object.Name = "again";
        collider.Object.SetActive(false);
        collider.Object.SetActive(true);
    }

    [Theory]
    [MemberData(nameof(Reactions))]
    public void Whoever_hears_may_do_anything(string what, Action<Collider> react, string expected)
    {
        using var world = new World();
        var trap = world.Place<BoxCollider>("trap", Vector3.Zero, b => b.IsTrigger = true);
        var ball = world.Place<SphereCollider>("ball", new Vector3(0, 3, 0), body: _ => { });
        trap.Get<Witness>()!.React = react;
        world.Run(2);
        Assert.True(trap.Heard() == expected, $"{what}: {trap.Heard()}");
    }

    [Fact]
    public void Components_beside_the_body_hear_for_its_colliders()
    {
        using var world = new World();
        world.Place<BoxCollider>("zone", Vector3.Zero, b => b.IsTrigger = true);
        var ship = new GameObject("ship") { Position = new Vector3(0, 0, 10) };
        var body = ship.Add<Body>();
        body.Kinematic = true;
        ship.Add<Witness>();
        var wing = new GameObject("wing", ship) { LocalPosition = new Vector3(0, 0, -5), LocalScale = new Vector3(2) };
        var collider = wing.Add<SphereCollider>();
        ship.Enter();
        world.Run(0.1f);
        Assert.Same(body, collider.Body);
        Assert.Empty(ship.Get<Witness>()!.Heard);
        ship.Position -= new Vector3(0, 0, 4);
        world.Run(0.1f);
        Assert.Equal(["in:zone"], ship.Get<Witness>()!.Heard);
    }

    [Fact]
    public void Layers_and_pairs_that_ignore_each_other_pass_through()
    {
        using var world = new World();
        world.Floor();
        var shot = world.Place<SphereCollider>("shot", new Vector3(0, 2, 0), body: _ => { });
        var gun = world.Place<BoxCollider>("gun", new Vector3(0, 0.5f, 0));
        world.Physics.IgnoreCollision(shot, gun);
        world.Run(1);
        Assert.InRange(shot.Position.Y, 0.4f, 0.6f);
        Assert.Equal("hit:floor", shot.Heard());

        shot.Object.SetActive(false);
        shot.Object.Position = new Vector3(0, 2, 0);
        shot.Object.SetActive(true);
        world.Run(1);
        Assert.InRange(shot.Position.Y, 1.4f, 1.6f);

        gun.Object.Layer = Layers.Obstacle;
        world.Physics.SetCollision(Layers.Default, Layers.Obstacle, false);
        world.Run(1);
        Assert.InRange(shot.Position.Y, 0.4f, 0.6f);

        shot.Body!.DetectCollisions = false;
        world.Run(1);
        Assert.True(shot.Position.Y < -2);
        Assert.Equal(1, world.Physics.OverlapSphere(shot.Position, 0.1f, new Collider[1]));
    }

    [Theory]
    [InlineData(0.01f, true)]
    [InlineData(1.4f, true)]
    [InlineData(1.6f, false)]
    public void Two_solid_balls_know_how_they_lie_in_each_other(float apart, bool touches)
    {
        using var world = new World();
        var large = world.Place<SphereCollider>("large", Vector3.Zero, static ball => ball.Radius = 1, Kinematic);
        world.Place<SphereCollider>("small", new Vector3(apart, 0, 0), body: Kinematic);
        world.Run(0.1f);
        var contacts = large.Get<Witness>()!.Contacts;
        Assert.Equal(touches ? 1 : 0, contacts.Count);
        Assert.All(contacts, static contact => Assert.True(contact.Normal.X < -0.99f && Vector3.Distance(contact.Point, Vector3.UnitX) < 0.6f));
    }
}
