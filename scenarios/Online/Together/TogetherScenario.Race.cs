/*
 * Flies one race on a bench, from the invitation to its end, and compares HUDs and lists with what
 * the server knows. The first player activates the race on the server, and Fly pilots each client
 * and gives the answer. While RunUntil waits for the end, each step notes how many take part and
 * lets ListWatch look; the checks follow once the last changes have had time to arrive.
 */
namespace Vorax.Scenarios;

// A race in the place where all meet, to its results.
public sealed partial class TogetherScenario
{
    private const float FastestPilot = 90;
    private const double LongestRace = 200;

    private void Race()
    {
        using var bench = Gather(IsShort ? 4 : Bench.MostClients, isArena: false);
        GameEvent race;
        using (bench.Server.World.Enter())
        {
            race = GameEventManager.Instance!.gameEvents.First(static candidate => candidate.isRace);
            race.Activate(EntityManager.Instance!.networkedPlayers[0]);
        }
        var huds = new List<HudWatch>();
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            // Each flies 3 slower than the one before, so client 3 has 81. Declared inside the
            // loop, so each lambda keeps its own speed.
            float speed = FastestPilot - 3 * i;
            bench.Clients[i].Play((rig, keys) => Fly(rig, keys, speed));
            huds.Add(bench.Clients[i].World.Create("Watch").Add<HudWatch>());
        }
        var lists = new ListWatch(bench, static reader => GameEventManager.Instance!.GetParticipatingGameEvent(reader));
        int joined = 0;
        bench.Stepped += () =>
        {
            // The highest number is kept, so whoever leaves before the end still counts as joined.
            joined = Math.Max(joined, race.participants.Count);
            lists.Look();
        };
        bool hasRun = bench.RunUntil(() => race.state == GameEventState.Ended, LongestRace);
        // Rows are judged a second after a change, so the last changes need this time too.
        bench.Run(2);
        Check("race_is_flown", hasRun && joined == bench.Clients.Count, $"{joined} of {bench.Clients.Count} joined, and it is {race.state}");
        Bar("told_in_race", huds.Max(static hud => hud.Latest), 1, "frames until the HUD shows it");
        Check("told_all_in_race", huds.TrueForAll(static hud => hud.Late.Count == 0), string.Join("; ", huds.SelectMany(static hud => hud.Late).Distinct().Take(8)));
        Check("places_change", huds.Exists(static hud => hud.Changes.ContainsKey("place")), "all stay where they began");
        Bar("rows_apart_in_race", lists.Apart.Count, 0, "that differ from the server's a second later");
        Check("rows_agree_in_race", lists.Apart.Count == 0, string.Join("; ", lists.Apart.Take(8)));
    }

    // Says yes to whatever he is asked.
    private static Action Fly(GrapplePlayer rig, ScriptedActions keys, float speed)
    {
        var pilot = new RacePilot(rig, speed, cuts: false);
        int frame = 0;
        return () =>
        {
            pilot.Play();
            // Frames are counted only while no event is shown, with a tap at each 60th of them;
            // once an event is shown the key is left alone.
            if (GameEventManager.Instance!.shownEvent is null && ++frame % 60 == 0)
                keys.Tap(PlayerAction.Answer);
        };
    }
}
