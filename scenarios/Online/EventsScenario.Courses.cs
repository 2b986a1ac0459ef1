namespace Vorax.Scenarios;

// Whether who flies on ropes and booster, as players do, comes through the rings of a race.
public sealed partial class EventsScenario
{
    private const int Pilots = 8;
    private const float PractisedSpeed = 50;
    private const double LongestRace = 220;
    private const double MostMissed = 0.4;

    private void FlyCourses()
    {
        foreach (int course in IsShort ? [0] : (int[])[0, 1])
            FlyCourse(course, course == 0 ? "sprint" : "long");
    }

    private void FlyCourse(int course, string name)
    {
        var bench = Open(Pilots, static i => LongestRoundTrip * i / (Pilots - 1));
        for (int i = 0; i < Pilots; i++)
        {
            float speed = PractisedSpeed * (1 - 0.02f * i);
            bench.Clients[i].Play((rig, keys) => FollowRings(new RocketPilot(rig, keys, speed) { Patience = 0.35f }));
        }
        Begin<RaceGameEvent>(bench, course);
        var race = Find<RaceGameEvent>(bench.Server.World, course);
        var races = bench.Clients.Select(client => Find<RaceGameEvent>(client.World, course)).ToList();
        var ways = new RaceProgress?[Pilots];
        bench.RunUntil(() =>
        {
            for (int i = 0; i < Pilots; i++)
                ways[i] = races[i].own ?? ways[i];
            return race.state == GameEventState.Ended;
        }, LongestRace);
        double missed = ways.Sum(static way => way?.missed ?? 0) / (double)ways.Sum(static way => way?.passed ?? 0);
        int finished = ways.Count(static way => way is { isFinished: true });
        Figure($"missed_{name}", missed, "of the rings, by practised pilots");
        Figure($"finished_{name}", finished, $"of {Pilots}");
        Check($"rings_can_be_taken_{name}", missed <= MostMissed && finished >= Pilots - 2, $"{missed:P0} missed, {finished} finish");
        Close(bench);
    }

    private static Action FollowRings(RocketPilot pilot) => () =>
    {
        if (GameEventManager.Instance?.localEvent is RaceGameEvent { own: { isFinished: false } way } race)
            pilot.Goal = race.rings[way.passed].Position;
        pilot.Play();
    };
}
