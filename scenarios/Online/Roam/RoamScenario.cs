/*
 * Compares flying at home with flying on a server, and then looks for holes and for places where
 * pilots get stuck. Build sets up the bench with its server; Script waits until that listens and
 * either shows the moments or runs the trials that Only allows, in a fixed order. The comparison
 * runs one FlightTrial in the scenario's own world and one for each round trip, all at the same
 * time and with the same script, and sets their results against each other. Finish disposes of the
 * bench.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Online;
using Vorax.Content.Training;

namespace Vorax.Scenarios;

/// <summary>
/// Pilots fly on a server next door and on one across an ocean, and beside them one with the same keys in the campaign. Does it feel
/// the same, and does anything solid let them through?
/// </summary>
public sealed partial class RoamScenario : Scenario
{
    private const float LostShare = 0.02f;
    private const float MostJolt = 0.9f;
    private const double MostSwingApart = 0.02;
    private const double MostCourseApart = 0.03;

    /// <summary>In the middle one of few flights somebody may have caught a lantern half a second later.</summary>
    private const double MostCourseApartOfFew = 0.05;

    /// <summary>To the server and back, in seconds.</summary>
    private static readonly float[] RoundTrips = [0, 0.1f, 0.2f];

    private static readonly string[] Swings = ["bottom_speed", "idle_reel", "tap_reel", "pull_reel", "zip_speed"];

    /// <summary>
    /// Laid out both in the campaign world and in the hub of the bench, so that all pilots fly the
    /// same course.
    /// </summary>
    private static readonly Arena Place = Straits.Arena with { Walls = new Bounds(Vector3.Zero, new Vector3(5000)) };

    private Bench bench = null!;

    public override string Name => "roam";

    public override string About => "ropes, zips, dashes, booster and feet on a server: how much it differs from home, and what lets one through";

    public override float Seconds => 1200;

    public override float FrameRate => 72;

    /// <summary>
    /// The course time is the middle one of these, so an odd number gives a true middle: the fifth
    /// of 9, the twenty-third of 45.
    /// </summary>
    private int Flights => IsShort ? 9 : 45;

    public override void Build()
    {
        // When only pictures are wanted the bench gets no registration and keeps its usual hub.
        bench = new Bench(World.Random.Range(0, int.MaxValue), Measures ? Register : null, CirclingLantern.Template);
        if (Measures)
            FreeArena.Load(World, Place);
        bench.Accompany(World, RoundTrips[1], LostShare);
    }

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Run(Await("server_listens", () => bench.Server.Session.IsServer, 20));
        if (!Measures)
        {
            yield return Wait.Run(ShowMoments());
            yield break;
        }
        if (Only is null or "home")
            yield return Wait.Run(CompareWithHome());
        if (Only is null or "holes")
            CountHoles();
        if (Only is null or "stuck")
            CountStuck();
    }

    public override void Finish() => bench.Dispose();

    /// <summary>Everything that the trials need hangs in the same place on all machines.</summary>
    private static void Register(World world)
    {
        // LevelManager.Instance is looked up in the world that is entered, so this has to come
        // first.
        using var turn = world.Enter();
        world.Scenes.Register(LevelManager.Instance.plateauScene.scenePath, static () => BuildHub());
    }

    private static IEnumerable<float> BuildHub()
    {
        foreach (float progress in Hub.Build(Place, LevelManager.Instance.freeroamLevel))
            yield return progress;
        // The hook is made after the hub has been built, at the very spot that RopeTrials uses.
        // The campaign world gets its own in CompareWithHome.
        HookPointTemplate.Template.Create(RopeTrials.Hook);
    }

    /// <summary>
    /// All pilots need the hook and the circling lantern before they begin. The hub brings its own
    /// hook, the server spawns the lantern for the clients, and the campaign world gets both by
    /// hand.
    /// </summary>
    private IEnumerator<Wait> CompareWithHome()
    {
        var clients = RoundTrips.Select(roundTrip => bench.Add(roundTrip, LostShare)).ToList();
        clients.ForEach(bench.Join);
        yield return Wait.Run(Await("all_play", () => clients.TrueForAll(static client => Bench.IsPlaying(client.World)), 20));
        using (bench.Server.World.Enter())
            bench.Server.Session.Spawn(CirclingLantern.Template.Create());
        yield return Wait.RealSeconds(2);
        HookPointTemplate.Template.Create(RopeTrials.Hook);
        CirclingLantern.Template.Create();
        var home = new FlightTrial(World, Player, Flights);
        var away = clients.Select(client => new FlightTrial(client.World, client.Keys, Flights)).ToList();
        // The last client has the longest round trip. Its trial raises OnWarm before flight 4 of 9
        // or 22 of 45, counted from 0, so what the first flights allocate stays out of the garbage
        // read below.
        away[^1].OnWarm += clients[^1].Expense.Reset;
        home.Begin();
        away.ForEach(static trial => trial.Begin());
        // The time allowed grows with the flights: 9 of them have 480 seconds.
        yield return Wait.Run(Await("all_arrive", () => home.IsOver && away.TrueForAll(static trial => trial.IsOver), 120 + 40 * Flights));
        double garbage = clients[^1].Expense.Garbage;

        // The worst of all clients and all quantities, as a share of the value at home: 10.3
        // against 10 gives 0.03, which is above MostSwingApart.
        double apart = away.Max(trial => Swings.Max(name => Math.Abs(trial.Found[name] / home.Found[name] - 1)));
        // Only the client with the longest round trip counts here, whereas the swings and jolts
        // take the worst of all.
        double courseApart = Math.Abs(away[^1].CourseTime / home.CourseTime - 1);
        double jolt = away.Max(static trial => trial.ViewJolt);
        double joltOnMoving = away.Max(static trial => trial.ViewJoltOnMovingHook);
        Figure("first_pull", away[^1].FirstPull, "steps");
        Figure("swing_apart", apart * 100, "%");
        Figure("course_time", home.CourseTime, "s");
        Figure("course_apart", courseApart * 100, "%");
        Figure("view_jolt", jolt, "m/s");
        Figure("view_jolt_moving", joltOnMoving, "m/s");
        Figure("view_jolt_moving_home", home.ViewJoltOnMovingHook, "m/s");
        Figure("frame_garbage", garbage, "bytes");
        Check("first_pull", away[^1].FirstPull <= 1, $"{away[^1].FirstPull} steps");
        Check("swing_apart", apart <= MostSwingApart, string.Join("; ", away.Select(trial => Tell(trial, home))));
        Check("course_apart", courseApart <= (IsShort ? MostCourseApartOfFew : MostCourseApart), $"{away[^1].CourseTime} s instead of {home.CourseTime}");
        Check("view_jolt", Math.Max(jolt, joltOnMoving) <= MostJolt, $"{jolt} and {joltOnMoving} m/s from one frame to the next");
        Check("frame_garbage", garbage <= 16, $"{garbage} bytes");
        foreach (var client in clients)
            client.Keys.ReleaseAll();
    }

    private static string Tell(FlightTrial trial, FlightTrial home) =>
        string.Join(", ", Swings.Select(name => $"{name} {trial.Found[name]:0.00} for {home.Found[name]:0.00}"));

    /// <summary>
    /// Waits in unscaled time, which a slowed or paused game does not stretch. A condition that
    /// holds at once costs no frame; after the loop it is asked again, so that success in the last
    /// frame still counts.
    /// </summary>
    private IEnumerator<Wait> Await(string what, Func<bool> condition, float longest)
    {
        for (double end = World.Clock.UnscaledTime + longest; !condition() && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
        Check(what, condition(), $"not within {longest} s");
    }
}
