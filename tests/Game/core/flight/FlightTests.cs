namespace Vorax.Tests;

public class FlightTests : IDisposable
{
    private readonly TestArena arena = new();
    private readonly MovementController flight;

    public FlightTests()
    {
        var flyer = new GameObject("Flyer") { Layer = Layers.Enemy };
        flyer.Add<Body>().Kinematic = true;
        flyer.Add<SphereCollider>();
        flyer.Add<GrappleEnemy>();
        flight = flyer.Add<MovementController>();
        flight.movementSettings.moveSpeed = 20;
        flyer.Enter();
    }

    public void Dispose() => arena.Dispose();

    [Fact]
    public void Speeds_up_cruises_and_slows_down_before_the_goal()
    {
        var settings = flight.movementSettings;
        (settings.acceleration, settings.decelerationRange, settings.minimumMoveSpeed) = (10, 10, 2);
        flight.MoveToPosition(new Vector3(0, 0, 100));
        arena.Run(2);
        Assert.InRange(flight.Position.Z, 19.5f, 20.6f);
        arena.Run(1);
        Assert.InRange(flight.Position.Z, 39.5f, 40.6f);
        arena.Run(2.5f);
        Assert.InRange(flight.Position.Z, 89.5f, 90.6f);
        arena.Run(0.5f);
        Assert.InRange(flight.Position.Z, 96, 97);
    }

    [Fact]
    public void Tells_in_every_frame_that_it_has_arrived_and_obeys_from_inside_that_call()
    {
        int calls = 0;
        flight.MoveToPosition(new Vector3(0, 0, 4), new PositionInRangeCallback(5, () => calls++));
        Assert.Equal(1, calls);
        arena.Run(0.05f);
        Assert.True(calls > 2);

        flight.MoveToPosition(flight.Position, new PositionInRangeCallback(5, flight.Idle));
        Assert.Equal(MovementStates.Idle, flight.movementState);
        var place = flight.Position;
        arena.Run(0.1f);
        Assert.Equal(place, flight.Position);
    }

    [Fact]
    public void Places_that_lie_side_by_side_do_not_lead_to_each_other_for_ever()
    {
        int visits = 0;
        void MoveOn()
        {
            visits++;
            flight.MoveToPosition(new Vector3(0, 0, visits % 2), new PositionInRangeCallback(5, MoveOn));
        }
        MoveOn();
        arena.Run(0.1f);
        Assert.InRange(visits, 3, 20);
    }

    [Fact]
    public void Flies_from_place_to_place_without_a_break()
    {
        void MoveOn() => flight.MoveToPosition(flight.Position + new Vector3(0, 0, 7), new PositionInRangeCallback(5, MoveOn));
        MoveOn();
        arena.Run(2);
        Assert.InRange(flight.Position.Z, 39.5f, 40.5f);
    }

    [Fact]
    public void Whoever_has_reached_two_goals_at_once_flies_on_without_a_break()
    {
        var prey = arena.World.Create("Prey");
        prey.Position = new Vector3(0, 0, 37);
        void FlyOn() => flight.MoveToPosition(new Vector3(0, 0, 300));
        void Chase() => flight.FollowTarget(prey, followRange: 20, new PositionInRangeCallback(5, FlyOn));
        flight.MoveToPosition(new Vector3(0, 0, 20), new PositionInRangeCallback(5, Chase));
        arena.Run(2);
        Assert.Equal(40, flight.Position.Z, 0.1f);
    }

    [Fact]
    public void Whoever_is_sent_elsewhere_does_not_stop_dead_before_he_gathers_speed()
    {
        flight.movementSettings.acceleration = 20;
        flight.MoveToPosition(new Vector3(0, 0, 300));
        arena.Run(2);
        float from = flight.Position.Z;
        flight.MoveToPosition(new Vector3(0, 0, 400));
        arena.Run(0.1f);
        Assert.InRange(flight.Position.Z - from, 1.2f, 2);
    }

