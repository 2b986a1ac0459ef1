using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// All fight all, with missiles after them, and read their HUD meanwhile.
public sealed partial class TogetherScenario
{
    private const double SecondsToSettle = 4;
    private const double BetweenLooks = 0.1;
    private const double MostGarbage = 16;
    private const int Missiles = 3;

    private void Fight()
    {
        using var bench = Gather(Bench.MostClients);
        var board = new KillBoard();
        var huds = new List<HudWatch>();
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            float start = i;
            bench.Clients[i].Play((rig, keys) => new DuelBot(rig, keys, start).Play);
            using var turn = bench.Clients[i].World.Enter();
            EntityManager.Instance!.player!.hudController!.gameEvent = board;
            huds.Add(bench.Clients[i].World.Create("Watch").Add<HudWatch>());
        }
        bench.Run(SecondsToSettle);
        var lists = new ListWatch(bench);
        double nextLook = 0;
        bench.Stepped += () =>
        {
            SendMissiles(bench.Server.World);
            if (bench.Now < nextLook)
                return;
            nextLook = bench.Now + BetweenLooks;
            lists.Look();
        };
        bench.Run(IsShort ? 4 : 60);
        foreach (var client in bench.Clients)
            client.Expense.Reset();
        bench.Run(IsShort ? 3 : 60);
        Figure("changes", huds.Sum(static hud => hud.Changes.Values.Sum()), "of records that the HUD had to tell of");
        string[] silent = [.. HudWatch.Told.Where(what => huds.All(hud => !hud.Changes.ContainsKey(what)))];
        Check("all_is_tried", IsShort || silent.Length == 0, $"nobody saw a change of {string.Join(", ", silent)}");
        Bar("told", huds.Max(static hud => hud.Latest), 1, "frames until the HUD shows it");
        Check("told_all", huds.TrueForAll(static hud => hud.Late.Count == 0), string.Join("; ", huds.SelectMany(static hud => hud.Late).Distinct().Take(8)));
        Bar("rows_apart", lists.Apart.Count, 0, "that differ from the server's a second later");
        Check("rows_agree", lists.Apart.Count == 0, string.Join("; ", lists.Apart.Take(8)));
        double garbage = bench.Clients.Max(static client => client.Expense.UsualGarbage);
        Figure("frame_garbage", garbage, "bytes");
        // The short form ends while pools still grow.
        Check("little_garbage", IsShort || garbage <= MostGarbage, $"{garbage:0} bytes a frame");
        Check("no_faults_of_players", bench.Clients.All(static client => client.World.Faults == 0), "somebody's log has faults");
    }

    private static void SendMissiles(World server)
    {
        using var turn = server.Enter();
        int flying = 0;
        foreach (var enemy in EntityManager.Instance?.enemies ?? [])
            flying += enemy is IDisplayedMissile ? 1 : 0;
        if (flying < Missiles && Ground.Home is { } ground)
            ground.Spawn(ZombieMissileTemplate.Template, ground.GetSpawnPosition(SpawnWaveData.Position.Random), server.Random.Rotation);
    }
}
