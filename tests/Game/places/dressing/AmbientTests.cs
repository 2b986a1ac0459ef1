namespace Vorax.Tests;

public sealed class AmbientTests : IDisposable
{
    private const float Step = 1 / 80f;

    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(0, 7, 0)]
    [InlineData(2.5f, 7.575f, 1.25f)]
    [InlineData(50, 30, 50)]
    [InlineData(120, 30, 120)]
    public void Wind_grows_with_speed(float speed, float rate, float length)
    {
        var flyer = new GameObject("Flyer");
        var body = flyer.Add<Body>();
        body.UseGravity = false;
        body.Drag = 0;
        flyer.Add<WindParticles>();
        var streaks = new GameObject("Streaks", flyer).Add<ParticleSystem>();
        flyer.Enter();
        body.Velocity = new Vector3(0, 0, speed);
        world.Frame(Step);
        Assert.Equal(rate, streaks.RatePerMetre, 0.01f);
        Assert.Equal(length, streaks.LengthFactor, 0.01f);
    }

    [Fact]
    public void A_flipbook_leaves_out_its_last_picture_and_takes_the_shapes_backwards()
    {
        var board = new GameObject("Board");
        board.Add<MeshRenderer>().Show(null, new Material(Shaders.Unlit));
        var book = board.Add<ImpostorFlipbook>();
        book.animationSpeed = 20;
        for (int i = 0; i < 4; i++)
        {
            book.baseTextures.Add(new Texture($"base {i}", 1, 1));
            book.normalTextures.Add(new Texture($"normal {i}", 1, 1));
        }
        board.Enter();
        var shown = new List<string>();
        for (int i = 0; i < 5; i++)
        {
            world.Frame(0.06f);
            var values = board.Get<MeshRenderer>()!.Material!.Values;
            shown.Add($"{values.Texture("_ImposterBaseTex")!.Name}, {values.Texture("_ImposterWorldNormalDepthTex")!.Name}");
        }
        Assert.Equal(["base 1, normal 2", "base 2, normal 1", "base 0, normal 3", "base 1, normal 2", "base 2, normal 1"], shown);
    }

    [Fact]
    public void A_mesh_gets_its_own_bounds_back()
    {
        var mesh = new MeshBuilder().Box(Vector3.Zero, new Vector3(2)).Build("Box");
        var shown = new GameObject("Shown");
        var bounds = shown.Add<ForceMeshBounds>();
        bounds.boundsCentreAdd = new Vector3(0, 1, 0);
        bounds.boundsAdd = new Vector3(4);
        shown.Add<MeshRenderer>().Show(mesh, new Material(Shaders.Lit));
        shown.Enter();
        world.Frame(Step);
        Assert.Equal(new Bounds(new Vector3(0, 1, 0), new Vector3(6)), mesh.Bounds);
        bounds.boundsAdd = new Vector3(8);
        Assert.Equal(new Bounds(new Vector3(0, 1, 0), new Vector3(10)), mesh.Bounds);
        shown.DestroyNow();
        Assert.Equal(new Bounds(Vector3.Zero, new Vector3(2)), mesh.Bounds);
    }

    [Fact]
    public void A_ramp_is_baked_at_the_resolution_that_is_asked_for()
    {
        var ramp = new TextureCurve { green = Curve.Constant(1), blue = Curve.Constant(-3) };
        ramp.Bake();
        Assert.Equal((512, 1), (ramp.Texture.Width, ramp.Texture.Height));
        Assert.Equal([255, 255, 0, 255], ramp.Texture.Pixels[^4..].ToArray());
        ramp.resolution = 4;
        ramp.Bake();
        Assert.Equal([0, 64, 128, 191], Enumerable.Range(0, 4).Select(i => (int)ramp.Texture.Pixels[i * 4]));
    }

    [Fact]
    public void Whoever_touches_a_trail_and_whoever_drew_it_hear_of_each_other()
    {
        var drawer = new GameObject("Drawer") { Layer = Layers.Enemy };
        drawer.Add<Body>().Kinematic = true;
        drawer.Add<Ear>();
        var trail = drawer.Add<TrailRenderer>();
        trail.Width = Curve.Constant(0.5f);
        trail.PointDistance = 1;
        trail.Time = 100;
        drawer.Add<TrailTrigger>().layerMask = Layers.Mask(Layers.Player);
        drawer.Enter();
        // Two colliders are still one body.
        var touched = new GameObject("Touched") { Layer = Layers.Player, LocalPosition = new Vector3(5.5f, 0, 0) };
        touched.Add<Body>().Kinematic = true;
        touched.Add<BoxCollider>().Size = new Vector3(0.2f, 2, 2);
        touched.Add<SphereCollider>().Radius = 0.1f;
        touched.Add<Ear>();
        touched.Enter();
        for (int i = 0; i <= 12; i++)
        {
            drawer.Position = new Vector3(i, 0, 0);
            world.Frame(Step);
        }
        drawer.Get<Ear>()!.Heard.Clear();
        touched.Get<Ear>()!.Heard.Clear();
        world.Frame(Step);
        Assert.Equal(["Touched"], drawer.Get<Ear>()!.Heard.Distinct());
        Assert.Equal(["Drawer"], touched.Get<Ear>()!.Heard.Distinct());
        // The sphere that runs along the trail meets it in three pieces.
        Assert.Equal(3, touched.Get<Ear>()!.Heard.Count);
    }

    private sealed class Ear : Component, IMessageReceiver
    {
        public readonly List<string> Heard = [];

        public void Receive(string message, object? argument)
        {
            if (message == "OnTrailTriggerStay")
                Heard.Add(((Body)argument!).Object.Name);
        }
    }
}
