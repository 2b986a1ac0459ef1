/*
 * Measures what a shot of a charging gun does to an open target and to a shielded one, at each of
 * the round trips. TryChargedGuns pins the players with HoldPlaces, and Shoot gives each a target,
 * holds and releases the trigger shot by shot, and sums the damage the server reports. Draw puts
 * the gun into the right hand and empties the left, and has to run again when a pickup is spent. A
 * result passes if the mean shot lies within the gun's limits and nothing reached a target behind
 * its shield.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// Guns that gather before they shoot: they hurt whoever stands open, or his shield alone, and never more than they can.
public sealed partial class BreakersScenario
{
    /// <summary>
    /// Seconds for which the trigger is held; the gun shoots on release.
    /// </summary>
    private const float Gathering = 2.2f;
    /// <summary>
    /// Seconds from release to the next charge. The last shot must also land within them, because
    /// Shoot stops listening right after.
    /// </summary>
    private const float BetweenCharges = 0.8f;

    /// <summary>What a pickup is good for. Whoever has spent it holds his pistol again.</summary>
    private const int ShotsOfPickup = 4;

    /// <summary>Share of the most that each may do: a swarm spreads.</summary>
    private static readonly (string Name, PlayerHand.HandObjects Gun, float Most, float LeastShare)[] ChargedGuns =
        [("charge_up", PlayerHand.HandObjects.ChargeUpGun, 11, 0.3f)];

    private void TryChargedGuns()
    {
        var center = new Vector3(0, 150, 0);
        using var bench = Open([.. RoundTrips.Select(static roundTrip => (roundTrip, UsualFrameRate))]);
        var places = RoundTrips.Select((_, i) => center + new Vector3(i * Lane, 0, 0)).ToArray();
        var holders = HoldPlaces(bench, places);
        foreach (var (name, gun, most, leastShare) in ChargedGuns)
        {
            foreach (bool isShielded in (bool[])[false, true])
            {
                int shots = IsShort ? 2 : 20;
                var harm = Shoot(bench, gun, places, holders, isShielded, shots);
                for (int i = 0; i < places.Length; i++)
                {
                    string what = $"{name}_{(isShielded ? "shield" : "open")}_{RoundTrips[i] * 1000:0}ms";
                    // Two shots that do 18 together make 9 each. For charge_up anything from 11 *
                    // 0.3 = 3.3 to 11 passes.
                    double each = harm[i].Meant / shots;
                    Figure(what, each, "damage a shot");
                    Check(what, each <= most && each >= most * leastShare && harm[i].Other == 0, $"{each:0.0} of {most}, {harm[i].Other:0.0} to whom the shield covers");
                }
            }
        }
        CountFaults(bench);
    }

    // The other hand is empty, or its pistol would count.
    private static void Draw(Bench bench, PlayerHand.HandObjects gun)
    {
        // The server adds the gun to what each player was given before the clients take it in
        // hand.
        using (bench.Server.World.Enter())
        {
            foreach (var player in EntityManager.Instance!.players)
                ((RemotePlayer)player).givenGuns.Add(gun);
        }
        foreach (var client in bench.Clients)
        {
            using var turn = client.World.Enter();
            var player = EntityManager.Instance!.player!;
            player.handRight.StartRoutine(player.handRight.SetActiveHandObject(gun, silent: true));
            player.handLeft.StartRoutine(player.handLeft.SetActiveHandObject(PlayerHand.HandObjects.EmptyHand, silent: true));
        }
        // Changing what a hand holds is a routine that runs over frames, so callers get the bench
        // back a second later.
        bench.Run(1);
    }

    /// <returns>For each player what he did to the one he shot at, or to his shield, and what went through that.</returns>
    private static (double Meant, double Other)[] Shoot(
        Bench bench, PlayerHand.HandObjects gun, Vector3[] places, List<Holder> holders, bool isShielded, int shots)
    {
        var harm = new (double Meant, double Other)[places.Length];
        var targets = new GrappleEnemy[places.Length];
        EntityManager registry;
        using (bench.Server.World.Enter())
        {
            registry = EntityManager.Instance!;
            for (int i = 0; i < places.Length; i++)
            {
                var target = targets[i] = SimplePool.Spawn(TrainingTargetTemplate.Template, places[i] + new Vector3(0, 0, BeforeHim), Quaternion.Identity)!.Get<GrappleEnemy>()!;
                target.health = target.healthMax = Plenty;
                if (!isShielded)
                    continue;
                // The shield has to be created first, since activeShield is what gets the health
                // that lasts for all the shots.
                target.CreateShield(Shields.SquadBubble);
                target.activeShield!.health = target.activeShield.healthMax = Plenty;
            }
            registry.OnDamageReported += Hear;
        }
        // Time for targets and shields to appear on the clients before the first shot.
        bench.Run(1.5f);
        for (int i = 0; i < shots; i++)
        {
            // True for shots 0, 4, 8 and so on: 20 shots need five draws, 2 shots need one.
            if (i % ShotsOfPickup == 0)
                Draw(bench, gun);
            holders.ForEach(static holder => holder.Fires = true);
            bench.Run(Gathering);
            holders.ForEach(static holder => holder.Fires = false);
            bench.Run(BetweenCharges);
        }
        using (bench.Server.World.Enter())
        {
            // The registry lives on for the next call on the same bench, which brings a handler
            // and targets of its own.
            registry.OnDamageReported -= Hear;
            Array.ForEach(targets, static target => target.Despawn(silent: true));
        }
        return harm;

        void Hear(PlayerEntity? by, PlayerEntity hurt, DamageTypes type, float damage, float timeScale)
        {
            // Both searches give -1 if they find nothing. A blow on the shield of target 2 has
            // open = -1 and shielded = 2, so the greater one names the player and it counts as
            // Meant. On a shielded run a blow on the target itself goes to Other instead, and
            // blows on anybody else are left out.
            int open = Array.IndexOf(targets, hurt);
            int shielded = Array.FindIndex(targets, target => target.activeShield == hurt);
            if (isShielded && open >= 0)
                harm[open].Other += damage;
            else if (Math.Max(open, shielded) is >= 0 and var index)
                harm[index].Meant += damage;
        }
    }
}
