/*
 * Sends missiles after two players, once while they fly and once while they hang still, and
 * compares how long they are warned and how many they dodge. Each Hunt has a bench of its own, on
 * whose server LauncherRange keeps launchers coming and players alive. MissileWatch looks after
 * each step and is handed back, so that HuntPlayers can read it when the bench is gone.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// Missiles hunt those who fly and those who hang still.
public sealed partial class BreakersScenario
{
    private const int Launchers = 4;
    private const float ShortHunt = 25;
    private const float LongHunt = 400;
    /// <summary>
    /// Seconds of warning that nearly all struck players must have had.
    /// </summary>
    private const double LeastWarned = 0.6;
    /// <summary>
    /// Round trip in seconds for both players.
    /// </summary>
    private const float Far = 0.2f;

    private void HuntPlayers()
    {
        var flying = Hunt(isFlying: true);
        var hanging = Hunt(isFlying: false);
        var warnings = new Samples();
        foreach (double warned in flying.Warnings.Concat(hanging.Warnings))
            warnings.Add(warned);
        Figure("missiles", flying.Ended + hanging.Ended, "that were after somebody");
        Figure("missile_warned", warnings.Within(0.01), "s from its first sign to its blast, for those whom it strikes");
        Figure("missiles_dodged", flying.Dodged, "by those who fly");
        Figure("missiles_dodged_still", hanging.Dodged, "by those who hang still");
        // Written as a negation so that NaN passes too, which >= would not allow.
        Check("missiles_warn", !(warnings.Within(0.01) < LeastWarned), $"{warnings.Within(0.01):0.00} s");
        // In a short hunt the shares of dodged missiles are only reported.
        if (IsShort)
            return;
        // Bounded on both sides: 0.5 fails because flying helps too little, 0.95 because missiles
        // hardly threaten.
        Check("who_flies_dodges_missiles", flying.Dodged is >= 0.6 and <= 0.9, $"{flying.Dodged:P0}");
        Check("who_hangs_still_is_hit", hanging.Dodged <= 0.2, $"{hanging.Dodged:P0}");
    }

    private MissileWatch Hunt(bool isFlying)
    {
        using var bench = Open(2, Far);
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            float start = i * 3;
            var place = new Vector3(i * 60 - 30, 150, 0);
            bench.Clients[i].Play((player, keys) =>
                isFlying ? new DuelBot(player, keys, start) { Shoots = false }.Play : new Holder(player, keys, place, place + Vector3.UnitZ * 100).Play);
        }
        // The players are at their places or in flight before the first launcher appears.
        bench.Run(3);
        bench.Server.World.Create("Launchers").Add<LauncherRange>();
        var watch = new MissileWatch(bench);
        bench.Stepped += watch.Look;
        bench.Run(IsShort ? ShortHunt : LongHunt);
        CountFaults(bench);
        return watch;
    }

    /// <summary>On a server: some who launch missiles, and players who do not fall.</summary>
    private sealed class LauncherRange : Component
    {
        protected override void OnFrame()
        {
            // Nothing is done until the world has both its ground and its registry.
            if (Ground.home is not { } ground || EntityManager.Instance is not { } registry)
                return;
            // Done each frame, so that damage does not add up and a missile keeps somebody to
            // hunt.
            foreach (var player in registry.players)
                player.health = player.healthMax;
            // Adds at most one a frame, so the four come within four frames, and a fallen one is
            // replaced in the next.
            if (registry.enemies.Count(static enemy => enemy.Object.Template == WarheadTemplate.Template) < Launchers)
                ground.Spawn(WarheadTemplate.Template, ground.box.Center + World.Random.InsideUnitSphere * 90, Quaternion.Identity);
        }
    }
}
