namespace Vorax.Scenarios;

/// <summary>Sixteen players come, swing, boost, change hands and leave. Does everybody know the same of everybody?</summary>
public sealed partial class CompanyScenario : Scenario
{
    private const float LostShare = 0.02f;
    private const double BetweenLooks = 0.1;

    public override string Name => "company";

    public override string About => "sixteen players on one server: how true their records, bodies, hands and ropes are on all screens";

    public override float Seconds => 900;

    public override void Build() { }

    public override IEnumerator<Wait> Script()
    {
        foreach (float roundTrip in (float[])[0.1f, 0.2f])
        {
            using var bench = new Bench(seed: 1, CompanyYard.Register, CompanyYard.Ferry);
            Meet(bench, roundTrip);
            yield return Wait.Frame;
        }
    }

    private void Meet(Bench bench, float roundTrip)
    {
        string line = $"at_{roundTrip * 1000:0}_ms";
        bench.RunUntil(() => bench.Server.World.Scenes.ActiveName != "", 5);
        CompanyYard.SendFerries(bench.Server.World);
        for (int i = 0; i < Bench.MostClients; i++)
        {
            var guest = bench.Add(roundTrip, LostShare, i % 2 == 0 ? 60 : 72);
            bench.Join(guest);
        }
        bool isFull = bench.RunUntil(() => bench.Clients.All(static client => Bench.IsPlaying(client.World)), 20);
        Check($"all_play_{line}", isFull, $"{bench.Server.Session.PlayerCount} players");
        foreach (var client in bench.Clients)
            client.Play((rig, keys) => Hands(rig, keys, bench));
        var records = new RecordWatch([bench.Server.World, .. bench.Clients.Select(static client => client.World)]);
        double nextLook = 0;
        bench.Stepped += () =>
        {
            if (bench.Now < nextLook)
                return;
            nextLook = bench.Now + BetweenLooks;
            records.Look(bench.Now);
        };
        restsFrom = bench.Now + (IsShort ? 8 : 40);
        bench.Run(restsFrom + 6 - bench.Now);
        Figure($"records_apart_{line}", records.Differences.Count, "values");
        Check($"records_agree_{line}", records.Differences.Count == 0, string.Join("; ", records.Differences.Take(12)));
    }

    private double restsFrom = double.PositiveInfinity;

    private Action Hands(GrapplePlayer rig, ScriptedActions keys, Bench bench)
    {
        var bot = new SwingBot(rig, keys) { Goal = new Vector3(0, 120, 0) };
        return () =>
        {
            if (bench.Now < restsFrom)
                bot.Play();
            else
                Rest(rig, bot);
        };
    }

    private static void Rest(GrapplePlayer rig, SwingBot bot)
    {
        bot.LetGo();
        rig.StopPlayerImmediate(unhookGrapples: true);
    }
}
