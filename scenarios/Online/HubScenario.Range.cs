/*
 * Tries the shooting range and the last beacon on benches, each with a server and clients of its
 * own. `ShootAtTargets` goes once through each line speed: one client shoots, and what counts is
 * what the other, the witness, gets to see. The same two then go on to `LeaveWhileGathering`,
 * which compares the rays in the witness's world before, during and after a charge that is broken
 * off. `FellTheBrain` stands apart and works directly in the server's world.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// Whether the range answers those who shoot there, and what decides a fight for a beacon.
public sealed partial class HubScenario
{
    private const double LeastStruck = 0.9;
    /// <summary>
    /// The trigger is held this long before it is released for a shot.
    /// </summary>
    private const float SecondsOfCharge = 1.1f;

    /// <summary>As long as a finger rests on a key.</summary>
    private const double SecondsOfPress = 0.1;

    /// <summary>Until a witness must have seen it.</summary>
    private const double SecondsToSee = 0.5;

    /// <summary>
    /// Seconds there and back; they name the checks too, 0.02 as "20ms" and 0.2 as "200ms".
    /// </summary>
    private static readonly float[] Lines = [0.02f, 0.2f];

    // Each target in turn, with the gun of the stand. A witness tells which of them flash.
    private void ShootAtTargets()
    {
        foreach (float line in Lines)
        {
            using var bench = new Bench(seed: 11);
            bench.Run(0.5);
            var (shooter, witness) = (bench.Add(line, LostShare), bench.Add(RoundTrip, LostShare));
            Arrive(bench, shooter);
            Arrive(bench, witness);
            var stand = FiveWorldsLayout.Stand;
            // Turning the unit Z axis by the stand's rotation gives a point straight ahead of it,
            // so he faces the way the stand does.
            PlayerPlace.Put(shooter.World, stand.Position, stand.Position + Vector3.Transform(Vector3.UnitZ, stand.Rotation));
            bench.Run(1.5);
            string name = $"{line * 1000:0}ms";
            Check($"stand_lends_{name}", Holds(shooter.World, PlayerHand.HandObjects.Railgun), "who touches it holds it");
            var (seen, shown) = (new List<MovingTarget>(), new List<MovingTarget>());
            shooter.World.FindAll(seen);
            witness.World.FindAll(shown);
            // The closure below reads this variable anew each time, so assigning another target
            // later turns his gaze there.
            var aim = seen[0];
            shooter.Play((rig, keys) =>
            {
                var gaze = new Gaze(rig, keys, degreesPerSecond: 2000);
                return () => gaze.LookAt(aim.Position);
            });
            // In the ray's way: it goes through him.
            var players = new List<RemotePlayer>();
            bench.Server.World.FindAll(players);
            // The shooter is at the stand, so the player farthest from it is the witness. This
            // must be settled before the loop moves the witness close to the stand.
            var victim = players.MaxBy(player => Vector3.Distance(player.Position, stand.Position))!;
            int struck = 0;
            for (int i = 0; i < seen.Count; i++)
            {
                aim = seen[i];
                // A tenth of the way to the target, facing the shooter: with a target 50 metres
                // off, he stands 5 metres in front of the stand.
                PlayerPlace.Put(witness.World, Vector3.Lerp(stand.Position, seen[i].Position, 0.1f), stand.Position);
                shooter.Keys.Hold(PlayerAction.Fire);
                bench.Run(SecondsOfCharge);
                shooter.Keys.Release(PlayerAction.Fire);
                // Any target that plays its flash in the witness's world counts as the hit,
                // provided that it does so within half a second.
                struck += bench.RunUntil(() => shown.Exists(static target => target.rendererColorManager!.isPlaying), SecondsToSee) ? 1 : 0;
                // Gives the flash time to pass, as it could otherwise be counted for the next
                // target.
                bench.Run(0.5);
            }
            Figure($"targets_struck_{name}", struck, $"of {seen.Count}, as another sees it");
            // With ten targets nine must answer.
            Check($"targets_answer_{name}", struck >= seen.Count * LeastStruck, $"{struck} of {seen.Count}");
            Check($"ray_hurts_nobody_{name}", victim.normalizedHealth == 1 && victim.shield > 0, $"{victim.health} health left");
            // One press for each hand.
            for (int i = 0; i < 2; i++)
            {
                shooter.Keys.Hold(PlayerAction.Drop);
                bench.Run(SecondsOfPress);
                shooter.Keys.Release(PlayerAction.Drop);
                bench.Run(0.5);
            }
            Check($"drop_leaves_him_there_{name}", Holds(shooter.World, PlayerHand.HandObjects.Pistol) && IsAtStand(shooter.World),
                "who drops the gun has his pistols, and does not begin anew");
            LeaveWhileGathering(bench, shooter, witness, name);
        }
    }

    // He takes the gun again, and flies away with the trigger held.
    private void LeaveWhileGathering(Bench bench, Machine shooter, Machine witness, string name)
    {
        var away = new Vector3(0, 190, -60);
        var stand = FiveWorldsLayout.Stand;
        // He has to leave the stand first: he dropped the gun there, and coming back is what lends
        // it to him again.
        PlayerPlace.Put(shooter.World, away, Vector3.Zero);
        bench.Run(1.5);
        PlayerPlace.Put(shooter.World, stand.Position, stand.Position + Vector3.Transform(Vector3.UnitZ, stand.Rotation));
        bench.Run(1.5);
        // Taken with the gun in hand but the trigger up, so both later counts are compared with
        // the same state.
        int before = CountRays(witness.World);
        int behindMenu = CountRaysBehindMenu(bench, shooter, witness);
        Check($"no_ray_stays_behind_a_menu_{name}", behindMenu == before, $"{before} before he gathers, {behindMenu} once he reads a menu");
        shooter.Keys.Hold(PlayerAction.Fire);
        bench.Run(SecondsOfCharge);
        int gathering = CountRays(witness.World);
        // The trigger is still down as he is moved; that is the case to be tried.
        PlayerPlace.Put(shooter.World, away, Vector3.Zero);
        bench.Run(1.5);
        Check($"gun_goes_back_{name}", Holds(shooter.World, PlayerHand.HandObjects.Pistol), "far away he has his pistols again");
        int after = CountRays(witness.World);
        // `gathering` must exceed `before`, or the witness never saw a ray and its absence
        // afterwards would prove nothing.
        Check($"no_ray_stays_{name}", gathering > before && after == before, $"{before} before he gathers, {gathering} meanwhile, {after} once he has left");
    }

    // Nobody hears his trigger come up there.
    private static int CountRaysBehindMenu(Bench bench, Machine shooter, Machine witness)
    {
        shooter.Keys.Hold(PlayerAction.Fire);
        bench.Run(SecondsOfCharge);
        // `Instance` answers for the world that has been entered, so the turn is needed to reach
        // the shooter's own menu.
        using (shooter.World.Enter())
            EntityManager.Instance!.player!.pauseMenuController!.Pause();
        shooter.Keys.Release(PlayerAction.Fire);
        bench.Run(SecondsToSee);
        // Counted while the menu is still open, as closing it could clear the ray by itself.
        int left = CountRays(witness.World);
        using (shooter.World.Enter())
            EntityManager.Instance!.player!.pauseMenuController!.Resume();
        bench.Run(SecondsToSee);
        return left;
    }

    private static int CountRays(World world)
    {
        var rays = new List<RailgunLaser>();
        world.FindAll(rays);
        return rays.Count;
    }

    /// <summary>
    /// True only if every hand has that object, so a change halfway through fails.
    /// </summary>
    private static bool Holds(World world, PlayerHand.HandObjects gun)
    {
        using var turn = world.Enter();
        return EntityManager.Instance!.player!.playerHands.All(hand => hand.activeHandObjectIndex == gun);
    }

    private static bool IsAtStand(World world)
    {
        using var turn = world.Enter();
        return Vector3.Distance(EntityManager.Instance!.player!.Position, FiveWorldsLayout.Stand.Position) < 10;
    }

    // With its heart the whole fortress falls.
    private void FellTheBrain()
    {
        using var bench = new Bench(seed: 12);
        bench.Run(0.5);
        var visitor = bench.Add(RoundTrip, LostShare);
        Arrive(bench, visitor);
        var place = FiveWorldsLayout.Beacons[^1].Place;
        PlayerPlace.Put(visitor.World, place + new Vector3(40, 20, 0), place);
        using var turn = bench.Server.World.Enter();
        // The hub is found by its exact position, and `Single` throws unless just one stands
        // there.
        var hub = GameEventManager.Instance!.spawnHubs.Single(hub => hub.Position == place);
        // Only the last wave is left, so the spawning begins with it.
        hub.spawnWaves = [hub.spawnWaves[^1]];
        hub.BeginSpawning();
        bench.Run(7);
        int before = hub.ground.enemyCount;
        // Copied to an array first, since a kill may change the list that is being gone through.
        foreach (var enemy in EntityManager.Instance!.enemies.Where(enemy => enemy.Object.Template == BrainTemplates.GuardedBrain).ToArray())
            enemy.Kill(null, DamageTypes.Other);
        bool isWon = bench.RunUntil(() => hub.spawnState == SpawnHub.SpawnState.Complete, 3);
        // More than five enemies must have been there, or the quick end would not show that the
        // rest fell with the brain.
        Check("heart_decides", before > 5 && isWon, $"{before} enemies before, {hub.spawnState} after");
    }
}
