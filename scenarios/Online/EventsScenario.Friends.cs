namespace Vorax.Scenarios;

// Four friends who aim well and want nothing but deathmatches: do they get what they have fought for?
public sealed partial class EventsScenario
{
    private const int Friends = 4;
    private const double LongEvening = 1200;
    private const double ShortEvening = 60;

    private void SpendEveningWithFriends()
    {
        var bench = Open(Friends, static _ => RoundTripShown);
        var match = Find<DeathmatchGameEvent>(bench.Server.World);
        for (int i = 0; i < Friends; i++)
        {
            float start = i * 1.7f;
            bench.Clients[i].Play((rig, keys) => new DuelBot(rig, keys, start) { Center = match.Position }.Play);
        }
        var pay = new PayRecord(bench);
        for (double until = bench.Now + (IsShort ? ShortEvening : LongEvening); bench.Now < until; bench.Run(1))
        {
            if (match.state == GameEventState.Inactive)
                Begin<DeathmatchGameEvent>(bench);
        }
        pay.Tell(Report);
        Close(bench);
    }
}
