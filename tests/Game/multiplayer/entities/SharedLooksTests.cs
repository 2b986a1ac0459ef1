using Vorax.Content.Enemies;
using Vorax.Content.Match;
using Vorax.Content.Online;

namespace Vorax.Tests;

/// <summary>What an enemy does shows on clients, also on those who come in the middle of it.</summary>
public sealed class SharedLooksTests : IDisposable
{
    private static readonly Template Hunted = new("Hunted", static made => made.Add<Somebody>());

    private readonly NetworkWorlds worlds = new();
    private readonly Session server;

    public SharedLooksTests() => server = worlds.AddServer<Session>();

    public void Dispose()
    {
        Assert.Equal(0, server.World.Faults);
        worlds.Dispose();
    }

    [Fact]
    public void A_scorcher_gathers_light_and_burns_for_everybody()
    {
        var enemy = Spawn<LaserEnemy>(ScorcherTemplate.Template);
        var early = AddClient();
        Command(enemy.ChargeLaser);
        worlds.Run(0.3);
        var seen = Seen<LaserEnemy>(early);
        Assert.True(seen.lockedObject!.Active);
        Assert.Equal(AttackSteps.Aims, seen.warning);
        Command(enemy.FireLaser);
        worlds.Run(0.3);
        var late = AddClient();
        Assert.Equal((true, false), (early.Sounds.Contains(enemy.fireSound), late.Sounds.Contains(enemy.fireSound)));
        foreach (var client in new[] { early, late })
        {
            Assert.False(Seen<LaserEnemy>(client).lockedObject!.Active);
            var beam = client.World.FindAny<LaserProjectile>();
            Assert.True(beam is { Object.Active: true });
            Assert.InRange(Vector3.Distance(beam.Position, Seen<LaserEnemy>(client).Position), 0, 10);
        }
        Command(enemy.Aim);
        worlds.Run(0.3);
        Assert.Null(late.World.FindAny<LaserProjectile>());
    }

    [Fact]
    public void All_see_a_gun_platform_shoot_at_whom_it_hunts()
    {
        var client = AddClient();
        var platform = Spawn<GrappleHitscanEnemy>(GunPlatformTemplate.Template);
        var hunted = Spawn<Somebody>(Hunted);
        hunted.Position = new Vector3(60, 0, 0);
        platform.target = hunted;
        worlds.Run(6);
        client.World.FindAny<Somebody>()!.Position = hunted.Position;
        client.Sounds.Clear();
        worlds.Run(4);
        Assert.Contains("Enemy_Play_Laser_Shot", client.Sounds);
        Assert.InRange(Maths.Angle(Seen<GrappleHitscanEnemy>(client).hitscanTransform.Forward, Vector3.UnitX), 0, 5);
    }

    [Fact]
    public void The_undead_lie_are_raised_and_stand_up_everywhere()
    {
        var fallen = Spawn<ZombieGrunt>(ZombieGruntTemplate.Template);
        var client = AddClient();
        var other = Spawn<ZombieGrunt>(ZombieGruntTemplate.Template);
        worlds.Run(2);
        Command(() => fallen.Kill(null, DamageTypes.Laser));
        worlds.Run(0.3);
        var seen = Seen<ZombieGrunt>(client);
        var late = AddClient();
        Assert.Equal((false, true), (seen.rendererParentTransform!.Active, seen.reviveVFXAnimator!.Object.Active));
        Assert.Equal((false, true), (Seen<ZombieGrunt>(late).rendererParentTransform!.Active, Seen<ZombieGrunt>(late).killed));
        for (int i = 0; i < 200 && fallen.killed; i++)
            worlds.Run(0.1);
        Assert.False(fallen.killed);
        worlds.Run(0.3);
        Assert.True(seen is { isAlive: true, rendererParentTransform.Active: true });
        Assert.True(other.isAlive);
    }

