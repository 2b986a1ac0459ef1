using Vorax.Content.Enemies;

namespace Vorax.Tests;

public sealed class FlyingMineTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Those_that_hunt_together_do_not_become_one_on_the_way()
    {
        foreach (var kind in (Template[])[FlyingMines.Hunting, FlyingMines.Pack, FlyingMines.Greedy])
        {
            var far = stage.Player.Position + new Vector3(0, 0, 150);
            var mines = Enumerable.Range(0, 4).Select(i => TestArena.Spawn<GrappleEnemy>(kind, far + new Vector3(3 * i, 0, 0))).ToList();
            for (int second = 0; second < 7; second++)
            {
                stage.Player.StopPlayerImmediate();
                stage.Run(1);
            }
            Assert.All(mines, mine => Assert.All(mines, other => Assert.True(mine == other || Vector3.Distance(mine.Position, other.Position) > 2.5f)));
            mines.ForEach(static mine => mine.Despawn(silent: true));
        }
    }
}
