/*
 * Runs a server and its clients on one bench and judges how alike, fair and cheap swarms of
 * enemies are on all of them. Script either shows pictures or runs the chosen parts in turn. Open
 * builds a bench: it waits for the server, puts the spawn hubs to rest and lets the clients join.
 * Fight fills the pools, lets bots loose on what Swarm sends out on the server, warms up, and only
 * then hooks UnitWatch and SquadWatch to the bench's steps. The Tell methods turn what these have
 * gathered into figures and checks.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>Streams, squads and brains among sixteen players: does everybody see the same, and is what one hits hit?</summary>
public sealed partial class SwarmsScenario : Scenario
{
    private const int FewPlayers = 4;
    private const float LongestRoundTrip = 0.2f;
    private const float LostShare = 0.02f;
    /// <summary>
    /// Share of the samples that has to keep within a limit; the worst 1 % may lie beyond it.
    /// </summary>
    private const double Most = 0.99;

    private const double FarthestApart = 0.3;
    private const double LeastFair = 0.98;
    private const double LongestFrame = 6;
    private const double MostServerGarbage = 100;
    private const double MostClientGarbage = 16;

    /// <summary>
    /// Handed out by turns: clients 0, 2, 4 run at 60, clients 1, 3, 5 at 144.
    /// </summary>
    private static readonly float[] FrameRates = [60, 144];

    private int Players => IsShort ? FewPlayers : Bench.MostClients;

    public override string Name => "swarms";

    public override string About => "streams, squads and brains as 16 players see them: alike, fair, counted once, and cheap";

    public override float Seconds => 300;

    public override IEnumerator<Wait> Script()
    {
        if (!Measures)
        {
            // Build has set up the stage for this case only; when measuring, the parts open
            // benches of their own.
            yield return Wait.Run(Show());
            yield break;
        }
        foreach (var (name, part) in ((string, Action)[])[("bytes", Weigh), ("chase", Chase), ("fight", Fight)])
        {
            // Without a chosen part all three run. The frame below is given up even for a part
            // that is left out.
            if (Only is null || Only == name)
                part();
            yield return Wait.Frame;
        }
    }

    public override void Build()
    {
        if (!Measures)
            BuildStage();
    }

    public override void Finish() => stage?.Dispose();

    private static Bench Open(int seed, int players, Func<int, float> roundTrip, float loss, bool hasTraffic)
    {
        var bench = new Bench(seed);
        // The controller has to be there before the next line switches it, so the server runs
        // until it is, for 20 seconds at most.
        bench.RunUntil(() => bench.Server.Session.IsServer && bench.Server.World.FindAny<VoraxTrafficController>() is not null, 20);
        bench.Server.World.FindAny<VoraxTrafficController>()!.Enabled = hasTraffic;
        // Those of the beacons come when they like.
        var beacons = new List<SpawnHub>();
        bench.Server.World.FindAll(beacons);
        beacons.ForEach(static beacon => beacon.Object.SetActive(false));
        for (int i = 0; i < players; i++)
        {
            // The index alone settles line and frame rate, so client 5 gets roundTrip(5) and 144
            // frames.
            var client = bench.Add(roundTrip(i), loss, FrameRates[i % FrameRates.Length]);
            // What each has chosen for himself must change nothing.
            using (client.World.Enter())
            {
                // Done in the client's own turn and before he joins. Difficulty goes 0, 1, 2 and
                // over again, the multiplier 0.5, 0.75, 1, 1.25, so that neighbours differ in
                // both.
                LevelSettings.difficulty = (LevelSettings.Difficulty)(i % 3);
                GraphicsManager.voraxCountMultiplier = 0.5f + 0.25f * (i % 4);
            }
            bench.Join(client);
        }
        bench.AwaitAll();
        return bench;
    }

    private void Fight()
    {
        // Round trips are spread evenly from none to the longest: four players get 0, 0.067, 0.133
        // and 0.2 s. This divides by Players - 1, so it needs two players or more.
        using var bench = Open(World.Random.Range(0, int.MaxValue), Players, i => LongestRoundTrip * i / (Players - 1), LostShare, hasTraffic: false);
        FillPools(bench.Server.World);
        foreach (var client in bench.Clients)
            FillPools(client.World);
        foreach (var client in bench.Clients)
            client.Play(static (player, keys) => new FightBot(player, keys) { BulletSpeed = GlobalEvents.BulletSpeed }.Play);
        // Only the server's world gets a Swarm; clients see its enemies as the network brings
        // them.
        var swarm = bench.Server.World.Create("Swarm").Add<Swarm>();
        var units = new UnitWatch(bench);
        var squads = new SquadWatch(bench);
        // The watches are hooked up after this, so the first wave and the filling of the sky count
        // neither as kills nor as differences.
        bench.Run(IsShort ? 6 : 30);
        bench.Stepped += units.Look;
        bench.Stepped += squads.Look;
        // Drops what joining and warming up have cost; the limits are for the fight alone.
        bench.Server.Expense.Reset();
        bench.Clients[0].Expense.Reset();
        // Ends with 1000 kills or when the time is up, whichever comes first. Reaching the number
        // is no check, only a figure.
        bench.RunUntil(() => units.Kills >= 1000, IsShort ? 24 : 240);
        var cost = bench.Server.Expense;
        // Taken before the swarm is destroyed, so the clearing away does not weigh in it.
        double frame = cost.Milliseconds.Within(Most);
        Figure("units", units.MostUnits, "in flight at once");
        Figure("kills", units.Kills, "units");
        Figure("rammed", units.Rammed, "of them struck with the body");
        Figure("server_frame", frame, "ms");
        Figure("garbage_server", cost.UsualGarbage, "bytes");
        Figure("garbage_client", bench.Clients[0].Expense.UsualGarbage, "bytes");
        // The short form reports garbage and frame time but does not fail on them.
        Check("little_garbage", IsShort || (cost.UsualGarbage <= MostServerGarbage && bench.Clients[0].Expense.UsualGarbage <= MostClientGarbage),
            $"{cost.UsualGarbage:0} bytes a frame on the server, {bench.Clients[0].Expense.UsualGarbage:0} on a client");
        Check("server_keeps_up", IsShort || frame <= LongestFrame, $"1 % of its frames take more than {frame:0.0} ms");
        Tell(units);
        Tell(squads);
        // This calls Swarm.OnDestroy, which despawns the enemies on the server. The seconds after
        // it give the news time to reach clients whose packets are late or lost.
        swarm.Object.Destroy();
        bench.Run(IsShort ? 2 : 5);
        // Summed over server and clients, so one portal forgotten by a single client is enough to
        // fail.
        int left = CountLeft(bench.Server.World) + bench.Clients.Sum(static client => CountLeft(client.World));
        Figure("left_behind", left, "things on all machines once the swarm has gone");
        Check("nothing_stays", left == 0, $"{left} things");
        int faults = bench.Server.World.Faults + bench.Clients.Sum(static client => client.World.Faults);
        Check("faults", faults == 0, $"{faults} on all machines");
    }

    // As a place does before anybody comes, so that nothing is made in the middle of a fight.
    private static void FillPools(World world)
    {
        // Held to the end of the method: pools are filled for the world whose turn it is.
        using var turn = world.Enter();
        // All four kinds go into one map first, so that Preload is called once for each template
        // in it. The counts lie above what Swarm keeps in the air: 12 streams for 10, 8 leaders
        // for 4, 32 followers for 24, 4 brains for 2.
        var needed = new Dictionary<Template, int>();
        foreach (var (kind, count) in ((Template, int)[])[(StreamTemplates.Round, 12), (ZoidTemplate.Leader, 8), (ZoidTemplate.Follower, 32), (BrainTemplates.Brain, 4)])
            PrefabPreloadUtility.AddToMap(needed, kind, count);
        foreach (var (template, count) in needed)
            SimplePool.Preload(template, count);
    }

    /// <summary>
    /// Shields are counted apart from the enemies, so a leader left behind with his shield makes
    /// two.
    /// </summary>
    private static int CountLeft(World world)
    {
        var portals = new List<VoraxPortal>();
        var enemies = new List<GrappleEnemy>();
        var shields = new List<EnemyShield>();
        world.FindAll(portals);
        world.FindAll(enemies);
        world.FindAll(shields);
        // The hub's own traffic rests, and stays.
        return portals.Count + shields.Count + enemies.Count(static enemy => enemy is not VoraxTrafficEnemy);
    }

    private void Tell(UnitWatch units)
    {
        // The distance that 99 % of the samples keep within. It may be 0.3 m, and 0.45 m in the
        // short form.
        double apart = units.Apart.Within(Most);
        Figure("unit_apart", apart, "m between the same unit on two machines");
        // Clocks are still finding their time while the short form looks.
        Check("units_are_where_others_see_them", apart <= (IsShort ? 1.5 : 1) * FarthestApart, $"1 % are more than {apart:0.00} m apart");
        Figure("accounts", units.Accounts, "streams of which all machines have seen the end");
        // No account at all fails as well, for then nothing has been compared. Five examples keep
        // the message short.
        Check("accounts", units.Accounts > 0 && units.Wrong.Count == 0, string.Join("; ", units.Wrong.Take(5)));
        Figure("fair_hits_0", units.Near.Fair, $"of {units.Near.Count} hits on units");
        Figure("fair_hits_200", units.Far.Fair, $"of {units.Far.Count} hits on units");
        // Near and far shooters are judged apart, so that good hits from near cannot hide unfair
        // ones from afar.
        Check("hits_are_fair", units.Near.IsFair(LeastFair) && units.Far.IsFair(LeastFair), $"{units.Near.Fair:0.000} of {units.Near.Count}, {units.Far.Fair:0.000} of {units.Far.Count}");
    }

    private void Tell(SquadWatch squads)
    {
        Figure("squads_apart", squads.Apart, $"differences in {squads.Compared} looks at leaders, followers and shields");
        // Unlike places of units, these leave no room: a single difference fails, and so does
        // never having looked.
        Check("squads_are_alike", squads.Compared > 0 && squads.Apart == 0, squads.Example);
        Figure("scatter", squads.Unmoved, $"of {squads.Bereaved} followers flew on as before when their leader fell");
        // One follower that flies on is enough to fail.
        Check("squads_scatter", squads.Unmoved == 0, $"{squads.Unmoved} of {squads.Bereaved}");
    }

    /// <summary>On a server: keeps ten streams, four squads and two brains in the air.</summary>
    private sealed class Swarm : Component
    {
        private const int Streams = 10;
        private const int Squads = 4;
        private const int Followers = 6;
        private const int Brains = 2;

        /// <summary>Seconds from the end of a leader's shield to his own, and on to the next.</summary>
        private const double BetweenBlows = 3;

        /// <summary>
        /// A slot is empty until its first enemy is sent, and is filled again in the frame in which
        /// IsThere no longer holds for it.
        /// </summary>
        private readonly GrappleEnemy?[] streams = new GrappleEnemy?[Streams];
        private readonly GrappleEnemy?[] leaders = new GrappleEnemy?[Squads];
        private readonly GrappleEnemy?[] brains = new GrappleEnemy?[Brains];
        /// <summary>
        /// On the world's clock; leaders are left alone before it.
        /// </summary>
        private double nextBlow = 10;
        /// <summary>
        /// Counts blows of both sorts. Its half picks the squad, and whether it is even picks
        /// shield or leader.
        /// </summary>
        private int blows;

        protected override void OnFrame()
        {
            // Without a home ground there is nowhere to send anything; the next frame tries again.
            if (Ground.home is not { } ground)
                return;
            Strike();
            for (int i = 0; i < Streams; i++)
            {
                // Streams lie in layers 6 m apart, from 30 below the centre to 24 above it, each
                // turned 36 degrees further than the last, so ten of them share the full circle.
                if (!IsThere(streams[i]))
                    streams[i] = Send(ground, StreamTemplates.Round, ground.box.Center + new Vector3(0, 6 * (i - Streams / 2), 0), Maths.Euler(0, 36 * i, 0));
            }
            for (int i = 0; i < Squads; i++)
            {
                if (IsThere(leaders[i]))
                    continue;
                var place = ground.GetSpawnPosition(SpawnWaveData.Position.Random);
                leaders[i] = Send(ground, ZoidTemplate.Leader, place, Quaternion.Identity);
                // Fills up the followers of all squads together, to 24. If 20 are left when a
                // leader is replaced, four come with the new one, scattered 20 m around his place.
                for (int follower = Count(ZoidTemplate.Follower); follower < Squads * Followers; follower++)
                    Send(ground, ZoidTemplate.Follower, place + World.Random.OnUnitSphere * 20, Quaternion.Identity);
            }
            for (int i = 0; i < Brains; i++)
            {
                if (!IsThere(brains[i]))
                    brains[i] = Send(ground, BrainTemplates.Brain, ground.GetSpawnPosition(SpawnWaveData.Position.Random), Quaternion.Identity);
            }
        }

        // Few players get as far as a leader behind his shield.
        private void Strike()
        {
            // Waits, without counting a blow, until the leader whose turn it is lives; one who is
            // still activating is spared. Blows 0 and 1 go to leader 0, 2 and 3 to leader 1, and
            // blow 8 begins with leader 0 again.
            if (Clock.Time < nextBlow || leaders[blows / 2 % Squads] is not { isAlive: true } leader)
                return;
            nextBlow = Clock.Time + BetweenBlows;
            // Even blows take the shield, odd ones the leader himself. If players have broken the
            // shield already, the blow is spent all the same and the leader's own follows.
            if (blows++ % 2 == 0)
                leader.activeShield.OrNone()?.Kill(null, DamageTypes.Projectile);
            else
                leader.Kill(null, DamageTypes.Projectile);
        }

        /// <summary>
        /// The manager may be gone before this component when a whole world is taken down.
        /// </summary>
        protected override void OnDestroy() => EntityManager.Instance?.DespawnAllEnemies(silent: true);

        /// <summary>
        /// An empty slot is not there either, so the first frame on a ground fills them all.
        /// </summary>
        private static bool IsThere(GrappleEnemy? enemy) => enemy is { isActivatingOrAlive: true };

        private static GrappleEnemy Send(Ground ground, Template kind, Vector3 place, Quaternion facing) =>
            ground.Spawn(kind, place, facing)!.Get<GrappleEnemy>()!;

        /// <summary>
        /// Goes by template through all enemies of the world, since followers, unlike leaders, are
        /// kept in no slots.
        /// </summary>
        private static int Count(Template kind)
        {
            int count = 0;
            foreach (var enemy in EntityManager.Instance!.enemies)
                count += enemy.Object.Template == kind ? 1 : 0;
            return count;
        }
    }
}
