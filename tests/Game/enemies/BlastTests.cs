using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class BlastTests : IDisposable
{
    private static readonly Template Dummy = new("Dummy", static o => o.Add<GrappleEnemy>().healthMax = 10);

    private readonly TestArena arena = new();

    public void Dispose()
    {
        Assert.Equal(0, arena.World.Faults);
        arena.Dispose();
    }

    private static Blast At(Vector3 center, float damage = 1) => new(center, 10, damage, DamageTypes.Grenade, null);

    private static GrappleEnemy Place(float x) => TestArena.Spawn<GrappleEnemy>(Dummy, new Vector3(x, 0, 0));

    [Fact]
    public void Everybody_in_reach_takes_the_whole_damage_but_not_behind_a_shield()
    {
        GrappleEnemy[] enemies = [Place(1), Place(-10), Place(-10.1f), Place(8), Place(9)];
        enemies[3].CreateShield(Shields.Bubble);
        var shield = enemies[3].activeShield!;
        shield.Object.LocalScale = new Vector3(3);
        arena.Run(0.1f);
        At(Vector3.Zero).Strike(enemies[0]);
        Assert.Equal([10, 9, 10, 10, 10], enemies.Select(static enemy => enemy.health));
        // Two hide behind it, and it is hit once.
        Assert.Equal(shield.healthMax - 1, shield.health);
    }

    [Fact]
    public void A_large_enemy_is_reached_by_its_weak_points_and_each_is_hit_once()
    {
        var boss = TestArena.Spawn<GrappleEnemy>(new Template("Boss", static o =>
        {
            o.Add<GrappleEnemy>().healthMax = 10;
            o.Add<WeakpointMonitor>();
            for (int i = 0; i < 3; i++)
            {
                var point = new GameObject("Point", o) { LocalPosition = new Vector3(-20 - i * 5, 0, 0) };
                point.Add<Weakpoint>().healthMax = 3;
            }
        }), new Vector3(30, 0, 0));
        arena.Run(0.1f);
        At(new Vector3(-3, 0, 0)).Strike();
        Assert.Equal([3, 2, 2], boss.weakpointMonitor!.weakPoints.Select(static point => point.health));
        Assert.Equal(10, boss.health);
    }

    [Fact]
    public void A_hundred_that_set_one_another_off_make_no_garbage()
    {
        var mine = new Template("Mine", static o => o.Add<GrappleEnemy>());
        int blasts = 0;
        long Spent()
        {
            blasts = 0;
            var mines = Enumerable.Range(0, 100).Select(i => TestArena.Spawn<GrappleEnemy>(mine, new Vector3(i * 9, 0, 0))).ToArray();
            PlayerEntity.DeathHandler explode = (_, dead, _) =>
            {
                blasts++;
                At(dead.Position).Strike((GrappleEnemy)dead);
            };
            foreach (var one in mines)
                one.OnDeath += explode;
            long before = GC.GetAllocatedBytesForCurrentThread();
            mines[0].Kill(null, DamageTypes.Grenade);
            long spent = GC.GetAllocatedBytesForCurrentThread() - before;
            foreach (var one in mines)
                one.OnDeath -= explode;
            Assert.Equal(100, blasts);
            return spent;
        }
        Spent();
        arena.Run(0.1f);
        Spent();
        arena.Run(0.1f);
        Assert.InRange(Spent(), 0, 1000);
    }
}
