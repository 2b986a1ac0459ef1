/*
 * Starts fights with random fighters, breaks them off after a random time, and checks that no
 * machine keeps anything of them. Two bots shoot while CutFightsShort spawns and despawns on the
 * server, then isOver sends them to rest. Leftovers of both clients and of the server are made
 * before the first fight and asked for what is left after the last effects have had time to end.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Hud;
using Vorax.Content.Match;

namespace Vorax.Scenarios;

// Fights that end at any moment leave nothing behind.
public sealed partial class BreakersScenario
{
    private const int ManyFights = 300;
    private const int FewFights = 8;
    /// <summary>
    /// Seconds to wait after the last fight. An effect that outlasts them would be counted as left
    /// behind.
    /// </summary>
    private const double LongestEffect = 20;

    private static readonly Template[] Fighters =
    [
        GruntTemplates.GuardedGrunt, ZoidTemplate.Leader, ZoidTemplate.Follower, GuardianTemplate.Template, TwisterTemplates.Twister,
        MechanicTemplate.Template, ScorcherTemplate.Template, WarheadTemplate.Template, InkmasterTemplate.Template, PointEaterTemplate.Template, Pickups.Crystal,
    ];

    private void CutFightsShort()
    {
        using var bench = Open(2, RoundTrips[1]);
        // Shared by the closures of both clients: once it is set, their next call of Play goes to
        // the Holder and no new shots are fired.
        bool isOver = false;
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            float start = i * 3;
            bench.Clients[i].Play((player, keys) =>
            {
                var bot = new DuelBot(player, keys, start) { ShootsTargets = true };
                var rest = new Holder(player, keys, new Vector3(start * 10, 150, 0), Vector3.Zero);
                return () =>
                {
                    if (isOver)
                        rest.Play();
                    else
                        bot.Play();
                };
            });
        }
        // The players have to be there before the Leftovers are made, or their own things would be
        // taken for remains.
        bench.Run(3);
        var before = bench.Clients.Append(bench.Server).Select(static machine => new Leftovers(machine.World)).ToArray();
        int fights = IsShort ? FewFights : ManyFights;
        for (int i = 0; i < fights; i++)
        {
            using (bench.Server.World.Enter())
            {
                var ground = Ground.home!;
                for (int fighter = 0; fighter < 5; fighter++)
                    ground.Spawn(Fighters[World.Random.Range(0, Fighters.Length)], ground.box.Center + World.Random.InsideUnitSphere * 50, World.Random.Rotation);
            }
            // From 0.05 s, when fighters have hardly appeared, to 4 s, when their shots and
            // effects are under way.
            bench.Run(World.Random.Range(0.05f, 4f));
            using (bench.Server.World.Enter())
            {
                // Half of the cuts are silent and half are not, so that both ways of going are
                // tried.
                EntityManager.Instance!.DespawnAllEnemies(silent: World.Random.Chance(0.5f));
                EntityManager.Instance.KillAllShards();
            }
        }
        isOver = true;
        bench.Run(LongestEffect);
        // The hub has things of its own to point at.
        var left = before.SelectMany(static world => world.Find()).Where(static name => !name.StartsWith(Pointers.Pickup.Name, StringComparison.Ordinal)).ToArray();
        Figure("left_behind", left.Length, $"things after {fights} fights");
        Check("nothing_stays", left.Length == 0, string.Join(", ", left.Take(10)));
        CountFaults(bench);
    }
}
