/*
 * Runs particle systems in a world frame by frame and checks counts, places and events. `Run`
 * turns seconds into frames of fixed length, so bursts, lives and ends fall at known times. `Fly`
 * plays one seeded effect and returns a position that stands for the whole run. The remaining
 * tests cover what a server simulates and what happens when a collision handler changes the system
 * that called it.
 */
namespace Vorax.Tests;

public class ParticleTests
{
    private const float FrameSeconds = 1 / 60f;

    [Fact]
    public void A_fast_emitter_leaves_an_even_row()
    {
        using var world = new World();
        var emitter = world.Create("emitter").Add<ParticleSystem>();
        emitter.Loops = true;
        // Ten frames of 5 metres at 2 particles per metre make 100. Without speed they stay where
        // they were born, and a life of 10 seconds outlasts the test.
        emitter.RatePerMetre = 2;
        emitter.Speed = 0;
        emitter.Life = 10;
        for (int i = 0; i < 10; i++)
        {
            emitter.Position += new Vector3(0, 0, 5);
            world.Frame(FrameSeconds);
        }
        Assert.Equal(100, emitter.Count);
        // Sorted by place, so the check does not depend on the order in which particles are
        // stored. A gap of 0.5 must hold across the frame borders too, where a burst at the
        // emitter's place would show.
        var places = emitter.Particles.ToArray().Select(particle => particle.Position.Z).Order().ToArray();
        for (int i = 1; i < places.Length; i++)
            Assert.Equal(0.5f, places[i] - places[i - 1], 0.01f);
    }

    [Fact]
    public void Bursts_can_be_rewritten_and_repeat()
    {
        using var world = new World();
        var system = world.Create("effect").Add<ParticleSystem>();
        // The burst fires at 0.1 and again at 0.3 seconds, so the checks at 0.2 and 0.4 each fall
        // between two firings. The count is changed after the burst was added, and the system must
        // use the new value.
        system.Bursts.Add(new ParticleBurst(3, time: 0.1f) { Repeats = 2, Interval = 0.2f });
        system.Bursts[0].MinCount = system.Bursts[0].MaxCount = 7;
        system.Play();
        Run(world, 0.2f);
        Assert.Equal(7, system.Count);
        Run(world, 0.2f);
        Assert.Equal(14, system.Count);
    }

    [Fact]
    public void The_last_particle_ends_an_effect_once()
    {
        using var world = new World();
        var system = world.Create("effect").Add<ParticleSystem>();
        system.Bursts.Add(new ParticleBurst(5));
        system.Duration = 0.1f;
        // Emission ends at 0.1 seconds but particles live for up to 0.4, so `Finished` has to wait
        // for the last of them. By 0.6 all are gone, and the counter would show a second call.
        system.Life = new Spread(0.2f, 0.4f);
        system.Play();
        int ends = 0;
        system.Finished.Add(() => ends++);
        Run(world, 0.3f);
        Assert.Equal((0, true), (ends, system.IsAlive));
        Run(world, 0.3f);
        Assert.Equal((1, false), (ends, system.IsAlive));
    }

    [Fact]
    public void On_a_server_only_those_fly_that_strike_somebody_and_all_take_their_time()
    {
        using var worlds = new NetworkWorlds();
        var world = worlds.AddServer<Server>().World;
        var (shown, striking) = (Add(world), Add(world));
        // A listener on `Collided` is the only difference between the two systems. It makes the
        // server fly the five particles; the other system keeps none but must still finish at its
        // proper time.
        striking.Collided.Add(static _ => { });
        var ends = new List<ParticleSystem>();
        foreach (var system in new[] { shown, striking })
            system.Finished.Add(() => ends.Add(system));
        Run(world, 0.3f);
        Assert.Equal((0, 5), (shown.Count, striking.Count));
        Assert.Empty(ends);
        Run(world, 0.3f);
        Assert.Equal([shown, striking], ends);

        static ParticleSystem Add(World world)
        {
            var system = world.Create("effect").Add<ParticleSystem>();
            system.Bursts.Add(new ParticleBurst(5));
            (system.Duration, system.Life) = (0.1f, 0.4f);
            system.Play();
            return system;
        }
    }

