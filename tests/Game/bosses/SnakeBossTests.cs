using Vorax.Content.Bosses;

namespace Vorax.Tests;

public sealed class SnakeBossTests : IDisposable
{
    private static readonly Template Template = BossCatalogue.All.Single(static kind => kind.Name == "snake").Level.bossSpawnDefinition!.entityPrefab!;

    private readonly TestStage stage = new();

    // Who tries again sees no entrance.
    public SnakeBossTests() => LevelSettings.levelLoadedAsRetry = true;

    public void Dispose()
    {
        LevelSettings.levelLoadedAsRetry = false;
        stage.Dispose();
    }

    /// <summary>Its body hurts whoever flies into it, and he may begin whenever he wants.</summary>
    [Theory]
    [InlineData(-13, 50)]
    [InlineData(90, 230)]
    public void Before_the_match_it_leaves_the_way_of_the_first_swing_free(float aside, float ahead)
    {
        var start = new Vector3(0, 104, -272);
        stage.Player.StopPlayerImmediate();
        stage.Player.Position = start;
        stage.World.Create("Match that has not begun").Add<GameManager>().Enabled = false;
        var boss = TestArena.Spawn<SnakeBoss>(Template, start + new Vector3(aside, 10, ahead));
        for (int i = 0; i < 25; i++)
        {
            stage.Run(1);
            Assert.DoesNotContain(boss.objectTrail!.segments, part => IsInTheWay(part.Position - start));
        }
        Assert.Equal(SnakeEnemy.SnakeEnemyStates.Orbit, boss.snakeEnemyState);

        // What stands nearer at first he has before his eyes.
        static bool IsInTheWay(Vector3 way) => way.Z is > 60 and < 150 && Math.Abs(way.X) < 30;
    }

    [Fact]
    public void Having_won_it_brakes_as_its_gate_opens()
    {
        var boss = TestArena.Spawn<SnakeBoss>(Template, new Vector3(0, 120, 0));
        stage.Run(1);
        LevelSettings.levelLoadedAsRetry = false;
        boss.SpawnOut();
        var place = boss.Position;
        stage.Run(0.1f);
        Assert.InRange(Vector3.Distance(place, boss.Position), 1, 4);
        stage.Run(1);
        Assert.InRange(Vector3.Distance(place, boss.Position), 4, 8);
    }
}