    [Fact]
    public void Whoever_has_waited_or_comes_out_of_the_pool_sets_out_from_rest()
    {
        flight.movementSettings.acceleration = 20;
        var prey = arena.World.Create("Prey");
        prey.Position = new Vector3(0, 0, 60);
        flight.FollowTarget(prey, followRange: 20);
        arena.Run(5);
        SetOutAside();
        flight.MoveToPosition(new Vector3(0, 0, 300));
        arena.Run(2);
        flight.Object.SetActive(false);
        flight.Object.SetActive(true);
        SetOutAside();

        void SetOutAside()
        {
            float from = flight.Position.Z;
            flight.MoveToPosition(new Vector3(500, 0, from));
            arena.Run(0.1f);
            Assert.Equal(from, flight.Position.Z, 0.1f);
        }
    }

    [Fact]
    public void Follows_up_to_a_distance_and_waits_there()
    {
        var prey = arena.World.Create("Prey");
        prey.Position = new Vector3(0, 0, 25);
        flight.FollowTarget(prey, followRange: 10);
        arena.Run(3);
        Assert.InRange(Vector3.Distance(flight.Position, prey.Position), 9.3f, 10.4f);
        prey.Position = new Vector3(0, 0, 60);
        arena.Run(4);
        Assert.InRange(Vector3.Distance(flight.Position, prey.Position), 9.3f, 10.4f);
    }

    [Fact]
    public void Whoever_waits_beside_his_prey_goes_on_looking_at_it()
    {
        var prey = arena.World.Create("Prey");
        for (int i = 0; i < 8; i++)
        {
            prey.Position = new Vector3(30.7f + 9.1f * i, 40.3f, 80.9f - 23.3f * i);
            flight.Position = new Vector3(0.37f, 0.11f, 0.77f);
            flight.FollowTarget(prey, followRange: 10);
            arena.Run(15);
            Assert.InRange(Maths.Angle(flight.Object.Forward, prey.Position - flight.Position), 0, 5);
        }
    }

    [Fact]
    public void Keeps_beside_whoever_flies_on_without_a_stop()
    {
        var prey = arena.World.Create("Prey");
        prey.Position = new Vector3(0, 0, 20);
        flight.FollowTarget(prey, followRange: 10);
        for (int i = 0; i < 240; i++)
        {
            float from = flight.Position.Z;
            prey.Position += new Vector3(0, 0, 0.2f);
            arena.World.Frame(1 / 60f);
            Assert.True(flight.Position.Z - from > 0.15f, $"in frame {i}");
        }
    }

    [Fact]
    public void A_patrol_that_is_called_away_from_its_rest_flies_on_at_full_speed()
    {
        flight.Begin(
            new FlightMoveBetweenPoints { owner = flight }.Along([new Vector3(0, 0, 1), new Vector3(0, 0, 30)], holdDuration: 5, reachedDistance: 2),
            MovementStates.MovingBetweenPoints);
        arena.Run(1);
        Assert.Equal(0, flight.movementSettings.moveSpeed);
        flight.Idle();
        Assert.Equal(20, flight.movementSettings.moveSpeed);
    }

    [Fact]
    public void Flies_around_a_wall_and_not_through_it()
    {
        var wall = new GameObject("Wall") { Layer = Layers.Environment, LocalPosition = new Vector3(2, 0, 50) };
        wall.Add<BoxCollider>().Size = new Vector3(24, 24, 4);
        wall.Enter();
        var settings = flight.movementSettings;
        settings.moveTowardsForward = true;
        settings.rotationSpeed = 3;
        settings.avoidObstacles = true;
        settings.avoidanceLayerMask = Layers.Mask(Layers.Environment);
        settings.avoidanceWeight = 2;
        flight.MoveToPosition(new Vector3(0, 0, 100));
        var met = new Collider[1];
        for (int i = 0; i < 600 && flight.Position.Z < 95; i++)
        {
            arena.World.Frame(1 / 60f);
            Assert.Equal(0, arena.World.Physics.OverlapSphere(flight.Position, 0.5f, met, settings.avoidanceLayerMask));
        }
        Assert.True(flight.Position.Z >= 95, $"stopped at {flight.Position}");
    }

    [Fact]
    public void Neighbours_keep_apart_and_squad_mates_closer()
    {
        var (alone, squad) = (FlyBeside(isMate: false), FlyBeside(isMate: true));
        Assert.True(alone > 16, $"{alone} m apart");
        Assert.InRange(squad, 4, alone - 4);
    }