    [Fact]
    public void An_effect_that_its_own_strike_switches_off_did_not_finish()
    {
        using var world = new World();
        world.Create("floor").Add<BoxCollider>();
        var system = world.Create("effect").Add<ParticleSystem>();
        system.Position = new Vector3(0, 2, 0);
        system.Speed = 0;
        system.Gravity = new Vector3(0, -30, 0);
        system.CollisionMask = Layers.All;
        int ends = 0;
        system.Finished.Add(() => ends++);
        // The handler switches the object off in the middle of the system's own update. The effect
        // was broken off, so `Finished` must stay silent although no particle is left to wait for.
        system.Collided.Add(_ => system.Object.SetActive(false));
        system.Emit(1);
        Run(world, 0.9f);
        Assert.Equal((0, false), (ends, system.Object.Active));
    }

    [Fact]
    public void The_same_seed_gives_the_same_particles_and_leaves_the_game_s_chance_alone()
    {
        Assert.Equal(Fly(seed: 5), Fly(seed: 5));
        Assert.NotEqual(Fly(seed: 5), Fly(seed: 6));
    }

    [Fact]
    public void Particles_bounce_and_tell_whom_they_struck()
    {
        using var world = new World();
        var floor = world.Create("floor");
        // The floor's top lies at 0.5. A drop from height 3 needs about 0.41 seconds for the 2.5
        // metres, so all have landed once when 0.5 seconds have passed.
        floor.Add<BoxCollider>().Size = new Vector3(10, 1, 10);
        var rain = world.Create("rain").Add<ParticleSystem>();
        rain.Position = new Vector3(0, 3, 0);
        rain.Shape = EmissionShape.Box(new Vector3(1, 0, 1));
        rain.Speed = 0;
        rain.Gravity = new Vector3(0, -30, 0);
        rain.Life = 5;
        rain.CollisionMask = Layers.All;
        int struck = 0;
        rain.Collided.Add(collision =>
        {
            Assert.Same(floor, collision.Object);
            // One call can report several hits, so the hits are added up, not the calls.
            struck += collision.Hits.Count;
        });
        rain.Emit(20);
        Run(world, 0.5f);
        Assert.Equal(20, struck);
        foreach (var drop in rain.Particles)
            Assert.True(drop.Position.Y >= 0.49f, $"a drop fell through to {drop.Position.Y}");
        // Switched on while the drops are bouncing, so it must take effect at their next landing.
        // With a life of 5 seconds, age cannot be what removes them.
        rain.DiesOnCollision = true;
        Run(world, 1);
        Assert.Equal(0, rain.Count);
    }

    /// <summary>
    /// Plays a seeded effect for half a second and returns the last particle's position. Turbulence
    /// and emission both feed into it, so a differing random sequence shows up there. The world's
    /// own random state is noted before the system exists and must be unchanged afterwards.
    /// </summary>
    private static Vector3 Fly(int seed)
    {
        using var world = new World();
        ulong chance = world.Random.State;
        var system = world.Create("effect").Add<ParticleSystem>();
        system.Seed = seed;
        system.RatePerSecond = 100;
        system.Turbulence = 3;
        system.Play();
        Run(world, 0.5f);
        Assert.Equal(chance, world.Random.State);
        return system.Particles[^1].Position;
    }

    private static void Run(World world, float seconds)
    {
        // Stopping half a frame early keeps rounding in the sum from adding or losing a frame: 0.3
        // seconds give 18.
        for (float passed = 0; passed < seconds - FrameSeconds / 2; passed += FrameSeconds)
            world.Frame(FrameSeconds);
    }

    private sealed class Server : NetworkManager;
}
