/*
 * Shows the pickups and each weapon at work, then compares the weapons by kills a second. Send
 * puts a flock into the world, Arm adds a Marksman that shoots at it, and Disarm removes both and
 * lets go of the keys. ShowWeapons uses them for marks at fixed moments, while CompareWeapons has
 * Try run each weapon against each flock. Found lists the weapons for both.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Weapons;
using static Vorax.Player.PlayerHand;

namespace Vorax.Scenarios;

// What the player shoots with.
public sealed partial class ArsenalScenario
{
    /// <summary>
    /// Three pauses of the black-hole gun: each hole counts with all the time that it costs, and none is still open when the next flock comes.
    /// </summary>
    private const float SecondsOfTrial = 27;
    /// <summary>
    /// How many times the kills of the best other weapon a flock's own weapon must reach: 0.65
    /// against 0.5 a second is 1.3 and passes.
    /// </summary>
    private const float WantedEdge = 1.2f;

    /// <summary>All that can be found, and when there is something to see, in seconds after the hand began.</summary>
    private static readonly (HandObjects Weapon, string Name, float[] Moments)[] Found =
    [
        (HandObjects.ChargeUpGun, "charge", [1.6f, 2.1f, 2.7f]),
        (HandObjects.LaserGun, "laser", [0.3f, 0.4f, 0.8f]),
        (HandObjects.LightningGun, "lightning", [0.3f, 0.4f, 0.55f]),
        (HandObjects.MissileLauncher, "missiles", [0.35f, 0.75f, 1.5f]),
        (HandObjects.GrenadeLauncher, "grenades", [0.4f, 2.1f, 2.25f]),
        (HandObjects.BlackHoleGun, "blackhole", [1.5f, 2.4f, 4]),
    ];

    /// <summary>
    /// Changing the weapon is a routine of the hand, so a moment passes before the caller goes on.
    /// </summary>
    private IEnumerator<Wait> Draw(HandObjects weapon)
    {
        player.handRight.StartRoutine(player.handRight.SetActiveHandObject(weapon, silent: true));
        yield return Wait.Seconds(0.2f);
    }

    private IEnumerator<Wait> ShowPickups()
    {
        TakeStand();
        var points = new List<GameObject>();
        Template[] pickups =
        [
            ChargeUpGunTemplate.Pickup, LaserGunTemplate.Pickup, LightningGunTemplate.Pickup,
            MissileLauncherTemplate.Pickup, GrenadeLauncherTemplate.Pickup, BlackHoleGunTemplate.Pickup,
        ];
        for (int i = 0; i < pickups.Length; i++)
        {
            // Six places 13 apart and centred on Stand: x runs from -32.5 to 32.5.
            var place = Stand + new Vector3(i * 13 - 32.5f, -4, 42);
            points.Add(HookPointTemplate.Template.Create(place));
            SimplePool.Spawn(pickups[i], place, Quaternion.Identity);
        }
        LookAt(Stand + new Vector3(0, 2, 42));
        yield return Wait.Seconds(1.4f);
        Mark("on their hook points");
        yield return Wait.Frame;
        EntityManager.Instance!.KillAllGunPickups();
        foreach (var point in points)
            point.Destroy();
    }

    private IEnumerator<Wait> ShowWeapons()
    {
        foreach (var (weapon, name, moments) in Found)
        {
            yield return Wait.Run(Draw(weapon));
            TakeStand();
            // Each weapon in Found needs a flock in Flock.All, or First throws.
            var flock = Send(Flock.All.First(kind => kind.Weapon == weapon));
            LookAt(flock.Position);
            yield return Wait.Seconds(1.2f);
            Mark($"{name} in the hand");
            var hand = Arm(flock);
            // The moments count from here and must ascend: one that has already passed is marked
            // at once.
            double begun = World.Clock.Time;
            foreach (float moment in moments)
            {
                while (World.Clock.Time < begun + moment)
                    yield return Wait.Frame;
                Mark($"{name} after {moment:0.00} s");
            }
            yield return Wait.Frame;
            Disarm(hand, flock);
        }
    }

    /// <summary>
    /// Kind and Prey must be set before Enter, since the flock reads both when it starts. Its own
    /// position stays the middle between the two sides where its members appear by turns, 40 to the
    /// left and 40 to the right.
    /// </summary>
    private FlyingFlock Send(Flock kind)
    {
        var flock = new GameObject("Flock") { LocalPosition = Stand + new Vector3(0, 0, kind.Distance) }.Add<FlyingFlock>();
        (flock.Kind, flock.Prey) = (kind, player);
        flock.Object.Enter();
        return flock;
    }

    private Marksman Arm(FlyingFlock flock)
    {
        var hand = new GameObject("Marksman").Add<Marksman>();
        (hand.Player, hand.Keys, hand.Flock) = (player, Player, flock);
        hand.Object.Enter();
        return hand;
    }

    /// <summary>
    /// The marksman goes first, so that he cannot aim at a flock that is gone or press a key after
    /// ReleaseAll. Destroying the flock also despawns those still flying.
    /// </summary>
    private void Disarm(Marksman hand, FlyingFlock flock)
    {
        hand.Object.DestroyNow();
        flock.Object.DestroyNow();
        Player.ReleaseAll();
    }

    private IEnumerator<Wait> CompareWeapons()
    {
        foreach (var flock in Flock.All)
        {
            // Without a kill by any rival best stays 0: the edge is then infinite and passes, or
            // not a number and fails if the own weapon killed nobody either.
            double own = 0, best = 0;
            string rival = "";
            foreach (var (weapon, name, _) in Found)
            {
                double rate = 0;
                // The rate comes back through a callback, as an iterator cannot return it.
                yield return Wait.Run(Try(weapon, flock, found => rate = found));
                if (weapon == flock.Weapon)
                    own = rate;
                else if (rate > best)
                    (best, rival) = (rate, name);
            }
            string hero = Found.First(entry => entry.Weapon == flock.Weapon).Name;
            Figure($"{hero}_edge", own / best, $"times the kills of {rival}, the best other weapon; {own:0.00} a second");
            Check($"{hero}_edge", own / best >= WantedEdge, "each weapon must have a flock that it is for");
        }
    }

    // Whoever has spent his weapon finds another one: a single volley that goes astray must not decide.
    private IEnumerator<Wait> Try(HandObjects weapon, Flock kind, Action<double> tell)
    {
        int kills = 0;
        // Only time with an armed marksman is taken off, not the drawing and waiting before it. A
        // gun spent after 10 seconds leaves 17 for the next one and a new flock.
        for (double left = SecondsOfTrial; left > 0;)
        {
            yield return Wait.Run(Draw(weapon));
            TakeStand();
            var flock = Send(kind);
            LookAt(flock.Position);
            yield return Wait.Seconds(1);
            var hand = Arm(flock);
            double begun = World.Clock.Time;
            // Remembered because a change of the active gun is the sign that this one is spent.
            var gun = player.handRight.activeGrappleGun;
            while (World.Clock.Time - begun < left && player.handRight.activeGrappleGun == gun)
                yield return Wait.Frame;
            left -= World.Clock.Time - begun;
            kills += flock.Kills;
            Disarm(hand, flock);
        }
        // Divided by the fixed length, not by the time really taken: 54 kills make 2 a second.
        tell(kills / SecondsOfTrial);
    }
}
