using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Training;

namespace Vorax.Tests;

/// <summary>What costs the player health besides shots: places that burn, and parts of enemies that he touches.</summary>
public class HarmTests
{
    private static readonly Template Stinger = new("Stinger", static root =>
    {
        root.Layer = Layers.Enemy;
        root.Add<Body>().Kinematic = true;
        root.Add<SphereCollider>().Radius = 2;
        var enemy = root.Add<EnemyAI>();
        enemy.healthMax = 20;
        enemy.meleeBehaviour = MeleeBehaviour.DamageOnly;
        PlayerTouch.AddTo(root, 2).Hurts(2);
    });

    private static void Run(TestStage stage, float seconds, int frameRate)
    {
        for (int i = 0; i < seconds * frameRate; i++)
            stage.World.Frame(1f / frameRate);
    }

    private static DamageEntitiesInRange Fire(Vector3 place, float damagePerSecond, int layer)
    {
        var fire = new GameObject("Fire") { Layer = Layers.Trigger, Position = place };
        var ball = fire.Add<SphereCollider>();
        ball.Radius = 4;
        ball.IsTrigger = true;
        var harm = fire.Add<DamageEntitiesInRange>();
        harm.damagePerSecond = damagePerSecond;
        harm.layerMask = Layers.Mask(layer);
        fire.Enter();
        return harm;
    }

    [Theory]
    [InlineData(-40, 0, -1, 0)]
    [InlineData(40, 0, 1, 0)]
    [InlineData(0, 60, 0, 1)]
    public void The_red_flash_is_on_the_side_of_the_attacker(float x, float y, float right, float up)
    {
        using var stage = new TestStage();
        var attacker = SimplePool.Spawn(Stinger, stage.Player.hmdTransform.TransformPoint(new Vector3(x, y, 5)), Quaternion.Identity);
        stage.Player.Damage(attacker.Get<EnemyAI>(), DamageTypes.Projectile, 1);
        stage.Run(0.05f);
        var look = stage.World.Drawing.Screen;
        Assert.True(look.Edge.A > 0.3f);
        Assert.True(Vector2.Distance(new Vector2(right, up), look.EdgeSide) < 0.2f, $"{look.EdgeSide}");
    }

