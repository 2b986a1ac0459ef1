/*
 * Runs a long fight between scripted players and respawning enemies over simulated lines, and
 * judges it by numbers. Build makes the server and its clients, of which the scenario's own World
 * is one more. Script joins them, sets bots to fight or hang still, and lets an Invasion component
 * on the server keep up the number of enemies. After a time to settle, Watch feeds the observers
 * on every step of the bench, and Judge turns their samples and the server's expense into figures
 * and checks. Without measurements the run takes pictures instead.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>Sixteen players, near and far, fight a hundred enemies on one server. Is it fair, and can the server bear it?</summary>
public sealed partial class InvasionScenario : Scenario
{
    private const int Players = Bench.MostClients;
    private const float LongestRoundTrip = 0.2f;
    private const float LostShare = 0.02f;
    /// <summary>
    /// The quantile by which the worst cases are judged: one sample in a hundred may lie beyond it.
    /// </summary>
    private const double Most = 0.99;

    /// <summary>Milliseconds, of 12.5 that there are. One and the same fight takes 1.1 on one machine and 1.7 on another.</summary>
    private const double UsualFrame = 2;
    private const double LongestFrame = 6;
    private const double MostDown = 100;
    private const double MostUp = 6;
    private const double FarthestPose = 0.3;
    private const int Still = 3;

    /// <summary>Parts that can be run alone.</summary>
    private const string FightAlone = "fight";
    private const string EndsAlone = "ends";

    private const float RopeLength = 40;
    /// <summary>
    /// Steps in the list of hook points sorted by distance from the middle, so those who hang still
    /// take numbers 6, 12 and 18, and number 0 is left for the player of this World.
    /// </summary>
    private const int LanternsApart = 6;
    private const double LeastDodged = 0.8;
    private const double LeastWarning = 0.4;

    /// <summary>Blows that may come with less warning, at least one: a line that loses a message twice tells too late.</summary>
    private const double MostLate = 0.01;

    private const double FarthestMiss = 1.5;
    private const double MostUnfair = 0.02;
    private const double MostServerGarbage = 100;
    private const double MostClientGarbage = 16;
    private const double MostPastTheStill = 0.3;

    /// <summary>One frame, by a shared clock that runs up to a tenth faster while it is being set right.</summary>
    private const double LatestDeath = 1.1;
    private const double MostTakenBack = 0.005;

    /// <summary>Who comes, until events bring their own. Another kind is one more line.</summary>
    private static readonly (Template Kind, int Count)[] Invaders =
    [
        (GruntTemplates.Grunt, 10), (ZombieGruntTemplate.Template, 14), (StingerTemplate.Template, 16), (RamTemplate.Template, 16),
        (GruntTemplates.GuardedGrunt, 8), (GuardianTemplate.Template, 3), (MechanicTemplate.Template, 2),
        (ScorcherTemplate.Template, 4), (WarheadTemplate.Template, 4), (TwisterTemplates.Twister, 2), (InkmasterTemplate.Template, 2),
        // A brain brings a dozen of its own. The units of streams come besides.
        (ZoidTemplate.Template, 6), (BrainTemplates.Brain, 1), (StreamTemplates.Round, 1),
    ];

    private readonly PoseWatch poses = new();
    private readonly ChargeWatch charges = new();
    private readonly KillWatch kills = new();
    private readonly Samples mostHunted = new();
    /// <summary>
    /// For each client's world, the body that the server keeps for its player. Filled only after
    /// everybody plays; Watch, the bolt observer and the set below rely on it.
    /// </summary>
    private readonly Dictionary<World, PlayerBody> bodies = [];
    /// <summary>
    /// The bodies in the server's world whose players hang still. They are a subset of the values
    /// above and split the dodging figures in two.
    /// </summary>
    private readonly HashSet<PlayerBody> still = [];
    private BoltWatch bolts = null!;
    private Bench bench = null!;
    private Machine first = null!;

    public override string Name => "invasion";

    public override string About => "16 players against a hundred enemies on a server: what that costs, and whether each finds it fair";

    public override float Seconds => 1200;

    private World Server => bench.Server.World;

    private double Now => World.Clock.UnscaledTime;

    /// <summary>
    /// The scenario's own World comes last and is not among bench.Clients, so whatever concerns
    /// every player must go through this property.
    /// </summary>
    private IEnumerable<World> Clients => bench.Clients.Select(static client => client.World).Append(World);

    public override void Build()
    {
        bench = new Bench(World.Random.Range(0, int.MaxValue));
        bench.Accompany(World, LongestRoundTrip, LostShare);
        // One fewer than Players, because World already has a line, with the full round trip. The
        // others get evenly spaced ones: with sixteen players 0 for the first, then about 13 ms
        // more for each, up to about 187 ms.
        for (int i = 0; i < Players - 1; i++)
            bench.Add(LongestRoundTrip * i / (Players - 1), LostShare);
        first = bench.Clients[0];
    }

    public override IEnumerator<Wait> Script()
    {
        // This part needs neither the bench's server nor anybody who has joined, so it comes
        // before the waiting.
        if (Only == EndsAlone)
        {
            KillInEveryState();
            yield break;
        }
        // Nobody joins before the server listens. A wait that runs out fails its check, but the
        // script goes on.
        yield return Wait.Run(Await("server_listens", () => bench.Server.Session.IsServer));
        bench.Join(World);
        foreach (var client in bench.Clients)
            bench.Join(client);
        yield return Wait.Run(Await("all_play", () => Clients.All(Bench.IsPlaying)));
        // When measuring, he fights like most of the others. For pictures he hangs nearest to the
        // middle, where enemies come to him and the camera can stay at his eyes.
        Machine.Play(World, Player, Measures ? Fight : static (player, keys) => Hang(player, keys, lantern: 0));
        foreach (var client in bench.Clients.SkipLast(Still))
            client.Play(Fight);
        for (int i = 1; i <= Still; i++)
        {
            int lantern = i;
            bench.Clients[^i].Play((player, keys) => Hang(player, keys, lantern));
        }
        Server.Create("Invasion").Add<Invasion>();
        // Lets the enemies arrive and the fight get going before anything is counted.
        yield return Wait.RealSeconds(IsShort ? 10 : 20);
        if (!Measures)
        {
            yield return Wait.Run(TakePictures());
            yield break;
        }
        foreach (var client in Clients)
        {
            // Has to wait until the avatars exist on both sides, and must be done before BoltWatch
            // and the set of still bodies are made from it.
            bodies[client] = BodyOf(client);
            charges.ListenTo(bodies[client], client);
        }
        kills.ListenTo(World, FrameRate);
        foreach (var client in bench.Clients)
            kills.ListenTo(client.World, client.FrameRate);
        bolts = new BoltWatch(Server, first.World, bodies);
        still.UnionWith(bench.Clients.TakeLast(Still).Select(client => bodies[client.World]));
        bench.Stepped += Watch;
        // Drops what joining and the first spawning cost, so that the totals cover the same
        // seconds by which Judge divides them.
        bench.Server.Expense.Reset();
        first.Expense.Reset();
        float seconds = IsShort ? 10 : 600;
        yield return Wait.RealSeconds(seconds);
        Judge(seconds);
        bench.Stepped -= Watch;
        if (Only != FightAlone)
            KillInEveryState();
    }

    public override void Finish() => bench.Dispose();

    private PlayerBody BodyOf(World client)
    {
        using var turn = client.Enter();
        // The client knows its avatar by a network id; looking up that same id in the server's
        // network gives the server's copy, by which enemies' targets can be compared.
        return Server.Network!.Find(EntityManager.Instance!.localMultiplayerAvatar!.Identity!.NetId)!.Get<PlayerBody>()!;
    }

    private void Watch()
    {
        poses.Look(Server, World);
        foreach (var (client, body) in bodies)
            charges.Look(client, keepsMoving: !still.Contains(body));
        bolts.Look();
        using var turn = Server.Enter();
        // Counts how many enemies target each player and keeps the highest count of this step.
        // Targets A, A and B give 2; targets that are no PlayerBody are left out, and with none at
        // all DefaultIfEmpty makes it 0.
        mostHunted.Add(EntityManager.Instance!.enemies.Select(static enemy => enemy.target).OfType<PlayerBody>()
            .CountBy(static player => player).Select(static hunted => hunted.Value).DefaultIfEmpty().Max());
    }

    private static Action Fight(GrapplePlayer player, ScriptedActions keys) => new FightBot(player, keys).Play;

    /// <summary>Hangs on a rope in the middle of it all and does nothing.</summary>
    /// <param name="lantern">Each has one of his own, counted from the middle.</param>
    private static Action Hang(GrapplePlayer player, ScriptedActions keys, int lantern)
    {
        var middle = Ground.home!.box.Center;
        // Chosen once, when the bot is made, and kept for the whole run. ElementAt throws if the
        // place has too few hook points: the last lantern, 3, needs at least 19.
        var hold = EntityManager.Instance!.hookPoints.OrderBy(point => Vector3.Distance(point.Position, middle)).ElementAt(lantern * LanternsApart);
        var gaze = new Gaze(player, keys, degreesPerSecond: 700);
        return () =>
        {
            // Brings him back under his lantern when he is off the rope and more than 80 away. The
            // new place is about 40.1 from the hook, well within that limit, so he is not moved
            // again on the next frame.
            if (!player.isHooked && Vector3.Distance(player.Position, hold.Position) > RopeLength * 2)
            {
                player.StopPlayerImmediate(unhookGrapples: true);
                player.Object.Position = hold.Position - new Vector3(0, RopeLength, 3);
            }
            // A swing would take minutes to die down.
            if (player is { isHooked: true, rigidbody: { Kinematic: false } body })
                body.Velocity = Vector3.Zero;
            bool isAimed = gaze.LookAt(hold.Position) < 3;
            // Once hooked he holds on whatever the gaze does. Before that he fires only when the
            // aim is less than 3 off, and otherwise lets go.
            keys.Hold(PlayerAction.HookRight, player.isHooked || isAimed ? 1 : 0);
        };
    }

    private void Judge(float seconds)
    {
        var cost = bench.Server.Expense;
        // The median. The figure below it is the 99 % quantile, so a few slow frames show there
        // and not here.
        double usual = cost.Milliseconds.Within(0.5);
        double longest = cost.Milliseconds.Within(Most);
        // Bytes over the whole time become kB/s for one player: 96,000,000 sent in 600 s to
        // sixteen players are 10.
        double down = cost.Sent / seconds / Players / 1000;
        double up = cost.Heard / seconds / Players / 1000;
        double error = poses.Errors.Within(Most);
        Figure("server_frame_usual", usual, "ms");
        Figure("server_frame", longest, "ms");
        Figure("down", down, "kB/s for each player");
        Figure("up", up, "kB/s of each player");
        Figure("enemy_error", error, "m");
        int blows = charges.Warnings.Count;
        // Turns a share back into a whole number of blows. Of 500 blows with 99.2 % above 0.4 s, 4
        // are late, and the check below allows 5. Rounding removes what the floating-point share
        // adds or loses.
        double late = blows == 0 ? 0 : Math.Round(blows * (1 - charges.Warnings.ShareAbove(LeastWarning)));
        // The low end of the samples, unlike the other quantiles: 99 % of the blows are announced
        // at least this long before.
        double warned = charges.Warnings.Within(1 - Most);
        double unfair = charges.Misses.ShareAbove(FarthestMiss);
        Figure("blows", blows, "of charges");
        Figure("late", late, "of them after too short a warning");
        Figure("warned", warned, "s");
        Figure("unfair", unfair, "of the blows");
        // A charge counts as dodged when its sample exceeds ChargeWatch.Touching. The same measure
        // is applied below to those who hang still, where a high share speaks against the enemies'
        // aim.
        double dodged = charges.Charges.Moving.ShareAbove(ChargeWatch.Touching);
        Figure("dodged", dodged, "of the charges at those who move");
        double atStill = charges.Charges.Still.ShareAbove(ChargeWatch.Touching);
        Figure("dodged_still", atStill, "of those at who hangs still");
        Figure("shots_dodged", bolts.Dodged(player => !still.Contains(player)), "of the shots at those who move");
        Figure("shots_dodged_still", bolts.Dodged(still.Contains), "of those at who hangs still");
        Figure("most_hunted", mostHunted.Within(0.5), "enemies after one player");
        double felt = kills.Frames.Within(Most);
        Figure("kill_felt", felt, "frames after the last bullet");
        Figure("kill_foretold", kills.Foretold, "kills before the server told");
        Figure("kill_undone", kills.TakenBack / (double)kills.Foretold, "of them");
        Check("kills_are_felt", felt <= LatestDeath, $"{felt:0.0} frames");
        // One kill may come back however few there were; beyond 200 foretold kills the share of
        // 0.5 % decides, so 1000 allow 5.
        Check("kills_are_true", kills.TakenBack <= Math.Max(1, kills.Foretold * MostTakenBack), $"{kills.TakenBack} of {kills.Foretold} came back");
        // The short form has a handful of them.
        Check("who_hangs_still_is_hit", IsShort || atStill <= MostPastTheStill, $"{atStill:P0} of the charges miss who hangs still");
        Check("charges_are_announced", late <= Math.Max(1, blows * MostLate), $"{late} of {blows} blows come less than {LeastWarning} s after the first sign");
        Check("who_moves_dodges", IsShort || dodged >= LeastDodged, $"only {dodged:P0} of the charges miss who keeps moving");
        Check("blows_are_fair", charges.Misses.Count == 0 || unfair <= MostUnfair, $"{unfair:P0} missed him by more than {FarthestMiss} m on his own screen");
        Figure("garbage_server", cost.UsualGarbage, "bytes");
        Figure("garbage_client", first.Expense.UsualGarbage, "bytes");
        // Others may be at work on the machine that tries the short form.
        Check("server_keeps_up", IsShort || (usual <= UsualFrame && longest <= LongestFrame), $"a frame takes {usual:0.0} ms, 1 % more than {longest:0.0} ms");
        Check("lines_bear_it", down <= MostDown && up <= MostUp, $"{down:0} kB/s down, {up:0.0} up");
        Check("enemies_are_where_they_seem", error <= FarthestPose, $"1 % are off by more than {error:0.00} m");
        // The short form ends while pools still grow.
        Check("little_garbage", IsShort || (cost.UsualGarbage <= MostServerGarbage && first.Expense.UsualGarbage <= MostClientGarbage),
            $"{cost.UsualGarbage:0} bytes a frame on the server, {first.Expense.UsualGarbage:0} on a client");
        // Clients includes World, so the player's own faults count too. The message subtracts the
        // server's share again.
        int faults = Server.Faults + Clients.Sum(static client => client.Faults);
        Check("faults", faults == 0, $"{Server.Faults} on the server, {faults - Server.Faults} on clients");
    }

    /// <summary>
    /// Goes on as soon as the condition holds and asks it once more for the check, so a condition
    /// should stay true once it has come true.
    /// </summary>
    private IEnumerator<Wait> Await(string what, Func<bool> condition)
    {
        for (double end = Now + 30; !condition() && Now < end;)
            yield return Wait.Frame;
        Check(what, condition(), "not within 30 s");
    }

    /// <summary>Sends another for each one that has fallen.</summary>
    private sealed class Invasion : Component
    {
        protected override void OnFrame()
        {
            // Sends at most one of each kind per frame, so the crowd builds up over several frames
            // instead of appearing in one. Without a home ground nothing is sent, and the next
            // frame tries again.
            foreach (var (kind, count) in Invaders)
            {
                if (Count(kind) < count && Ground.home is { } ground)
                    Send(kind, ground);
            }
        }

        private void Send(Template kind, Ground ground)
        {
            // The stream begins in the centre of the ground and unturned; other kinds get a random
            // spawn position and rotation.
            bool isStream = kind == StreamTemplates.Round;
            ground.Spawn(kind, isStream ? ground.box.Center : ground.GetSpawnPosition(SpawnWaveData.Position.Random), isStream ? Quaternion.Identity : World.Random.Rotation);
        }

        private static int Count(Template kind)
        {
            int count = 0;
            // Goes by the registry alone and does not ask isAlive, so another comes once the
            // fallen one has left the list.
            foreach (var enemy in EntityManager.Instance!.enemies)
                count += enemy.Object.Template == kind ? 1 : 0;
            return count;
        }
    }
}