    [Fact]
    public void A_snake_that_is_raised_has_a_new_body_for_all()
    {
        var snake = Spawn<SnakeZombie>(TwisterTemplates.ZombieTwister);
        var client = AddClient();
        int identities = server.Objects.Count;
        Assert.True(identities > 1);
        for (int life = 0; life < 2; life++)
        {
            Command(() => snake.weakpointMonitor!.remainingWeakPoints.ToList().ForEach(static point => point.Kill(null, DamageTypes.Laser)));
            worlds.Run(0.5);
            Assert.Contains(client.Objects, static part => part.Get<SnakeSegment>() is { killed: true });
            Command(() => snake.Kill(null, DamageTypes.Laser));
            worlds.Run(0.5);
            Assert.True(Seen<SnakeZombie>(client).killed);
            Command(snake.Revive);
            worlds.Run(2);
            Assert.Equal((identities, identities), (server.Objects.Count, client.Objects.Count));
            Assert.All(client.Objects, static part => Assert.True(part.Get<PlayerEntity>() is { isAlive: true, killed: false }));
        }
        Assert.Equal(0, client.World.Faults);
    }

    private static T Seen<T>(Session client) where T : class => client.Objects[0].Get<T>()!;

    private void Command(Action command)
    {
        using var turn = server.World.Enter();
        command();
    }

    [Fact]
    public void A_shield_is_hit_breaks_and_grows_back_for_everybody()
    {
        var grunt = Spawn<Grunt>(GruntTemplates.Grunt);
        var early = AddClient();
        Command(() => grunt.CreateShield(Shields.SquadBubble));
        Command(() => grunt.activeShield!.Damage(null, DamageTypes.Laser, 2));
        worlds.Run(0.3);
        var clients = new[] { early, AddClient() };
        Assert.All(clients, client => Assert.Equal(4, Seen<Grunt>(client).activeShield!.health));

        var place = grunt.Position;
        var (before, behind) = (place - new Vector3(0, 0, 50), place + new Vector3(0, 0, 50));
        Command(() =>
        {
            Assert.Equal(grunt.identity!.NetId, SharedBodies.FindBetween(null, before, place, server.Time)?.Shield.Host.Id);
            Assert.NotNull(SharedBodies.FindBetween(null, before, behind, server.Time));
            Assert.Null(SharedBodies.FindBetween(null, place, behind, server.Time));
            Assert.Null(SharedBodies.FindBetween(null, before, before + new Vector3(50, 0, 0), server.Time));
            grunt.activeShield!.Damage(null, DamageTypes.Laser, 100);
        });
        worlds.Run(0.3);
        Assert.All(clients, client => Assert.False(Seen<Grunt>(client).activeShield!.isAlive));
        worlds.Run(grunt.activeShield!.reviveTime);
        Assert.All(clients, client => Assert.True(Seen<Grunt>(client).activeShield is { isAlive: true, health: 4 }));
        Command(() => grunt.Despawn(silent: true));
        worlds.Run(0.3);
        Assert.All(clients, static client => Assert.Empty(client.World.FindAny<EntityManager>()!.shields));
    }

    [Fact]
    public void A_pickup_flies_to_the_same_one_everywhere()
    {
        var client = AddClient();
        var (first, second) = (Spawn<Grunt>(GruntTemplates.Grunt), Spawn<Grunt>(GruntTemplates.Grunt));
        var pickup = Spawn<Pickup>(Pickups.Crystal);
        Command(() =>
        {
            pickup.AttractCollect(second.Object);
            pickup.AttractCollect(first.Object);
        });
        worlds.Run(0.2);
        var seen = client.World.FindAny<Pickup>()!;
        Assert.True(seen.isGettingCollected);
        Assert.Equal(second.identity!.NetId, seen.Get<SharedPickup>()!.chosen.Id);
        worlds.Run(2);
        Assert.Null(client.World.FindAny<Pickup>());
    }

    private Session AddClient()
    {
        var client = worlds.AddClient<Session>();
        worlds.Run(0.5);
        return client;
    }

    private T Spawn<T>(Template template) where T : class
    {
        T? made = null;
        Command(() => made = SimplePool.Spawn(template)!.Get<T>());
        worlds.Run(2);
        return made!;
    }

    private sealed class Session : PooledSession
    {
        public readonly List<string> Sounds = [];

        protected override void OnCreate()
        {
            base.OnCreate();
            Cast.Declare(Templates);
            Templates.Add(Hunted, static made => made.Add<NetworkIdentity>());
            World.Sound.Posted += (sound, _) => Sounds.Add(sound);
            World.Create("Registry").Add<EntityManager>();
        }
    }
}
