namespace Vorax.Scenarios;

// All against all in the streets of the hub, for as long as it takes to tell luck from a bad place to come back to.
public sealed partial class EventsScenario
{
    private const int Fighters = 8;
    private const int LeastReturns = 200;
    private const double LongestFight = 3000;

    private void FightInTheCanyon()
    {
        var bench = Open(Fighters, static i => LongestRoundTrip * i / (Fighters - 1));
        for (int i = 0; i < Fighters; i++)
        {
            int who = i;
            bench.Clients[i].Play((rig, keys) => new EventGuest(rig, keys, who, isNew: who % 2 == 0).Play);
        }
        foreach (var machine in (Machine[])[bench.Server, .. bench.Clients])
        {
            using var turn = machine.World.Enter();
            GameEventManager.Instance!.gameEvents.OfType<DeathmatchGameEvent>().Single().timeoutTime = (int)LongestFight;
        }
        Begin<DeathmatchGameEvent>(bench);
        var peace = new ReturnWatch(bench);
        bool isEnough = bench.RunUntil(() => peace.Returns >= LeastReturns, LongestFight);
        double intoFire = peace.IntoFire / (double)Math.Max(1, peace.Returns);
        Figure("returned_into_fire_deathmatch", intoFire, $"of {peace.Returns} returns");
        Check("returned_into_fire_deathmatch", isEnough && intoFire <= MostIntoFire, $"{intoFire:0.000} of {peace.Returns}");
        Close(bench);
    }
}
