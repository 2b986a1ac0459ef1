using Vorax.Content.Training;

namespace Vorax.Scenarios;

/// <summary>What one pilot's body does at his keys. He knows of no server: whoever flies at home and far away does the same.</summary>
internal sealed class FlightTrial(World world, ScriptedActions keys, int flights)
{
    /// <summary>The reel winds whoever hangs on something that moves, and soon he is there.</summary>
    private const float SecondsOnMovingHook = 3.5f;

    /// <summary>At 72 frames and 80 physics steps a second the two meet alike every so many frames.</summary>
    private const int FramesOfPattern = 9;

    private readonly Samples courseTimes = new();
    private GrapplePlayer player = null!;
    private RopeTrials rope = null!;

    public Figures Found { get; } = new();

    /// <summary>Physics steps between the bite of the first hook and the body's first move.</summary>
    public int FirstPull { get; private set; }

    public double ViewJolt { get; private set; }

    public double ViewJoltOnMovingHook { get; private set; }

    /// <summary>Seconds through the course in the middle one of all flights: who misses a lantern comes five seconds later.</summary>
    public double CourseTime => courseTimes.Within(0.5);

    public bool IsOver { get; private set; }

    /// <summary>He is in full flight, and all has been used before.</summary>
    public event Action? OnWarm;

    public void Begin()
    {
        using var turn = world.Enter();
        ScriptRunner.Start(world, Fly());
    }

    private IEnumerator<Wait> Fly()
    {
        player = EntityManager.Instance!.player!;
        rope = new RopeTrials(world, player, keys);
        var watch = world.Create("Bite").Add<BiteWatch>();
        watch.Player = player;
        yield return Wait.Run(rope.SwingOnLockedRope());
        FirstPull = watch.Steps;
        Found["bottom_speed"] = rope.BottomSpeed;
        ViewJolt = rope.ViewJolt;
        yield return Wait.Run(rope.HangWithoutPull());
        Found["idle_reel"] = rope.IdleReel;
        yield return Wait.Run(rope.PullFor(0.05f));
        Found["tap_reel"] = rope.Reel;
        yield return Wait.Run(rope.PullFor(1));
        Found["pull_reel"] = rope.Reel;
        yield return Wait.Run(rope.Zip());
        Found["zip_speed"] = rope.ZipSpeed;
        yield return Wait.Run(HangOnMovingHook());
        yield return Wait.Run(FlyCourse());
        IsOver = true;
    }

    private IEnumerator<Wait> HangOnMovingHook()
    {
        var lantern = world.FindAny<CirclingLantern>()!.Object;
        yield return Wait.Run(rope.HookFrom(lantern.Position - new Vector3(0, 60, 0), lantern));
        keys.Tap(PlayerAction.LockRope);
        yield return Wait.Seconds(0.5f);
        yield return Wait.Run(rope.Hang(SecondsOnMovingHook, static () => { }));
        ViewJoltOnMovingHook = rope.ViewJolt;
        keys.ReleaseAll();
    }

    private IEnumerator<Wait> FlyCourse()
    {
        for (int i = 0; i < flights; i++)
        {
            yield return Wait.Run(rope.StandAt(Straits.Arena.Start));
            // The smallest difference grows in every swing: all pilots begin at the same moments between two steps.
            while (world.Clock.FrameNumber % FramesOfPattern != i % FramesOfPattern)
                yield return Wait.Frame;
            if (i == flights / 2)
                OnWarm?.Invoke();
            var flight = new CourseFlight(player, keys);
            while (flight.Play())
                yield return Wait.Frame;
            courseTimes.Add(flight.Seconds);
        }
    }

    private sealed class BiteWatch : Component
    {
        private Vector3? bitAt;

        public GrapplePlayer Player { get; set; } = null!;

        public int Steps { get; private set; }

        protected override void OnStart() => Player.handRight.OnHooked += Bite;

        private void Bite()
        {
            Player.handRight.OnHooked -= Bite;
            bitAt = Player.rigidbody!.Position;
        }

        protected override void OnPhysicsStep()
        {
            if (bitAt is not { } place)
                return;
            if (Player.rigidbody!.Position == place)
                Steps++;
            else
                bitAt = null;
        }
    }
}
