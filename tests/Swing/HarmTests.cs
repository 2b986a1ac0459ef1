/*
 * Checks health lost to burning places, electrified hook points and stinging enemies by playing
 * short scenes on a Stage and comparing health before and after. Each scene makes its own stage
 * first, then puts fires or enemies into it and lets frames pass. Where the frame rate matters,
 * Run steps the world directly; elsewhere the stage's own Run and RunUntil do. The expected
 * numbers rest on a player who starts with 10 health.
 */
using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Enemies;
using Vorax.Content.Training;
using Vorax.Engine;
using Xunit;

namespace Vorax.Tests.Swing;

/// <summary>What costs the player health besides shots: places that burn, and parts of enemies that he touches.</summary>
public class HarmTests
{
    /// <summary>
    /// Enemy with 3 health whose touch costs the player 2. It is a shared template, so that
    /// SimplePool can hand the same enemy out again after a despawn.
    /// </summary>
    private static readonly Template Stinger = new("Stinger", static root =>
    {
        root.Layer = Layers.Enemy;
        root.Add<Body>().Kinematic = true;
        root.Add<SphereCollider>().Radius = 2;
        root.Add<GrappleEnemy>().healthMax = 3;
        PlayerTouch.AddTo(root, 2).Hurts(2);
    });

    /// <summary>
    /// Steps the world in equal frames and rounds a broken count up: 3.05 seconds at 30 frames are
    /// 91.5, so 92 frames run.
    /// </summary>
    private static void Run(Stage stage, float seconds, int frameRate)
    {
        for (int i = 0; i < seconds * frameRate; i++)
            stage.World.Frame(1f / frameRate);
    }

    /// <summary>
    /// Puts a burning ball of radius 4 into the world, which harms only the given layer. Everything
    /// is set before Enter, and the returned component lets a test move the fire later.
    /// </summary>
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
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void Fire_costs_the_same_at_any_frame_rate_and_no_hit_protects_from_it(int frameRate)
    {
        using var stage = new Stage();
        var player = stage.Player;
        var fire = Fire(player.Position, 1.5f, Layers.Player);
        // Two hits at once cost only 1, from 10 to 9, so the player is still protected when the
        // burning begins.
        player.Damage(null, DamageTypes.Projectile, 1);
        player.Damage(null, DamageTypes.Projectile, 1);
        Assert.Equal(9, player.health);
        Run(stage, 2, frameRate);
        fire.Position += new Vector3(0, 100, 0);
        Run(stage, 1, frameRate);
        // Two seconds at 1.5 cost 3, so 9 becomes 6. The margin of 0.06 allows for frames at the
        // edges, and the second spent out of the fire must cost nothing.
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
        using var stage = new Stage();
        var point = HookPointTemplate.Template.Create(new Vector3(0, 10, 60)).Get<HookPoint>()!;
        stage.Run(0.2f);
        stage.Keys.Hold(PlayerAction.HookRight);
        stage.Run(0.3f);
        Assert.True(stage.Gun.isHooked);
        // This hit leaves 9 and starts the protection, so the 5 at the end means that the current
        // took 4 in spite of it.
        stage.Player.Damage(null, DamageTypes.Projectile, 1);
        stage.Player.StopPlayerImmediate();
        point.electrified = true;
        Run(stage, 3.05f, frameRate);
        Assert.Equal(5, stage.Player.health);
    }

    [Fact]
    public void Who_burned_and_lives_again_elsewhere_burns_no_more()
    {
        using var stage = new Stage();
        Fire(new Vector3(0, 50, 0), 5, Layers.Enemy);
        var enemy = SimplePool.Spawn(Stinger, new Vector3(0, 50, 0), Quaternion.Identity).Get<GrappleEnemy>()!;
        // Stops at the first loss: at 5 a second, 3 health would last only about 0.6 seconds, and
        // the enemy must still live when it is despawned.
        stage.RunUntil(() => enemy.health < 3);
        Assert.True(enemy.isAlive);
        SimplePool.Despawn(enemy.Object);
        // Unless the pool returns the very same enemy, the full health below would prove nothing
        // about burning that was left over.
        Assert.Same(enemy, SimplePool.Spawn(Stinger, new Vector3(0, 200, 0), Quaternion.Identity).Get<GrappleEnemy>());
        stage.Run(2);
        Assert.Equal(3, enemy.health);
    }

    [Fact]
    public void A_sting_hurts_at_each_touch_but_only_once_a_second()
    {
        using var stage = new Stage();
        var player = stage.Player;
        var enemy = SimplePool.Spawn(Stinger, new Vector3(0, 0, 50), Quaternion.Identity).Get<GrappleEnemy>()!;
        PlayerEntity? stung = null;
        player.OnDamageReported += (damaging, _, _, _) => stung = damaging;

        Touch(thenAway: 0.5f);
        Assert.Equal((8, enemy), (player.health, stung));
        // Starts about 0.6 seconds after the first touch, too early to hurt; the third starts
        // about 1.7 seconds after it and costs 2 again.
        Touch(thenAway: 1);
        Assert.Equal(8, player.health);
        Touch(thenAway: 0);
        Assert.Equal(6, player.health);

        void Touch(float thenAway)
        {
            enemy.Position = player.Position;
            stage.Run(0.1f);
            enemy.Position = player.Position + new Vector3(0, 0, 50);
            stage.Run(thenAway);
        }
    }

    [Fact]
    public void What_is_dangerous_to_touch_is_met_by_nobody_but_the_player()
    {
        using var stage = new Stage();
        // Counts the layers that meet EnemyTouch; a count of one, together with the player's layer
        // being met, leaves room for no other.
        int met = Enumerable.Range(0, Layers.Count).Count(layer => stage.World.Physics.Collide(Layers.EnemyTouch, layer));
        Assert.Equal((1, true), (met, stage.World.Physics.Collide(Layers.EnemyTouch, Layers.Player)));
    }
}
