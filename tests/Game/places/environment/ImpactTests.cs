namespace Vorax.Tests;

public class ImpactTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private sealed class Neighbour : Component, IMessageReceiver
    {
        public Impact? Heard;

        public void Receive(string message, object? argument) => Heard = message == "Impacted" ? (Impact?)argument : Heard;
    }

    [Fact]
    public void A_surface_answers_a_hit_by_its_material_and_tells_its_neighbours()
    {
        var surface = world.Create("Surface");
        var neighbour = surface.Add<Neighbour>();
        var struck = surface.Add<Impactable>();
        struck.Impact(Vector3.One, Vector3.UnitX, 3);
        Assert.Equal(new Impact(Vector3.One, Vector3.UnitX, 3), neighbour.Heard);

        struck.impactMaterial = new ImpactMaterialAsset { impactPrefabs = [new Template("Dust", static _ => { })] };
        struck.Impact(Vector3.One, Vector3.UnitX, 3);
        var dust = world.Roots.Single(static root => root.Name.StartsWith("Dust", StringComparison.Ordinal));
        Assert.True(Vector3.Distance(Vector3.UnitX, dust.Forward) < 1e-5f);
    }

    /// <summary>Who tumbles to his death bursts twice, and only the first burst is told what he was worth.</summary>
    [Fact]
    public void A_burst_shows_no_points_but_its_own()
    {
        var effect = new Template("Burst", static made => made.Add<EnemyDeath>().pointsText = made.Add<TextRenderer>());
        string[] shown = [.. new[] { 0, 500, 0 }.Select(points =>
        {
            var burst = SimplePool.Spawn(effect).Get<EnemyDeath>()!;
            if (points > 0)
                burst.points = points;
            world.Frame(1 / 60f);
            world.Frame(1 / 60f);
            string text = burst.pointsText!.Text;
            SimplePool.Despawn(burst.Object);
            return text;
        })];
        Assert.Equal(["", "500", ""], shown);
    }

    [Fact]
    public void Particles_tell_what_they_strike()
    {
        var wall = world.Create("Wall");
        wall.Position = new Vector3(0, 0, 5);
        wall.Add<BoxCollider>().Size = new Vector3(10, 10, 1);
        var fountain = world.Create("Fountain");
        var particles = fountain.Add<ParticleSystem>();
        particles.Shape = EmissionShape.Cone(0);
        particles.Speed = 20;
        particles.CollisionMask = Layers.Mask(Layers.Default);
        particles.DiesOnCollision = true;
        int hits = 0;
        fountain.Add<ParticleSystemCollisionUtility>().OnCollision += (count, events) =>
        {
            hits += count;
            Assert.All(events, hit => Assert.Same(wall, hit.Collider.Object));
        };
        particles.Emit(7);
        for (int i = 0; i < 30; i++)
            world.Frame(1 / 60f);
        Assert.Equal(7, hits);
    }
}
