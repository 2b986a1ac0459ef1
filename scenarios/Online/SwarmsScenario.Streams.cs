/*
 * Measures two things on benches of its own: the bytes that one stream costs a client, and the
 * share of units that two bots shoot while they fly along. Weigh lets Spend count the same span
 * twice, once with nothing and once with a stream that Marksman shoots down, and takes the
 * difference. Chase counts the runs of the traffic through OnRunEnded and then has the clients
 * leave. FlyAlong steers its bots and also serves the pictures of the chase.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// What one stream costs a line, and what it is to those who fly along with it.
public sealed partial class SwarmsScenario
{
    private const int Units = 30;
    private const double MostBytes = 2000;
    private const double LeastChased = 0.9;

    /// <summary>Seconds from one run of the traffic to the next, at most.</summary>
    private const float LongestRun = 60;

    private void Weigh()
    {
        using var bench = Open(World.Random.Range(0, int.MaxValue), players: 1, static _ => 0.05f, loss: 0, hasTraffic: false);
        bench.Run(10);
        // What the line costs in the same 25 s when nothing is begun, to be taken off the second
        // count.
        long quiet = Spend(bench, static () => { });
        long spent = Spend(bench, () => bench.Server.World.Create("Marksman").Add<Marksman>().Stream =
            Ground.home!.Spawn(StreamTemplates.Round, Ground.home.box.Center, Quaternion.Identity)!.Get<VoraxEnemy>()!);
        Figure("stream_bytes", spent - quiet, "bytes to each client for 30 units, all shot");
        Check("a_stream_is_cheap", spent - quiet <= MostBytes, $"{spent - quiet} bytes");
    }

    private static long Spend(Bench bench, Action begin)
    {
        bench.Server.Expense.Reset();
        using (bench.Server.World.Enter())
            begin();
        bench.Run(25);
        return bench.Server.Expense.Sent;
    }

    private void Chase()
    {
        int runs = IsShort ? 1 : 6;
        using var bench = Open(World.Random.Range(0, int.MaxValue), players: 2, static _ => 0.05f, loss: 0, hasTraffic: true);
        var (ended, shot) = (0, 0);
        var streams = new List<VoraxTrafficEnemy>();
        bench.Server.World.FindAll(streams);
        // Subscribed before the bench runs on, or a run that ends early would be missed. The
        // lambdas share both counts with the code below.
        foreach (var stream in streams)
            stream.OnRunEnded += () => (ended, shot) = (ended + 1, shot + stream.voraxUnitsKilled);
        foreach (var client in bench.Clients)
            client.Play(FlyAlong);
        bench.RunUntil(() => ended >= runs, runs * LongestRun);
        // Counted by the runs that ended: 6 runs make 180 units, of which 162 must be shot.
        int sent = ended * Units;
        Figure("chased", (double)shot / sent, $"of {sent} units, by two who fly along");
        foreach (var client in bench.Clients)
        {
            // Each session is stopped within its own client's world; the second that follows gives
            // the server time to notice that all have left.
            using var turn = client.World.Enter();
            client.Session.StopClient();
        }
        bench.Run(1);
        Check("an_empty_hub_is_quiet", streams.TrueForAll(static stream => stream.run.Count == 0), "a stream flies on though nobody is there");
        Check("a_chase_pays", ended == runs && shot >= sent * LeastChased, $"{shot} of {sent}");
    }

    private static Action FlyAlong(GrapplePlayer player, ScriptedActions keys)
    {
        var bot = new FightBot(player, keys)
        {
            BulletSpeed = GlobalEvents.BulletSpeed, Wobble = 0.012f, SecondsBeforeSwitch = 0.15f, WantedSpeed = 60,
            IsTarget = enemy => enemy is VoraxUnit { canBeTargeted: true } && Vector3.Distance(enemy.Position, player.Position) < 120,
        };
        return () =>
        {
            bot.Goal = MiddleOfUnits();
            bot.Play();
        };
    }

    private static Vector3? MiddleOfUnits()
    {
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            if (enemy is VoraxUnit)
                (sum, count) = (sum + enemy.Position, count + 1);
        }
        // No units give no goal, and no division by 0.
        return count == 0 ? null : sum / count;
    }

    private static int CountUnits(World world)
    {
        using var turn = world.Enter();
        return EntityManager.Instance!.enemies.Count(static enemy => enemy is VoraxUnit);
    }

    /// <summary>On a server: shoots one unit after the other, so that none is left.</summary>
    private sealed class Marksman : Component
    {
        private const double BetweenShots = 0.5;

        private double next;

        public VoraxEnemy Stream { get; set; } = null!;

        /// <summary>
        /// The first shot falls after 4 s, then come two each second: the 30th at about 18.5 s,
        /// within the 25 s of Spend.
        /// </summary>
        protected override void OnStart() => next = Clock.Time + 4;

        protected override void OnFrame()
        {
            if (Clock.Time < next)
                return;
            // Adds to the planned time, not to the present one, so that late frames do not stretch
            // the rhythm.
            next += BetweenShots;
            foreach (var unit in Stream.activeVoraxUnits)
            {
                // Only the first unit is hit. The loop is left right after it, so a hit that
                // changes the collection cannot disturb the enumeration.
                unit.Damage(EntityManager.Instance!.players[0], DamageTypes.Projectile, 1);
                break;
            }
        }
    }
}
