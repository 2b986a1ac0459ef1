namespace Vorax.Tests;

public sealed class BombTests : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly World world = new();
    private readonly ScoreManager score;
    private readonly BombAbility bombs;

    public BombTests()
    {
        world.Create("Registry").Add<EntityManager>();
        score = world.Create("Score").Add<ScoreManager>();
        bombs = world.Create("Bombs").Add<BombAbility>();
    }

    public void Dispose() => world.Dispose();

    private GrappleEnemy EnemyAt(float distance, bool isAffected = true)
    {
        var enemy = world.Create("Enemy").Add<GrappleEnemy>();
        enemy.Position = new Vector3(distance, 0, 0);
        enemy.destroyOnDeath = false;
        enemy.isAffectedByBomb = isAffected;
        enemy.Initialize();
        return enemy;
    }

    private void Run(float seconds)
    {
        for (float run = 0; run < seconds; run += Frame)
            world.Frame(Frame);
    }

    [Fact]
    public void Light_runs_outwards_and_takes_whom_it_reaches()
    {
        var (near, immune, far) = (EnemyAt(20), EnemyAt(30, isAffected: false), EnemyAt(300));
        Run(Frame);
        bombs.UseBomb();
        // Whoever comes now has nothing to do with it.
        var late = EnemyAt(100);
        Run(0.3f);
        Assert.Equal((true, false), (near.killed, far.killed));
        Run(1.5f);
        Assert.Equal((true, false, false), (far.killed, immune.killed, late.killed));
    }

    [Fact]
    public void Each_costs_one_and_the_score_brings_more()
    {
        Run(Frame);
        Assert.Equal(2, bombs.bombCount);
        bombs.UseBomb();
        // A second press in the excitement costs nothing.
        bombs.UseBomb();
        Assert.Equal(1, bombs.bombCount);
        for (int i = 0; i < 2; i++)
        {
            Run(4);
            bombs.UseBomb();
        }
        Assert.Equal(0, bombs.bombCount);
        score.EarnEnemyPoints(900);
        Assert.Equal(0, bombs.bombCount);
        score.EarnEnemyPoints(25100);
        Assert.Equal(3, bombs.bombCount);
    }
}