    [Fact]
    public void Little_health_does_not_paint_the_view_for_long()
    {
        using var stage = new TestStage();
        stage.Player.Damage(null, DamageTypes.Projectile, 8);
        stage.Run(6);
        Assert.True(stage.Player.healthCritical);
        Assert.Equal(0, stage.World.Drawing.Screen.Edge.A, 2);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void Fire_costs_the_same_at_any_frame_rate_and_no_hit_protects_from_it(int frameRate)
    {
        using var stage = new TestStage();
        var player = stage.Player;
        var fire = Fire(player.Position, 1.5f, Layers.Player);
        player.Damage(null, DamageTypes.Projectile, 1);
        player.Damage(null, DamageTypes.Projectile, 1);
        Assert.Equal(9, player.health);
        Run(stage, 2, frameRate);
        fire.Position += new Vector3(0, 100, 0);
        Run(stage, 1, frameRate);
        Assert.InRange(player.health, 5.94f, 6.06f);
        // Nor does it protect from hits.
        player.Damage(null, DamageTypes.Projectile, 1);
        Assert.InRange(player.health, 4.94f, 5.06f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void An_electrified_hook_point_costs_the_same_at_any_frame_rate(int frameRate)
    {
        using var stage = new TestStage();
        var point = HookPointTemplate.Template.Create(new Vector3(0, 10, 60)).Get<HookPoint>()!;
        stage.Run(0.2f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.3f);
        Assert.True(stage.Gun.isHooked);
        stage.Player.Damage(null, DamageTypes.Projectile, 1);
        stage.Player.StopPlayerImmediate();
        point.electrified = true;
        Run(stage, 3.05f, frameRate);
        Assert.Equal(5, stage.Player.health);
    }

    [Fact]
    public void Who_burned_and_lives_again_elsewhere_burns_no_more()
    {
        using var stage = new TestStage();
        Fire(new Vector3(0, 50, 0), 5, Layers.Enemy);
        var enemy = SimplePool.Spawn(Stinger, new Vector3(0, 50, 0), Quaternion.Identity).Get<GrappleEnemy>()!;
        stage.RunUntil(() => enemy.health < 20);
        Assert.True(enemy.isAlive);
        SimplePool.Despawn(enemy.Object);
        Assert.Same(enemy, SimplePool.Spawn(Stinger, new Vector3(0, 200, 0), Quaternion.Identity).Get<GrappleEnemy>());
        stage.Run(2);
        Assert.Equal(20, enemy.health);
    }

    [Fact]
    public void Who_rams_an_enemy_with_a_sting_hits_once_and_is_stung()
    {
        using var stage = new TestStage();
        var player = stage.Player;
        var enemy = SimplePool.Spawn(Stinger, new Vector3(0, 0.8f, 40), Quaternion.Identity).Get<GrappleEnemy>()!;
        PlayerEntity? stungBy = null;
        player.OnDamageReported += (damaging, _, _, _) => stungBy = damaging;
        stage.RunUntil(() => enemy.isAlive);
        player.rigidbody!.UseGravity = false;
        player.StartPlayerWithVelocity(new Vector3(0, 0, 80));
        stage.Run(1);
        Assert.True(player.Position.Z > 60);
        Assert.Equal((15, 8, enemy), (enemy.health, player.health, stungBy));
    }

    [Fact]
    public void Who_flies_through_a_ram_that_still_arrives_is_not_hurt()
    {
        using var stage = new TestStage();
        var player = stage.Player;
        player.StopPlayerImmediate();
        var ram = SimplePool.Spawn(RamTemplate.Template, player.Position - new Vector3(0, 0, 2), Quaternion.Identity).Get<GrappleEnemy>()!;
        stage.Run(0.4f);
        Assert.Equal((player.healthMax, PlayerEntity.LifeCycleState.Activating), (player.health, ram.lifeCycleState));
    }

    [Fact]
    public void A_trap_hurts_whoever_comes_back_only_after_a_second()
    {
        using var stage = new TestStage();
        var trap = new GameObject("Trap") { Layer = Layers.Trigger };
        trap.Add<SphereCollider>().IsTrigger = true;
        trap.Add<DamageTrigger>().damageMask = Layers.Mask(Layers.Enemy);
        trap.Enter();
        var enemy = SimplePool.Spawn(Stinger, new Vector3(0, 0, 50), Quaternion.Identity).Get<GrappleEnemy>()!;
        stage.RunUntil(() => enemy.isAlive);
        Assert.Equal([19, 19, 18], [ComeFor(0.5f), ComeFor(0.8f), ComeFor(0)]);

        float ComeFor(float awayAfterwards)
        {
            enemy.Position = trap.Position;
            stage.Run(0.1f);
            enemy.Position = new Vector3(0, 0, 50);
            stage.Run(awayAfterwards);
            return enemy.health;
        }
    }

    [Fact]
    public void Each_drop_that_strikes_somebody_hurts_him()
    {
        using var stage = new TestStage();
        var enemy = SimplePool.Spawn(Stinger, new Vector3(0, 0, 50), Quaternion.Identity).Get<GrappleEnemy>()!;
        stage.RunUntil(() => enemy.isAlive);
        var fountain = new GameObject("Fountain") { Position = new Vector3(0, 0, 45.1f) };
        var drops = fountain.Add<ParticleSystem>();
        drops.Shape = EmissionShape.Cone(0);
        drops.Speed = 20;
        drops.CollisionMask = Layers.Mask(Layers.Enemy);
        drops.DiesOnCollision = true;
        fountain.Add<DamageOnParticleCollision>().damage = 2;
        fountain.Enter();
        stage.Run(0.1f);
        drops.Emit(3);
        stage.Run(0.5f);
        Assert.Equal(14, enemy.health);
    }

    [Fact]
    public void What_is_dangerous_to_touch_is_met_by_nobody_but_the_player()
    {
        using var stage = new TestStage();
        int met = Enumerable.Range(0, Layers.Count).Count(layer => stage.World.Physics.Collide(Layers.EnemyTouch, layer));
        Assert.Equal((1, true), (met, stage.World.Physics.Collide(Layers.EnemyTouch, Layers.Player)));
    }
}
