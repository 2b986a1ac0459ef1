/*
 * Closes a full server in the middle of a race and checks that players are told, see the results
 * and are gone in time. Close gathers the crowd and starts the race through Live; after
 * CloseWithin it runs the bench directly, so that crowd.Change no longer brings or dismisses
 * anybody while it counts.
 */
namespace Vorax.Scenarios;

// Asked to end in the middle of everything: a giant in the bowl, a race on its way, others who come and go.
public sealed partial class DayScenario
{
    private const float SecondsToClose = 10;
    private const float Leeway = 3;
    private const float SecondsToGather = 15;
    private const float LongestInvitation = 20;
    private const float SecondsToHear = 1;

    /// <summary>So long before the end the results stand at the latest.</summary>
    private const float SecondsToRead = 3;

    private void Close(Bench bench)
    {
        crowd.Want(Bench.MostClients, full: 1);
        Live(bench, static () => false, SecondsToGather);
        var race = BeginRace(bench);
        Live(bench, () => race.state == GameEventState.Started, LongestInvitation);
        var server = bench.Server;
        // Read before closing, while the players are still there; with none, "drained" fails.
        int there = server.Session.PlayerCount;
        bool isRacing = race is { state: GameEventState.Started, participants.Count: > 0 };
        using (server.World.Enter())
            server.Session.CloseWithin(SecondsToClose);
        double began = bench.Now;
        bench.Run(SecondsToHear);
        int untold = crowd.CountUntold();
        // 10 - 3 - 1 leaves 6 seconds, so the results are looked for 7 seconds after the call.
        bench.Run(SecondsToClose - SecondsToRead - SecondsToHear);
        bool hasResults = crowd.ReadsResults();
        // Waits at most 6 seconds more, 13 in all since the call.
        bool ends = bench.RunUntil(() => server.World.IsQuitting && crowd.AreAllGone, SecondsToRead + Leeway);
        Figure("drained", bench.Now - began, $"s until {there} players were gone");
        Check("drained", ends && there > 0, $"{there} players, {(ends ? "all gone" : "somebody still waits")}");
        Check("all_are_told", untold == 0, $"{untold} do not know that the server closes");
        Check("results_are_shown", isRacing && hasResults, isRacing ? $"the race is {race.state}" : "there was no race");
        // Else the program ends with another code.
        Check("ends_well", server.World.Failure is null, server.World.Failure ?? "");
    }

    private void Live(Bench bench, Func<bool> condition, double longest)
    {
        // Does not tell whether the condition or the time ended it, so Close reads the race's
        // state again.
        for (double end = bench.Now + longest; bench.Now < end && !condition(); crowd.Change())
            bench.Run(BetweenChanges);
    }

    private GameEvent BeginRace(Bench bench)
    {
        using var turn = bench.Server.World.Enter();
        var race = GameEventManager.Instance!.gameEvents.First(static made => made.isRace);
        // A race already under way is kept. Without a whole player whom the server knows it stays
        // inactive, which Close then reports as no race.
        if (race.state == GameEventState.Inactive && crowd.FindRacer() is { } racer)
            race.Activate(racer);
        return race;
    }
}
