using static Vorax.Places.MovingMiningLaserTrigger;

namespace Vorax.Tests;

public sealed class MiningLaserTests : IDisposable
{
    private static readonly Template Beam = new("Beam", static beam => beam.Add<LaserProjectile>());
    private static readonly Template Carrier = new("Carrier", static carrier => carrier.Add<RotationalMovement>());

    private readonly MatchWorld match = new(new LevelData { gameMode = GameManager.GameMode.Sandbox, showLevelStartPopup = false });
    private readonly MovingMiningLaser sweep;

    public MiningLaserTests()
    {
        sweep = match.World.Create("Sweep").Add<MovingMiningLaser>();
        sweep.laserPrefab = Beam;
        sweep.prefabRotationalContainer = Carrier;
        match.Run(1);
    }

    public void Dispose()
    {
        Assert.Equal(0, match.World.Faults);
        match.Dispose();
    }

    private int CountBeams()
    {
        var beams = new List<LaserProjectile>();
        match.World.FindAll(beams);
        return beams.Count;
    }

    private GameObject Trigger(Action<MovingMiningLaserTrigger> set)
    {
        var trigger = SimplePool.Spawn(new Template("Trigger", root => set(root.Add<MovingMiningLaserTrigger>())));
        match.Run(0.1f);
        return trigger;
    }

    /// <summary>Whoever changes the form of the beams gets new ones, whatever else he asks for.</summary>
    [Theory]
    [InlineData(MovingMiningLaserTriggerAction.NoChange, -1, 0, 0)]
    [InlineData(MovingMiningLaserTriggerAction.NoChange, 5, 5, 5)]
    [InlineData(MovingMiningLaserTriggerAction.Spawn, -1, 3, 3)]
    [InlineData(MovingMiningLaserTriggerAction.Toggle, -1, 3, 0)]
    [InlineData(MovingMiningLaserTriggerAction.Despawn, -1, 0, 0)]
    [InlineData(MovingMiningLaserTriggerAction.Despawn, 4, 4, 4)]
    public void Waves_tell_the_beams_what_to_do(MovingMiningLaserTriggerAction action, int count, int once, int twice)
    {
        Assert.True(match.Match.isActive);
        Assert.False(Trigger(trigger => (trigger.triggerAction, trigger.laserCount) = (action, count)).Active);
        Assert.Equal(once, CountBeams());
        Trigger(trigger => (trigger.triggerAction, trigger.laserCount) = (action, count));
        Assert.Equal(twice, CountBeams());
    }

    [Fact]
    public void Beams_that_are_out_change_their_speed_at_once()
    {
        sweep.Spawn();
        Trigger(static trigger => trigger.subRotationSpeed = 77);
        Assert.Equal(3, sweep.children.Count);
        Assert.All(sweep.children, static carrier => Assert.Equal(77, carrier.Get<RotationalMovement>()!.rotationRate.Y));
    }

    [Fact]
    public void Carriers_stand_in_a_circle_each_turned_a_little_further()
    {
        sweep.subAngleOffset = 120;
        sweep.subRotationSpeed = 0;
        sweep.Spawn();
        Assert.Equal([0, 120, 240], sweep.children.Select(static carrier => MathF.Round(Maths.ToEuler(carrier.LocalRotation).Y) % 360));
        Assert.All(sweep.children, static carrier => Assert.Equal(50, carrier.LocalPosition.Length(), 0.01f));
        Assert.Equal(-Vector3.UnitY, Round(sweep.children[0].Children[0].Forward));
    }

    private static Vector3 Round(Vector3 value) => new(MathF.Round(value.X), MathF.Round(value.Y), MathF.Round(value.Z));

    [Fact]
    public void No_beam_outlives_the_match_or_piles_up()
    {
        for (int i = 0; i < 5; i++)
            sweep.Spawn();
        Assert.Equal(3, CountBeams());
        match.Match.EndGame(GameManager.GameCompleteCondition.LevelComplete);
        match.Run(0.5f);
        Assert.Equal(0, CountBeams());
        Assert.False(Trigger(static trigger => trigger.triggerAction = MovingMiningLaserTriggerAction.Spawn).Active);
        Assert.Equal(0, CountBeams());
    }

    [Fact]
    public void The_great_beam_warns_before_it_widens_and_stays_wide()
    {
        var sounds = new List<string>();
        var great = new GameObject("Great") { LocalScale = new Vector3(2, 2, 1) };
        var beam = great.Add<LaserProjectile>();
        great.Add<MiningLaser>();
        great.Enter();
        match.Run(0.1f);
        Assert.False(beam.laserActive);
        match.Match.BeginGame();
        Assert.True(beam.laserActive);
        match.World.Sound.Posted += (name, on) => sounds.Add(on == great ? name : "");
        var trigger = SimplePool.Spawn(new Template("Widen", static root => root.Add<MiningLaserScaleTrigger>().scaleCurve = Curve.Linear(0, 2, 1, 6)));
        Assert.False(trigger.Active);
        match.Run(0.4f);
        Assert.Equal(["UI_Mining_Laser_Active"], sounds);
        Assert.Equal(2, great.LocalScale.X);
        match.Run(0.65f);
        Assert.InRange(great.LocalScale.X, 3.5f, 4.5f);
        match.Run(2);
        Assert.Equal(["UI_Mining_Laser_Active", "Enemy_Snake_Boss_Charge"], sounds);
        Assert.Equal(new Vector3(6, 6, 1), great.LocalScale);
    }
}
