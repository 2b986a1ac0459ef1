using Vorax.Content.Match;

namespace Vorax.Tests;

public sealed class DroneTests
{
    [Fact]
    public void The_drone_brings_the_score_wall_to_its_place_and_leaves_with_the_match()
    {
        var place = new Vector3(50, 90, 20);
        using var world = new MatchWorld(new LevelData { gameMode = GameManager.GameMode.Survival });
        var root = new GameObject("Root");
        var drone = Drone.Add(root, new GameObject("Boards", root) { LocalPosition = new(0, 2, 3) }, place);
        root.Enter();
        drone.Initialize();
        drone.Initialize();
        world.Run(0.5f);
        var wall = Assert.Single(drone.scoreboardUITransform!.Children);
        Assert.False(wall.Active);
        Assert.Equal(new Vector3(0, 2, 3), drone.Position);

        world.Match.BeginGame();
        world.Run(4);
        Assert.True(wall.Active);
        Assert.InRange(Vector3.Distance(place, wall.Position), 0, 0.01f);

        world.Match.EndGame(GameManager.GameCompleteCondition.LevelComplete);
        world.Run(3);
        Assert.True(Vector3.Distance(place, drone.Position) > 100);
        Assert.Equal(0, world.World.Faults);
    }
}
