/*
 * Measures the damage a second of enemies' beams on players and of players' beams on targets, and
 * checks that it hardly depends on delay or frame rate. CompareBeams opens one bench with a client
 * for each entry of Burnt, and HoldPlaces pins them in lanes of their own. BurnPlayers and
 * BurnTargets listen to damage reports on the server and return one rate for each client, which
 * Tell reports and checks. Client, place, target and Burns belong together by their index, so
 * these arrays must keep the same order.
 */
using Vorax.Content.Bosses;
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// Beams hurt as much on any machine: those of enemies whom they burn, those of players whom they burn with them.
public sealed partial class BreakersScenario
{
    /// <summary>
    /// Share of the highest rate, not damage: rates of 20 and 19 are (20 - 19) / 20 = 0.05 apart
    /// and just pass.
    /// </summary>
    private const double MostApart = 0.05;
    private const float ShortBurn = 8;
    private const float LongBurn = 40;
    private const float Lane = 60;
    private const float BeforeHim = 40;
    /// <summary>
    /// So much health that no target falls while it is measured.
    /// </summary>
    private const float Plenty = 100_000;

    private static readonly (float RoundTrip, float FrameRate)[] Burnt = [(0, 60), (0, 144), (0.2f, 60), (0.2f, 144)];

    private static readonly (string Name, Template Beam)[] EnemiesBeams =
        [("scorcher", ScorcherTemplate.Beam), ("factory", FactoryTemplates.Beam), ("factory_great", FactoryTemplates.MegaBeam)];

    private static readonly (string Name, PlayerHand.HandObjects Gun)[] PlayersBeams =
        [("laser", PlayerHand.HandObjects.LaserGun), ("lightning", PlayerHand.HandObjects.LightningGun)];

    private void CompareBeams()
    {
        var center = new Vector3(0, 150, 0);
        using var bench = Open(Burnt);
        // Puts the four at x = -90, -30, 30 and 90, a Lane from each other, so that a beam along z
        // stays with its own player.
        var places = Burnt.Select((_, i) => center + new Vector3((i - 1.5f) * Lane, 0, 0)).ToArray();
        var holders = HoldPlaces(bench, places);
        foreach (var (name, beam) in EnemiesBeams)
            Tell(name, BurnPlayers(bench, beam, places));
        foreach (var (name, gun) in PlayersBeams)
            Tell(name, BurnTargets(bench, gun, places, holders));
        ClaimBeam(bench);
        CountFaults(bench);
    }

    // Whoever says that he burns with what throws burns nobody, and keeps nobody from being judged.
    private static void ClaimBeam(Bench bench)
    {
        // Draw also runs the bench for a second, so that the launcher is in the right hand when
        // activeGrappleGun is read below.
        Draw(bench, PlayerHand.HandObjects.MissileLauncher);
        using (bench.Clients[0].World.Enter())
            GlobalEvents.Instance!.UseGun(EntityManager.Instance!.player!.handRight.activeGrappleGun!, GunUse.Hold);
        bench.Run(1);
    }

    // Each stays where he is put and looks at what stands before him.
    private static List<Holder> HoldPlaces(Bench bench, Vector3[] places)
    {
        var holders = new List<Holder>();
        for (int i = 0; i < places.Length; i++)
        {
            // A copy for this turn of the loop: the closure would otherwise share i, which moves
            // on.
            var place = places[i];
            bench.Clients[i].Play((player, keys) =>
            {
                var holder = new Holder(player, keys, place, place + new Vector3(0, 0, BeforeHim));
                holders.Add(holder);
                return holder.Play;
            });
        }
        // Time to reach the places, on which BurnPlayers relies when it looks for the nearest
        // player.
        bench.Run(3);
        return holders;
    }

    private void Tell(string name, double[] rates)
    {
        // If nothing burns at all this is 0 / 0, NaN, and the check below fails because NaN <=
        // MostApart is false.
        double apart = (rates.Max() - rates.Min()) / rates.Max();
        Figure("beam_" + name, rates.Average(), "damage a second");
        Figure("beam_apart_" + name, apart, "between 60 and 144 frames a second, 0 and 200 ms");
        Check("beam_burns_alike_" + name, apart <= MostApart, string.Join(", ", rates.Select(static rate => $"{rate:0.00}")));
    }

