namespace Vorax.Tests;

public sealed class LightningTests : IDisposable
{
    private static readonly Template Bolt = new("Bolt", static bolt => bolt.Add<ChainTrail>());

    private readonly MatchWorld match = new(new LevelData { gameMode = GameManager.GameMode.Sandbox, showLevelStartPopup = false });
    private readonly List<HookPoint> struck = [];
    private readonly HookPoint[] points;
    private readonly LightningRodController storm;

    public LightningTests()
    {
        match.Run(1);
        points = [.. Enumerable.Range(0, 6).Select(i => match.World.Create($"Point {i}").Add<HookPoint>())];
        storm = match.World.Create("Storm").Add<LightningRodController>();
        storm.timeBetweenStrikes = 2;
        storm.hookpointElectrifyTime = 100;
        storm.strikeDelay = 0.2f;
        storm.sparkPrefab = Bolt;
        match.Run(0.1f);
    }

    public void Dispose()
    {
        Assert.Equal(0, match.World.Faults);
        match.Dispose();
    }

    private static HookPointList SetOf(params HookPoint[] points)
    {
        var set = new HookPointList();
        set.list.AddRange(points);
        return set;
    }

    private void Run(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.02f)
        {
            match.Run(0.02f);
            struck.AddRange(points.Where(point => point.electrified && !struck.Contains(point)));
        }
    }

    [Fact]
    public void Sets_are_struck_in_turns_and_in_their_order()
    {
        storm.hookPointSets = [SetOf(points[3], points[1], points[0]), SetOf(points[5])];
        points[1].electrified = true;
        struck.Add(points[1]);
        match.Match.BeginGame();
        Run(1.9f);
        Assert.Single(struck);
        Run(0.7f);
        Assert.Equal([points[1], points[3], points[0]], struck);
        Run(2.2f);
        Assert.Equal([points[1], points[3], points[0], points[5]], struck);
    }

    [Fact]
    public void Without_a_set_as_many_as_wanted_are_struck_by_chance()
    {
        storm.hookpointsPerStrike = 4;
        match.Match.BeginGame();
        Run(3.5f);
        Assert.Equal(4, struck.Count);
    }

    [Fact]
    public void A_bolt_leaves_the_nearest_rod_and_the_first_of_equals()
    {
        foreach (float x in (float[])[100, -10, 10])
        {
            var rod = match.World.Create("Rod");
            rod.Position = new Vector3(x, 50, 0);
            storm.positions.Add(rod);
        }
        storm.hookPointSets = [SetOf(points[0])];
        match.Match.BeginGame();
        Run(2.1f);
        Assert.Equal(-10, match.World.FindAny<ChainTrail>()!.Position.X);
    }

    [Fact]
    public void The_end_of_the_match_ends_the_storm_and_all_it_has_struck()
    {
        match.Match.BeginGame();
        Run(2.5f);
        Assert.NotEmpty(struck);
        match.Match.EndGame(GameManager.GameCompleteCondition.LevelComplete);
        match.Run(0.2f);
        struck.Clear();
        Run(5);
        Assert.Empty(struck);
    }
}
