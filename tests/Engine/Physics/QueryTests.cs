namespace Vorax.Tests;

public class QueryTests
{
    private readonly Hit[] hits = new Hit[16];
    private readonly Collider[] found = new Collider[16];

    private static readonly Vector3 Place = new(300, 20, -150);

    /// <summary>
    /// One collider each, turned, moved and scaled in its own way, and how far below a point 10 m above its object the
    /// surface lies.
    /// </summary>
    public static TheoryData<string, Action<GameObject>, float> Shapes => new()
    {
        { "box", o => o.Add<BoxCollider>().Size = new Vector3(2, 4, 2), 8 },
        { "box off centre", o => o.Add<BoxCollider>().Center = new Vector3(0, 1, 0), 8.5f },
        { "box in a scaled, turned object", o => { o.LocalScale = new Vector3(1, 1, 6); o.Rotation = Maths.Euler(90, 0, 0); o.Add<BoxCollider>(); }, 7 },
        { "box on its edge", o => { o.Rotation = Maths.Euler(45, 0, 0); o.Add<BoxCollider>(); }, 10 - MathF.Sqrt(0.5f) },
        { "sphere", o => { o.LocalScale = new Vector3(1, 3, 2); o.Add<SphereCollider>(); }, 8.5f },
        { "capsule", o => o.Add<CapsuleCollider>().Height = 6, 7 },
        { "lying capsule", o => o.Add<CapsuleCollider>().Axis = Vector3.UnitX, 9.5f },
        { "hull", o => o.Add<HullCollider>().SetPoints([new(1, 0, 1), new(-1, 0, 1), new(0, 0, -2), new(0, 3, 0)]), 7 },
        { "mesh", o => { o.Add<MeshCollider>().Mesh = TestMeshes.Grid(4, 1); o.Position -= new Vector3(2, 0, 2); }, 10 },
    };

    [Theory]
    [MemberData(nameof(Shapes))]
    public void Rays_spheres_and_nearest_points_agree_about_a_surface(string what, Action<GameObject> shape, float distance)
    {
        foreach (bool hasBody in new[] { false, true })
        {
            using var world = new World();
            var thing = new GameObject(what) { Position = Place };
            shape(thing);
            if (hasBody)
                thing.Add<Body>().Kinematic = true;
            thing.Enter();
            var collider = thing.Get<Collider>()!;
            var above = Place + new Vector3(0, 10, 0);
            var top = above - new Vector3(0, distance, 0);

            Assert.True(world.Physics.Raycast(above, new Vector3(0, -7, 0), out var hit), what);
            Assert.Same(thing, hit.Object);
            Near(distance, hit.Distance, what);
            Near(0, Vector3.Distance(top, hit.Point), what);
            Assert.True(hit.Normal.Y > 0.5f, what);
            Assert.False(world.Physics.Raycast(above, new Vector3(0, -1, 0), out _, distance - 0.01f), what);
            Assert.True(collider.Raycast(above, -Vector3.UnitY, out _), what);
            Near(distance, Vector3.Distance(above, collider.ClosestPoint(above)), what);

            Assert.True(world.Physics.SphereCast(above, 0.25f, -Vector3.UnitY, out hit), what);
            Assert.InRange(hit.Distance, distance - 0.6f, distance - 0.249f);
            Assert.Equal(1, world.Physics.OverlapSphere(above, distance + 0.01f, found));
            Assert.Equal(0, world.Physics.OverlapSphere(above, distance - 0.01f, found));
            Assert.Equal(1, world.Physics.OverlapBox(above, new Vector3(0.5f, distance + 0.1f, 0.5f), Quaternion.Identity, found));
            Assert.Equal(0, world.Physics.OverlapBox(above, new Vector3(0.1f, distance - 0.1f, 0.1f), Quaternion.Identity, found));
            Assert.InRange(collider.Bounds.Max.Y, top.Y - 0.001f, top.Y + 0.02f);
        }
    }

    private static void Near(float expected, float actual, string what) =>
        Assert.True(MathF.Abs(expected - actual) < 0.002f, $"{what}: {actual} instead of {expected}");

    [Fact]
    public void Things_are_found_where_they_are_now()
    {
        using var world = new World();
        var ball = world.Place<SphereCollider>("ball", Vector3.Zero, body: b => b.Kinematic = true);
        var wall = world.Place<BoxCollider>("wall", new Vector3(0, 0, 10));
        Assert.Equal("ball", Ahead());
        ball.Object.Position = new Vector3(0, 5, 0);
        Assert.Equal("wall", Ahead());
        wall.Object.SetActive(false);
        Assert.Equal("", Ahead());
        ball.Object.Position = Vector3.Zero;
        ball.Enabled = false;
        Assert.Equal("", Ahead());
        (ball.Enabled, ball.Radius) = (true, 4);
        Assert.Equal("ball", Ahead());
        ball.Object.DestroyNow();
        wall.Object.SetActive(true);
        wall.Object.SetParent(new GameObject("cart") { Position = new Vector3(1, 0, 0) }.Enter());
        Assert.Equal("wall", Ahead());
        wall.Object.Parent!.Position = new Vector3(3, 0, 0);
        Assert.Equal("", Ahead());

        string Ahead() => world.Physics.Raycast(new Vector3(0, 0, -20), Vector3.UnitZ, out var hit) ? hit.Object.Name : "";
    }

