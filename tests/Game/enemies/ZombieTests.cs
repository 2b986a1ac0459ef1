using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class ZombieTests : IDisposable
{
    private readonly TestArena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void The_nearest_of_its_kind_brings_a_zombie_back()
    {
        var fallen = TestArena.Spawn<ZombieGrunt>(ZombieGruntTemplate.Template);
        var near = TestArena.Spawn<ZombieGrunt>(ZombieGruntTemplate.Template, new Vector3(20, 0, 0));
        var far = TestArena.Spawn<ZombieGrunt>(ZombieGruntTemplate.Template, new Vector3(0, 0, 90));
        arena.Run(1);
        fallen.Kill(null, DamageTypes.Projectile);
        Assert.Equal(ZombieGrunt.ZombieGruntStates.ReviveOther, near.zombieGruntState);
        Assert.Equal(ZombieGrunt.ZombieGruntStates.Attack, far.zombieGruntState);
        Assert.True(fallen.isGettingRevived);
        Assert.Null(fallen.Object.GetInChildren<SoundEvent>());
        arena.Run(8);
        Assert.True(fallen.isAlive);
        Assert.Equal(fallen.healthMax, fallen.health);
        Assert.NotNull(fallen.Object.GetInChildren<SoundEvent>());
        Assert.Equal(0, arena.World.Faults);
    }

    [Fact]
    public void The_last_zombies_raise_their_dead_also_far_from_the_player()
    {
        using var stage = new TestStage();
        stage.Player.invulnerable = true;
        var fallen = SimplePool.Spawn(ZombieGruntTemplate.Template, new Vector3(0, 30, 130), Quaternion.Identity).Get<ZombieGrunt>()!;
        var helper = SimplePool.Spawn(ZombieGruntTemplate.Template, new Vector3(25, 30, 130), Quaternion.Identity).Get<ZombieGrunt>()!;
        stage.RunUntil(() => fallen.isAlive && helper.isAlive);
        fallen.Kill(null, DamageTypes.Projectile);
        for (int second = 0; second < 12; second++)
        {
            stage.Player.StopPlayerImmediate();
            stage.Run(1);
        }
        Assert.True(fallen.isAlive);
    }

    [Fact]
    public void Zombies_come_near_enough_to_raise_a_twister_from_every_side()
    {
        var fallen = new List<SnakeZombie>();
        for (int i = 0; i < 8; i++)
        {
            var place = new Vector3(400 * i, 0, 0);
            fallen.Add(TestArena.Spawn<SnakeZombie>(TwisterTemplates.ZombieTwister, place));
            TestArena.Spawn<ZombieGrunt>(ZombieGruntTemplate.Template, place + Vector3.Transform(new Vector3(0, 10, 60), Maths.Euler(0, 45 * i, 0)));
        }
        arena.Run(1);
        foreach (var snake in fallen)
            snake.Kill(null, DamageTypes.KillSphere);
        arena.Run(11);
        Assert.All(fallen, static snake => Assert.True(snake.isAlive));
    }

    [Fact]
    public void Who_is_leaving_does_not_stand_up_any_more()
    {
        var fallen = TestArena.Spawn<ZombieGrunt>(ZombieGruntTemplate.Template);
        TestArena.Spawn<ZombieGrunt>(ZombieGruntTemplate.Template, new Vector3(60, 0, 0));
        arena.Run(1);
        fallen.Kill(null, DamageTypes.Projectile);
        fallen.Revive();
        arena.Run(0.3f);
        fallen.Despawn(silent: false);
        arena.Run(0.4f);
        Assert.True(fallen.Object.Active);
        Assert.False(fallen.rendererParentTransform!.ActiveSelf);
        arena.Run(0.2f);
        Assert.False(fallen.Object.Active);
    }

    [Fact]
    public void When_nobody_is_left_to_come_the_dead_are_gone()
    {
        var first = TestArena.Spawn<ZombieGrunt>(ZombieGruntTemplate.Template);
        var second = TestArena.Spawn<ZombieGrunt>(ZombieGruntTemplate.Template, new Vector3(60, 0, 0));
        arena.Run(1);
        first.Kill(null, DamageTypes.Projectile);
        arena.Run(0.5f);
        Assert.Contains(first, arena.Registry.enemies);
        second.Kill(null, DamageTypes.Projectile);
        arena.Run(0.1f);
        Assert.Empty(arena.Registry.enemies);
        Assert.False(first.Object.Active);
    }
}
