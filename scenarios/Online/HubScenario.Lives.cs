using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

// Whoever does nothing: he dies once, and after a quarter of an hour somebody else has his place.
public sealed partial class HubScenario
{
    private const double SecondsToAppear = 1;
    private const double SecondsUntilIdle = 14;
    private const double LongestSleep = 925;
    private const double Fall = 12;

    // One dies on each ground, and then touches nothing.
    private void CountDrops()
    {
        using var bench = new Bench(seed: 10);
        bench.Open();
        var grounds = FiveWorldsGrounds.Build().ToArray();
        foreach (var _ in grounds)
            bench.Join(bench.Add(RoundTrip, LostShare));
        bench.AwaitAll();
        bench.Run(SecondsToAppear);
        var bodies = bench.Clients.Select(client => BodyOf(bench, client)).ToArray();
        using (bench.Server.World.Enter())
        {
            for (int i = 0; i < grounds.Length; i++)
                bodies[i].Warp(new Pose(grounds[i].middle, Quaternion.Identity), Vector3.Zero);
        }
        bench.Run(SecondsToAppear);
        using (bench.Server.World.Enter())
        {
            foreach (var body in bodies)
                body.Kill(null, DamageTypes.Falling);
        }
        bench.Run(RemotePlayer.SecondsDown + SecondsToAppear);
        bool areSafe = Array.TrueForAll(bodies, static body => body is { isDown: false, invulnerable: true });
        var places = bodies.Select(static body => body.Position).ToArray();
        int drops = 0;
        bool[] wasDown = new bool[bodies.Length];
        bench.RunUntil(() =>
        {
            for (int i = 0; i < bodies.Length; i++)
            {
                drops += bodies[i].isDown && !wasDown[i] ? 1 : 0;
                wasDown[i] = bodies[i].isDown;
            }
            return false;
        }, IsShort ? Fall : 5 * Fall);
        float farthest = bodies.Zip(places, static (body, place) => Vector3.Distance(body.Position, place)).Max();
        Figure("drops", drops, $"deaths without a hook after coming back, on {grounds.Length} grounds");
        Check("drops", drops == 0 && farthest < 0.1f, $"{drops}, and somebody has moved {farthest:0.0} m");
        Check("who_comes_back_is_safe", areSafe, "somebody can be hurt before his first hook");
        foreach (var client in bench.Clients)
            client.Play(static (rig, keys) => new SwingBot(rig, keys) { Goal = FiveWorldsLayout.Bowl.Center }.Play);
        bool areFree = bench.RunUntil(() => Array.TrueForAll(bodies, static body => !body.invulnerable), LongestWay);
        Check("the_first_hook_ends_it", areFree, "somebody flies and cannot be hurt");
    }

    // One stands, one hangs on a rope that a switch holds, one falls into the lava.
    private void CountSleepers()
    {
        using var bench = new Bench(seed: 11);
        bench.Open();
        for (int i = 0; i < 3; i++)
            bench.Join(bench.Add(RoundTrip, LostShare));
        bench.AwaitAll();
        bench.Run(SecondsToAppear);
        var (hanging, falling) = (bench.Clients[1], bench.Clients[2]);
        hanging.World.Actions.source = new Switched(hanging.Keys);
        hanging.Play(static (rig, keys) => new Hanger(rig, keys, FiveWorldsLayout.LandingLine[3]).Play);
        var body = BodyOf(bench, falling);
        using (bench.Server.World.Enter())
            body.Warp(new Pose(FiveWorldsLayout.Beacons[1].Place, Quaternion.Identity), Vector3.Zero);
        bench.Run(SecondsUntilIdle);
        int idle;
        using (bench.Server.World.Enter())
            idle = EntityManager.Instance!.networkedPlayers.Count(static player => player.networkedPlayerData.activity.Value.state == NetworkedPlayerData.Activity.State.Idle);
        Check("who_does_nothing_is_idle", idle == bench.Clients.Count, $"{idle} of {bench.Clients.Count}");
        if (IsShort)
            return;
        bench.Run(LongestSleep - SecondsUntilIdle);
        int sleepers = bench.Server.Session.PlayerCount;
        Figure("sleepers", sleepers, $"still there after {LongestSleep} s without a key");
        Check("sleepers", sleepers == 0, $"{sleepers}");
    }

    private static RemotePlayer BodyOf(Bench bench, Machine client)
    {
        uint id;
        using (client.World.Enter())
            id = EntityManager.Instance!.localMultiplayerAvatar!.Identity!.NetId;
        return bench.Server.World.Network!.Find(id)!.Get<RemotePlayer>()!;
    }

    /// <summary>What is held works as a switch: no finger is on any key.</summary>
    private sealed class Switched(ScriptedActions keys) : IActionSource
    {
        public void Fill(PlayerActions actions, float seconds)
        {
            keys.Fill(actions, seconds);
            actions.isAnythingHeld = false;
            actions.look *= actions[PlayerAction.HookLeft].Held ? 0 : 1;
        }
    }
}