    [Fact]
    public void Masks_and_triggers_decide_what_is_seen()
    {
        using var world = new World();
        var near = world.Place<BoxCollider>("near", new Vector3(0, 0, 5), b => b.IsTrigger = true);
        var far = world.Place<BoxCollider>("far", new Vector3(0, 0, 10));
        far.Object.Layer = Layers.Enemy;
        Assert.Equal("far", Ahead(Layers.All, Triggers.Ignore));
        Assert.Equal("near", Ahead(Layers.All, Triggers.Include));
        Assert.Equal("far", Ahead(Layers.Mask(Layers.Enemy), Triggers.Include));
        Assert.Equal("", Ahead(Layers.Mask(Layers.Default), Triggers.Ignore));
        near.IsTrigger = false;
        Assert.Equal("near", Ahead(Layers.All, Triggers.Ignore));

        string Ahead(int mask, Triggers triggers) =>
            world.Physics.Linecast(Vector3.Zero, new Vector3(0, 0, 20), out var hit, mask, triggers) ? hit.Object.Name : "";
    }

    [Fact]
    public void What_a_sweep_begins_in_is_told_only_by_the_form_that_tells_all()
    {
        using var world = new World();
        world.Place<MeshCollider>("ground", new Vector3(-50, -1, -50), m => m.Mesh = TestMeshes.Grid(100, 1));
        world.Place<SphereCollider>("hand", Vector3.Zero, body: b => b.Kinematic = true);
        world.Place<BoxCollider>("enemy", new Vector3(0, 0, 20));
        world.Place<BoxCollider>("other", new Vector3(1, 0, 10));
        Assert.True(world.Physics.SphereCast(Vector3.Zero, 2, Vector3.UnitZ, out var hit));
        Assert.Equal("other", hit.Object.Name);

        int count = world.Physics.SphereCastAll(Vector3.Zero, 2, Vector3.UnitZ, hits, 40);
        Assert.Equal(["ground", "hand"], hits[..2].Select(h => h.Object.Name).Order());
        Assert.All(hits[..2], h => Assert.True(h is { StartedInside: true, Point: { X: 0, Y: 0, Z: 0 }, Distance: 0 }));
        Assert.Equal(["other", "enemy"], hits[2..count].Select(h => h.Object.Name));
    }

    [Fact]
    public void No_ray_slips_between_the_triangles_of_a_mesh_and_none_is_stopped_from_behind()
    {
        using var world = new World();
        world.Place<MeshCollider>("ground", new Vector3(-20, 0, -20), m => m.Mesh = TestMeshes.Grid(20, 2));
        for (float x = -19; x <= 19; x += 0.5f)
        {
            for (float z = -19; z <= 19; z += 0.5f)
            {
                Assert.True(world.Physics.Raycast(new Vector3(x, 30, z), -Vector3.UnitY, out var hit), $"{x} {z}");
                Assert.InRange(hit.Distance, 29.999f, 30.001f);
                Assert.False(world.Physics.Raycast(new Vector3(x, -30, z), Vector3.UnitY, out _), $"{x} {z} from below");
            }
        }
    }

    /// <summary>Many shapes at random, each asked alone, against one question to all.</summary>
    [Fact]
    public void Nothing_is_overlooked_in_a_crowd()
    {
        using var world = new World();
        var chance = new Rng(7);
        var all = new List<Collider>();
        for (int i = 0; i < 300; i++)
        {
            var place = chance.InsideUnitSphere * 60;
            Collider collider = (i % 3) switch
            {
                0 => world.Place<BoxCollider>("box", place, b => b.Size = new Vector3(1, 2, 5)),
                1 => world.Place<SphereCollider>("ball", place, b => b.Radius = 2, b => b.Kinematic = true),
                _ => world.Place<CapsuleCollider>("capsule", place, c => c.Height = 6),
            };
            collider.Object.Rotation = chance.Rotation;
            all.Add(collider);
        }
        var many = new Hit[300];
        for (int i = 0; i < 150; i++)
        {
            var origin = chance.OnUnitSphere * 80;
            var way = chance.InsideUnitSphere * 40 - origin;
            int expected = 0;
            float nearest = float.PositiveInfinity;
            foreach (var collider in all)
            {
                if (!collider.Raycast(origin, way, out var alone))
                {
                    Assert.False(i < 15 && PassesThrough(collider, origin, way));
                    continue;
                }
                expected++;
                nearest = Math.Min(nearest, alone.Distance);
                Assert.InRange(Vector3.Distance(alone.Point, collider.ClosestPoint(alone.Point)), 0, 0.001f);
            }
            bool any = world.Physics.Raycast(origin, way, out var hit);
            Assert.Equal(expected > 0, any);
            Assert.Equal(nearest, any ? hit.Distance : float.PositiveInfinity);
            Assert.Equal(expected, world.Physics.RaycastAll(origin, way, many));
        }
    }

    // As a menu that is drawn smaller on a narrow display.
    [Fact]
    public void What_shrinks_with_its_parent_is_met_where_it_stands_then()
    {
        using var world = new World();
        var parent = new GameObject("menu") { Position = Place }.Enter();
        var button = new GameObject("button", parent) { LocalPosition = new Vector3(10, 0, 0) };
        button.Add<BoxCollider>();
        world.Run(0.1f);
        parent.LocalScale = new Vector3(0.5f, 0.5f, 1);
        world.Run(0.1f);
        Assert.True(world.Physics.Raycast(button.Position - Vector3.UnitZ * 5, Vector3.UnitZ, out _, 10));
        Assert.False(world.Physics.Raycast(Place + new Vector3(10, 0, -5), Vector3.UnitZ, out _, 10));
    }

    private static bool PassesThrough(Collider collider, Vector3 origin, Vector3 way)
    {
        for (float share = 0; share < 2; share += 0.002f)
        {
            var point = origin + way * share;
            if (collider.ClosestPoint(point) == point)
                return true;
        }
        return false;
    }
}
