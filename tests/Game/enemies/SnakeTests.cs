using Vorax.Content.Enemies;
using Vorax.Content;
using static Vorax.Enemies.SnakeEnemy;

namespace Vorax.Tests;

public sealed class SnakeTests : IDisposable
{
    private readonly TestArena arena = new();

    // Its parts touch each other all the time: who may hurt whom is a rule of the game.
    public SnakeTests() => GameContent.Register(arena.World);

    public void Dispose()
    {
        Assert.Equal(0, arena.World.Faults);
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        arena.Dispose();
    }

    private SnakeEnemy Spawn(Template template)
    {
        var snake = TestArena.Spawn<SnakeEnemy>(template, new Vector3(0, 50, 0));
        snake.target = TestArena.Spawn<GrappleEnemy>(new Template("Prey", static root => root.Add<GrappleEnemy>()), new Vector3(0, 50, 60));
        arena.Run(1.5f);
        return snake;
    }

    private static void ShootOff(SnakeEnemy snake, int count)
    {
        foreach (var point in snake.weakpointMonitor!.remainingWeakPoints.Take(count).ToArray())
            point.Damage(null, DamageTypes.Projectile, 100);
    }

    [Theory]
    [InlineData(LevelSettings.Difficulty.Easy, 7, 2, 30)]
    [InlineData(LevelSettings.Difficulty.Normal, 9, 3, 40)]
    [InlineData(LevelSettings.Difficulty.Hard, 12, 4, 55)]
    public void Difficulty_changes_body_and_speed(LevelSettings.Difficulty difficulty, int segments, int weakPoints, float speed)
    {
        LevelSettings.difficulty = difficulty;
        var snake = Spawn(TwisterTemplates.Twister);
        Assert.Equal((segments + weakPoints, weakPoints), (snake.objectTrail!.segments.Count, snake.weakpointMonitor!.originalWeakpoints));
        Assert.Equal(speed, snake.snakeMovementController.movementSettings.moveSpeed);
    }

    [Fact]
    public void Of_the_next_one_all_is_seen_again()
    {
        Spawn(TwisterTemplates.Twister).Kill(null, DamageTypes.Other);
        arena.Run(2);
        var forms = new List<MeshRenderer>();
        Spawn(TwisterTemplates.Twister).Object.GetAllInChildren(forms);
        Assert.All(forms, static form => Assert.True(form.Enabled));
    }

    [Fact]
    public void Without_weak_points_it_bursts_and_is_gone()
    {
        var snake = Spawn(TwisterTemplates.Twister);
        snake.Damage(null, DamageTypes.Projectile, 100);
        Assert.True(snake.isAlive);
        ShootOff(snake, 1);
        Assert.Equal(SnakeEnemyStates.Damaged, snake.snakeEnemyState);
        ShootOff(snake, 2);
        Assert.Equal(SnakeEnemyStates.Dead, snake.snakeEnemyState);
        arena.Run(4);
        Assert.False(snake.Object.Active);
        Assert.Single(arena.Registry.enemies);
    }

    /// <summary>Whatever it does, and however it is torn out of it, it flies as before when it hunts again.</summary>
    [Fact]
    public void No_state_leaves_anything_behind()
    {
        var snake = Spawn(TwisterTemplates.Twister);
        var prey = snake.target!;
        var movement = snake.snakeMovementController;
        var before = Flight();
        foreach (var act in (Action[])[
            () => snake.TelegraphRam(prey), () => snake.Ram(prey), snake.Damaged, snake.SlitherAwayFromPlayer, () => movement.OrbitPosition(true),
            () => movement.TelegraphBossRam(prey), () => movement.AimRam(prey), () => movement.Ram(prey), () => movement.WeakpointDamaged(12, 15)])
        {
            act();
            arena.Run(0.3f);
            snake.Follow();
            Assert.Equal(before, Flight());
        }

        (float, float, bool, float, float) Flight() => (
            MathF.Round(movement.movementSettings.moveSpeed, 3), MathF.Round(movement.movementSettings.rotationSpeed, 3), movement.movementSettings.flockWithNeighbors,
            MathF.Round(movement.slitherSpeed, 3), movement.slitherSpeedMultipler);
    }

    [Fact]
    public void A_dead_one_lies_still_until_it_is_raised()
    {
        var snake = Spawn(TwisterTemplates.ZombieTwister);
        ShootOff(snake, 3);
        arena.Run(1);
        var place = snake.Position;
        arena.Run(1);
        Assert.Equal((false, place), (snake.isAlive, snake.Position));
        snake.Revive();
        arena.Run(1.5f);
        Assert.Equal((true, 3, SnakeEnemyStates.Follow), (snake.isAlive, snake.weakpointMonitor!.remainingWeakPointCount, snake.snakeEnemyState));
        ShootOff(snake, 3);
        Assert.False(snake.isAlive);
    }

    [Fact]
    public void Burnt_as_a_whole_and_raised_it_is_shot_at_its_weak_points_again()
    {
        var snake = Spawn(TwisterTemplates.ZombieTwister);
        snake.Kill(null, DamageTypes.KillSphere);
        snake.CallLater(snake.Revive, 1);
        arena.Run(2.5f);
        var point = snake.weakpointMonitor!.remainingWeakPoints[0];
        var struck = new Collider[16];
        int count = arena.World.Physics.OverlapSphere(point.Position, 0.1f, struck, Layers.Mask(Layers.Enemy));
        Assert.Contains(struck.Take(count), collider => collider.Body?.Get<PlayerEntity>() == point);
    }
}