    /// <returns>What each of them loses in a second.</returns>
    private double[] BurnPlayers(Bench bench, Template beam, Vector3[] places)
    {
        using var turn = bench.Server.World.Enter();
        var registry = EntityManager.Instance!;
        // The server's list need not be in the order of the clients, so whoever is nearest to a
        // place is taken as its player.
        var bodies = places.Select(place => registry.players.MinBy(player => Vector3.Distance(player.Position, place))!).ToArray();
        var burns = bodies.Select(static _ => new Burns()).ToArray();
        void Hear(PlayerEntity? by, PlayerEntity hurt, DamageTypes type, float damage, float timeScale)
        {
            // IndexOf gives -1 for anyone else, whose damage is dropped; so is damage that is not
            // of the laser type.
            if (Array.IndexOf(bodies, hurt) is >= 0 and var index && type == DamageTypes.Laser)
                burns[index].Add(bench.Now, damage);
        }
        registry.OnDamageReported += Hear;
        var made = new List<GameObject>();
        foreach (var place in places)
        {
            // The source stands on the side away from which the player looks, and has to exist
            // before the beam can get it as its owner.
            var source = SimplePool.Spawn(TrainingTargetTemplate.Template, place - new Vector3(0, 0, BeforeHim), Quaternion.Identity)!;
            var shot = SimplePool.Spawn(beam, source.Position, Quaternion.Identity)!;
            shot.Get<IWeapon>()!.SetOwner(source.Get<GrappleEnemy>());
            // The beam goes in before its source, so that it is also despawned before its owner.
            made.AddRange([shot, source]);
        }
        double end = bench.Now + (IsShort ? ShortBurn : LongBurn);
        while (bench.Now < end)
        {
            // Nobody falls: it would cost time.
            foreach (var body in bodies)
                body.health = body.healthMax;
            bench.Run(1);
        }
        registry.OnDamageReported -= Hear;
        made.ForEach(SimplePool.Despawn);
        return [.. burns.Select(static burn => burn.Rate)];
    }

    /// <returns>What each of them does in a second to who hangs before him.</returns>
    private double[] BurnTargets(Bench bench, PlayerHand.HandObjects gun, Vector3[] places, List<Holder> holders)
    {
        var burns = places.Select(static _ => new Burns()).ToArray();
        var targets = new GrappleEnemy[places.Length];
        using (bench.Server.World.Enter())
        {
            foreach (var player in EntityManager.Instance!.players)
                ((RemotePlayer)player).givenGuns.Add(gun);
            for (int i = 0; i < places.Length; i++)
            {
                // Each handler keeps the Burns of its own target; with burns[i] it would read i
                // after the loop had moved on.
                var burn = burns[i];
                targets[i] = SimplePool.Spawn(TrainingTargetTemplate.Template, places[i] + new Vector3(0, 0, BeforeHim), Quaternion.Identity)!.Get<GrappleEnemy>()!;
                targets[i].healthMax = Plenty;
                targets[i].health = Plenty;
                // The other hand holds its pistol.
                targets[i].OnDamageReported += (_, _, type, damage) =>
                {
                    if (type != DamageTypes.Projectile)
                        burn.Add(bench.Now, damage);
                };
            }
        }
        bench.Run(2);
        // A draw is one round: a second to take the gun, two of holding fire, then a pause to
        // charge. The laser's result is divided by this count, so a round must bring one beam.
        int draws = IsShort ? 2 : 8;
        for (int i = 0; i < draws; i++)
        {
            foreach (var client in bench.Clients)
            {
                using var turn = client.World.Enter();
                var hand = EntityManager.Instance!.player!.handRight;
                hand.StartRoutine(hand.SetActiveHandObject(gun, silent: true));
            }
            bench.Run(1);
            holders.ForEach(static holder => holder.Fires = true);
            bench.Run(2);
            holders.ForEach(static holder => holder.Fires = false);
            // Until each gun has gathered its charge.
            bench.Run(LaserGun.SecondsToCharge);
        }
        using (bench.Server.World.Enter())
            Array.ForEach(targets, static target => target.Despawn(silent: true));
        // One that ends by itself is measured as a whole: it has few blows.
        return [.. burns.Select(burn => gun == PlayerHand.HandObjects.LaserGun ? burn.Sum / draws / LaserGun.SecondsOfBeam : burn.Rate)];
    }

    /// <summary>What a beam does, by the time in which its blows follow each other.</summary>
    private sealed class Burns
    {
        /// <summary>Whatever comes later belongs to the next beam.</summary>
        private const double LongestPause = 1.5;

        /// <summary>
        /// Makes the first pause infinite, so that the first blow only starts the clock.
        /// </summary>
        private double last = double.NegativeInfinity;
        private double seconds;
        private double damage;

        public double Sum { get; private set; }

        public double Rate => seconds > 0 ? damage / seconds : 0;

        /// <summary>
        /// A blow counts towards Rate only with the pause before it, so the first of a beam adds to
        /// Sum alone. Blows of 5 at 0, 0.5 and 1 s give 10 damage in 1 s, a rate of 10, and a Sum
        /// of 15. A next blow at 4 s comes after a pause of 3 s and opens a new stretch, without
        /// the pause lowering the rate.
        /// </summary>
        public void Add(double now, double lost)
        {
            if (now - last < LongestPause)
            {
                seconds += now - last;
                damage += lost;
            }
            last = now;
            Sum += lost;
        }
    }
}
