using Vorax.Content.Hazards;

namespace Vorax.Tests;

public class MovingHazardTests
{
    [Fact]
    public void A_pendulum_rests_swings_and_rests_again()
    {
        using var match = new MatchWorld();
        var pendulum = match.World.Create("Pendulum").Add<Pendulum>();
        int swings = 0;
        pendulum.onSwing.Add(() => swings++);
        match.Run(5);
        Assert.Equal((-10, 0), (Angle(), swings));
        match.Match.BeginGame();
        match.Run(2.9f);
        Assert.Equal((-10, 0), (Angle(), swings));
        match.Run(3.3f);
        Assert.Equal((10, 1), (Angle(), swings));
        match.Run(6);
        Assert.Equal((-10, 2), (Angle(), swings));

        float Angle() => MathF.Round(Maths.DeltaAngle(0, Maths.ToEuler(pendulum.Rotation).Z));
    }

    [Fact]
    public void The_floor_rises_with_a_wave_even_when_one_comes_while_it_sinks()
    {
        using var match = new MatchWorld();
        var floor = match.World.Create("Floor").Add<RisingFloor>();
        floor.Position = new Vector3(3, -100, 0);
        match.Run(0.1f);
        match.Spawner.ground.onWaveSpawned.Raise();
        match.Run(1.1f);
        Assert.Equal(new Vector3(3, 30, 0), floor.Position);
        match.Spawner.ground.onWaveComplete.Raise();
        match.Run(0.5f);
        match.Spawner.ground.onWaveSpawned.Raise();
        Assert.Equal(RisingFloor.FloorState.Falling, floor.floorState);
        match.Run(1.7f);
        Assert.Equal((30, RisingFloor.FloorState.Idle), (floor.Position.Y, floor.floorState));
        // At the bottom already: there is nothing to wait for.
        floor.Position = new Vector3(3, -100, 0);
        match.Spawner.ground.onWaveComplete.Raise();
        match.Run(0.1f);
        Assert.Equal(RisingFloor.FloorState.Idle, floor.floorState);
    }

    [Fact]
    public void The_floor_rises_higher_with_each_wave_as_far_as_it_may()
    {
        using var match = new MatchWorld();
        var floor = match.World.Create("Floor").Add<RisingFloor>();
        (floor.additionalHeightPerWave, floor.highestPosition) = (20, 65);
        match.Run(0.1f);
        float[] heights = [.. Enumerable.Range(0, 4).Select(_ => HeightInWave())];
        Assert.Equal([30, 50, 65, 65], heights);

        float HeightInWave()
        {
            match.Spawner.ground.onWaveSpawned.Raise();
            match.Run(1.1f);
            float height = floor.Position.Y;
            match.Spawner.ground.onWaveComplete.Raise();
            match.Run(1.1f);
            return height;
        }
    }

    [Fact]
    public void A_speaker_throws_once_and_again_when_it_has_come_back()
    {
        using var stage = new TestStage();
        stage.World.Physics.Gravity = Vector3.Zero;
        var speaker = stage.World.Create("Speaker").Add<BounceSpeaker>();
        speaker.bounceRechargeTime = 1;
        var body = stage.Player.rigidbody!;
        stage.Player.StartPlayerWithVelocity(Vector3.Zero);
        speaker.Bounce(stage.Player, body);
        speaker.Bounce(stage.Player, body);
        Assert.Equal(100, body.Velocity.Y, 0.01f);
        stage.Run(0.8f);
        Assert.Equal(0, speaker.Object.Scale.X);
        stage.Run(1);
        Assert.Equal(1, speaker.Object.Scale.X);
        body.Velocity = Vector3.Zero;
        speaker.Bounce(stage.Player, body);
        Assert.Equal(100, body.Velocity.Y, 0.01f);
    }

    [Fact]
    public void Who_flies_into_a_gate_comes_out_of_the_other_at_the_same_speed()
    {
        using var stage = new TestStage();
        stage.World.Physics.Gravity = Vector3.Zero;
        SimplePool.Spawn(TeleporterTemplate.Pair(new(0, 0, 60), new(500, 100, 0), Color.White));
        stage.Player.StartPlayerWithVelocity(new Vector3(0, 0, 90));
        stage.RunUntil(() => stage.Player.Position.X > 250, 2);
        Assert.InRange(stage.Player.Position.Y, 97, 103);
        stage.Run(0.5f);
        Assert.InRange(stage.Player.Position.Z, 25, 70);
        Assert.InRange(stage.Player.rigidbody!.Velocity.Z, 80, 91);
    }

    /// <summary>Gates come from the pool again and again, and must be whole each time.</summary>
    [Fact]
    public void A_mine_gate_goes_off_behind_whoever_flies_through_it()
    {
        using var stage = new TestStage();
        stage.World.Physics.Gravity = Vector3.Zero;
        for (int i = 0; i < 3; i++)
        {
            stage.Player.Reset();
            stage.Player.Position = Vector3.Zero;
            var gate = SimplePool.Spawn(MineGateTemplate.Template, new Vector3(0, 0, 30), Quaternion.Identity);
            stage.Run(0.5f);
            Assert.Equal(stage.Player.healthMax, stage.Player.health);
            stage.Player.StartPlayerWithVelocity(new Vector3(0, 0, 45));
            stage.Run(1.5f);
            Assert.False(gate.Active);
            Assert.Equal(stage.Player.healthMax - 1, stage.Player.health);
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_dash_uncovers_every_mine_on_its_way(int frameRate)
    {
        using var stage = new TestStage();
        stage.Player.Position = Vector3.Zero;
        var gates = new List<ExplosionGate>();
        for (int away = 15; away < 70; away += 12)
            gates.Add(SimplePool.Spawn(MineGateTemplate.Template, new Vector3(0, 0, away), Quaternion.Identity).Get<ExplosionGate>()!);
        stage.Run(0.1f);
        stage.Player.Blink(new Vector3(0, 0, 80));
        for (int i = 0; i < frameRate && stage.Player.blinkActive; i++)
            stage.World.Frame(1f / frameRate);
        Assert.All(gates, static gate => Assert.False(gate.explosionTrigger!.Active));
    }
}
