using Vorax.Content.Enemies;

namespace Vorax.Tests;

public sealed class TrafficTests : IDisposable
{
    private readonly MatchWorld match = new(new LevelData { levelName = "Traffic", showLevelStartPopup = false });

    public void Dispose() => match.Dispose();

    [Fact]
    public void Lanes_open_one_after_the_other_while_the_match_runs()
    {
        bool hasBegun = false;
        var street = new GameObject("Street");
        var control = street.Add<VoraxTrafficController>();
        var lanes = new List<VoraxTrafficEnemy>();
        for (int i = 0; i < 2; i++)
        {
            lanes.Add(FlyingCarTemplate.AddLane(street, new Vector3(i * 40, 0, 0), new Vector3(i * 40, 0, 300)));
            control.trafficGroups.Add(new TrafficGroup { voraxs = [lanes[i]], duration = 4 });
        }
        street.Enter();
        match.Match.OnGameStart += _ => hasBegun = true;
        while (!hasBegun)
            match.Run(0.02f);
        Assert.All(lanes, static lane => Assert.Equal(0, lane.voraxUnitsActive));
        match.Run(6.5f);
        int cars = lanes[0].voraxUnitsActive;
        Assert.InRange(cars, 6, 13);
        Assert.Equal(0, lanes[1].voraxUnitsActive);
        match.Run(3);
        Assert.True(lanes[0].voraxUnitsActive <= cars + 2);
        match.Run(2);
        Assert.InRange(lanes[1].voraxUnitsActive, 2, 13);
        Assert.Empty(match.Registry.enemies);

        match.Match.EndGame(GameManager.GameCompleteCondition.LevelComplete);
        match.Run(1);
        Assert.All(lanes, static lane => Assert.Equal(0, lane.voraxUnitsActive));
        match.Run(10);
        Assert.All(lanes, static lane => Assert.Equal(0, lane.voraxUnitsActive));
        Assert.Equal(0, match.World.Faults);
    }
}
