/*
 * Sets a DuelBot on every client of one bench and judges the fight in two stretches. In the first,
 * a HudWatch in each client's world and one ListWatch compare what is shown with what is so; in
 * the second these watchers are gone and only garbage is measured. SendMissiles hangs on
 * bench.Stepped through both, so the load stays alike. The objects of a client or of the server
 * are reached within a turn that Enter gives.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// All fight all, with missiles after them, and read their HUD meanwhile.
public sealed partial class TogetherScenario
{
    private const double SecondsToSettle = 4;
    private const double MostGarbage = 16;
    private const int Missiles = 3;

    private void Fight()
    {
        using var bench = Gather(Bench.MostClients);
        var board = new KillBoard();
        var huds = new List<HudWatch>();
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            // The lambda keeps the variable, not its value, and a for loop has a single i, so each
            // bot needs a copy.
            int number = i;
            bench.Clients[i].Play((rig, keys) => Duel(rig, keys, number));
            using var turn = bench.Clients[i].World.Enter();
            EntityManager.Instance!.player!.hudController!.gameEvent = board;
            huds.Add(bench.Clients[i].World.Create("Watch").Add<HudWatch>());
        }
        bench.Run(SecondsToSettle);
        var lists = new ListWatch(bench, _ => board);
        bench.Stepped += () => SendMissiles(bench.Server.World);
        bench.Stepped += lists.Look;
        bench.Run(IsShort ? 5 : 60);
        bench.Stepped -= lists.Look;
        Figure("changes", huds.Sum(static hud => hud.Changes.Values.Sum()), "of records that the HUD had to tell of");
        // Kinds of change that no HUD met at all; a HUD that is never late proves nothing about
        // those.
        string[] silent = [.. HudWatch.Told.Where(what => huds.All(hud => !hud.Changes.ContainsKey(what)))];
        Check("all_is_tried", IsShort || silent.Length == 0, $"nobody saw a change of {string.Join(", ", silent)}");
        Bar("told", huds.Max(static hud => hud.Latest), 1, "frames until the HUD shows it");
        Check("told_all", huds.TrueForAll(static hud => hud.Late.Count == 0), string.Join("; ", huds.SelectMany(static hud => hud.Late).Distinct().Take(8)));
        Bar("rows_apart", lists.Apart.Count, 0, "that differ from the server's a second later");
        Check("rows_agree", lists.Apart.Count == 0, string.Join("; ", lists.Apart.Take(8)));
        // Whoever compares makes garbage himself, and the list is read in the menu only.
        huds.ForEach(static hud => hud.Object.Destroy());
        lists.Close();
        // Wipes what the first stretch and its watchers cost, so that UsualGarbage speaks of the
        // second run alone.
        foreach (var client in bench.Clients)
            client.Expense.Reset();
        bench.Run(IsShort ? 2 : 60);
        double garbage = bench.Clients.Max(static client => client.Expense.UsualGarbage);
        Figure("frame_garbage", garbage, "bytes");
        // The short form ends while pools still grow.
        Check("little_garbage", IsShort || garbage <= MostGarbage, $"{garbage:0} bytes a frame");
        Check("no_faults_of_players", bench.Clients.All(static client => client.World.Faults == 0), "somebody's log has faults");
    }

    // Shoots, and spends energy and zips.
    private static Action Duel(GrapplePlayer rig, ScriptedActions keys, int number)
    {
        var bot = new DuelBot(rig, keys, number);
        // Shifts the rhythm of each bot: number 0 boosts in its first 0.7 s, while number 1 starts
        // at 0.7 and boosts only 4.3 s later.
        double time = number * 0.7;
        return () =>
        {
            time += rig.Clock.DeltaTime;
            bot.Play();
            keys.Hold(PlayerAction.Boost, time % 5 < 0.7 ? 1 : 0);
            keys.Hold(PlayerAction.Zip, time % 4 < 0.3 ? 1 : 0);
        };
    }

    /// <summary>
    /// Adds at most one missile a step, so if two are gone it takes two steps to have three again.
    /// Without an EntityManager no enemies are counted, and without a home ground nothing is
    /// spawned.
    /// </summary>
    private static void SendMissiles(World server)
    {
        using var turn = server.Enter();
        int flying = 0;
        foreach (var enemy in EntityManager.Instance?.enemies ?? [])
            flying += enemy is IDisplayedMissile ? 1 : 0;
        if (flying < Missiles && Ground.home is { } ground)
            ground.Spawn(ZombieMissileTemplate.Template, ground.GetSpawnPosition(SpawnWaveData.Position.Random), server.Random.Rotation);
    }
}