    [Fact]
    public void Others_bring_their_own_ways_to_move()
    {
        var climb = new Climb { owner = flight };
        flight.Begin(climb, MovementStates.MovingToPosition);
        Assert.Equal((MovementStates.MovingToPosition, 60), (flight.movementState, flight.movementSettings.moveSpeed));
        arena.Run(1);
        Assert.InRange(flight.Position.Y, 55, 62);
        flight.LookAtPosition(Vector3.Zero);
        Assert.Equal(20, flight.movementSettings.moveSpeed);
    }

    /// <summary>Straight up, three times as fast.</summary>
    private sealed class Climb : FlightMoveToPosition
    {
        public override void Enter()
        {
            SetGoal(Object.Position + new Vector3(0, 1000, 0), null);
            base.Enter();
            movementSettings.moveSpeed *= 3;
        }

        public override void Exit() => movementSettings.moveSpeed /= 3;
    }

    [Theory]
    [InlineData(false, 50, -30)]
    [InlineData(false, -50, -30)]
    [InlineData(true, 50, 30)]
    [InlineData(true, -50, -30)]
    public void A_limited_look_nods_in_the_campaign_and_goes_both_ways_online(bool online, float goal, float seen)
    {
        var flyer = online ? AddOnline() : flight;
        (flyer.movementSettings.limitVerticalLookAngle, flyer.movementSettings.maxVerticalLookAngle) = (true, 30);
        flyer.movementSettings.rotationSpeed = 1000;
        flyer.LookAtPosition(new Vector3(0, goal, 10));
        arena.Run(0.1f);
        var forward = flyer.Object.Forward;
        Assert.Equal(seen, MathF.Asin(forward.Y) * Maths.RadiansToDegrees, 0.1f);
    }

    [Theory]
    [InlineData(false, 1, 0)]
    [InlineData(true, 0, 1)]
    public void A_pair_is_drawn_along_in_the_campaign_and_together_online(bool online, float x, float z)
    {
        var flyer = online ? AddOnline() : flight;
        var settings = flyer.movementSettings;
        (settings.moveSpeed, settings.flockWithNeighbors, settings.neighborLayerMask) = (1, true, Layers.Mask(Layers.Enemy));
        (settings.separationWeight, settings.alignmentWeight, settings.cohesionWeight) = (0, 0, 100);
        flyer.Position = new Vector3(1000, 0, 0);
        var other = new GameObject("Other") { Layer = Layers.Enemy, LocalPosition = new Vector3(1000, 0, 10) };
        other.Add<Body>().Kinematic = true;
        other.Add<SphereCollider>();
        other.Add<GrappleEnemy>();
        other.Enter();
        flyer.MoveToPosition(new Vector3(1000, 100, 0));
        arena.Run(1);
        var start = flyer.Position;
        arena.Run(1);
        var way = flyer.Position - start;
        Assert.Equal((x, z), (MathF.Round(way.X), MathF.Round(way.Z)));
    }

    private FlightController AddOnline()
    {
        var flyer = new GameObject("Online flyer") { Layer = Layers.Enemy };
        flyer.Add<Body>().Kinematic = true;
        flyer.Add<GrappleEnemy>();
        flyer.Enter();
        return flyer.Add<OnlineFlight>();
    }

    private sealed class OnlineFlight() : FlightController(FlightRules.Online);

    /// <summary>How far two that fly side by side drift apart.</summary>
    private float FlyBeside(bool isMate)
    {
        var settings = flight.movementSettings;
        settings.flockWithNeighbors = true;
        settings.neighborLayerMask = Layers.Mask(Layers.Enemy);
        (settings.separationWeight, settings.alignmentWeight, settings.cohesionWeight) = (3, 0, 0);
        var other = new GameObject("Other") { Layer = Layers.Enemy };
        other.Add<Body>().Kinematic = true;
        other.Add<SphereCollider>();
        var mate = other.Add<GrappleEnemy>();
        other.Enter();
        var self = flight.Get<GrappleEnemy>()!;
        self.leader = isMate ? mate : null;
        flight.Position = new Vector3(3, 0, 0);
        flight.MoveToPosition(new Vector3(3, 0, 1000));
        for (int i = 0; i < 240; i++)
        {
            other.Position = flight.Position with { X = 0 };
            arena.World.Frame(1 / 60f);
        }
        float distance = flight.Position.X;
        other.DestroyNow();
        return distance;
    }
}
