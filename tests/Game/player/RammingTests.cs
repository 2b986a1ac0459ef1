using Vorax.Content.Enemies;

namespace Vorax.Tests;

/// <summary>The body as a weapon.</summary>
public class RammingTests
{
    private const float Speed = 100;

    public static TheoryData<string> Targets => ["target", "grunt", "guard"];

    [Theory]
    [MemberData(nameof(Targets))]
    public void Whoever_is_fast_flies_through_what_he_kills(string name)
    {
        using var stage = new TestStage();
        var target = Spawn(stage, name, new Vector3(0, 1.6f, 60));
        stage.Player.StartPlayerWithVelocity(new Vector3(0, 0, Speed));
        stage.Player.rigidbody!.UseGravity = false;
        stage.Run(1);
        Assert.False(target.isAlive);
        Assert.True(stage.Player.Position.Z > 80);
        Assert.True(stage.Player.rigidbody.Velocity.Z > Speed * 0.8f);
    }

    [Fact]
    public void A_shield_that_holds_is_hurt_and_lets_him_pass()
    {
        using var stage = new TestStage();
        var guard = Spawn(stage, "guard", new Vector3(0, 1.6f, 60));
        var shield = guard.activeShield!;
        shield.healthMax = 50;
        shield.health = 50;
        stage.Player.StartPlayerWithVelocity(new Vector3(0, 0, Speed));
        stage.Player.rigidbody!.UseGravity = false;
        stage.Run(1);
        Assert.True(shield.health < 50);
        Assert.True(guard.isAlive);
        Assert.True(stage.Player.Position.Z > 80);
    }

    [Fact]
    public void A_blink_kills_a_training_target()
    {
        using var stage = new TestStage();
        var target = Spawn(stage, "target", new Vector3(0, 1.6f, 40));
        stage.Player.Blink(target.Position);
        stage.Run(0.6f);
        Assert.False(target.isAlive);
        Assert.False(stage.Player.blinkActive);
    }

    [Fact]
    public void Whoever_dashes_past_a_stream_draws_in_the_token_that_it_carries()
    {
        using var stage = new TestStage();
        var carrier = SimplePool.Spawn(TracerTemplates.Carrier, new Vector3(20, 0, 90), Quaternion.Identity).Get<VoraxCollectionToken>()!;
        var token = carrier.collectionToken!;
        stage.Player.Blink(new Vector3(0, 0, 160));
        stage.RunUntil(() => !token.isInitialized);
        Assert.True(token.collected);
        Assert.True(stage.Player.Position.Z > 150);
    }

    [Fact]
    public void A_respawn_ends_a_blink()
    {
        using var stage = new TestStage();
        stage.Player.Blink(new Vector3(0, 2, 300));
        stage.Run(0.1f);
        Assert.True(stage.Player.blinkActive);
        stage.Player.BringBack();
        var place = stage.Player.Position;
        stage.Run(0.05f);
        Assert.False(stage.Player.blinkActive);
        Assert.True(Vector3.Distance(place, stage.Player.Position) < 1);
    }

    private static GrappleEnemy Spawn(TestStage stage, string name, Vector3 place)
    {
        var template = name switch
        {
            "target" => TrainingTargetTemplate.Template,
            "grunt" => GruntTemplates.Grunt,
            _ => GruntTemplates.GuardedGrunt,
        };
        var enemy = SimplePool.Spawn(template, place, Quaternion.Identity).Get<GrappleEnemy>()!;
        stage.RunUntil(() => enemy.isAlive);
        // It stays where the player expects it.
        (enemy as EnemyAI)?.Stop();
        enemy.Position = place;
        return enemy;
    }
}
