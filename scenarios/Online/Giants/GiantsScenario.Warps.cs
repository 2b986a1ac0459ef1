namespace Vorax.Scenarios;

// Ways into the maw that end otherwise than they should.
public sealed partial class GiantsScenario
{
    private const int Warps = 1000;
    private const int WarpsWhenShort = 12;

    /// <summary>Seconds after which everybody plays again, whatever has happened to him on the way.</summary>
    private const float SecondsToReturn = 9;

    /// <summary>Seconds in which the last warp has ended: before that somebody may still be taken along who seems to play.</summary>
    private const float LongestWarp = 1.5f;

    /// <summary>Nobody watches: so many machines are quicker with few frames.</summary>
    private const float FramesOfVisitors = 36;

    private void CutWarps()
    {
        using var fight = new GiantFight(World.Random.Range(0, int.MaxValue), IsShort ? 4 : 16, frameRate: FramesOfVisitors);
        fight.CloseOtherBeacons();
        foreach (var client in fight.Bench.Clients)
            client.Play(Practised);
        fight.Bench.Run(2);
        int warps = 0;
        var lost = new List<string>();
        while (warps < (IsShort ? WarpsWhenShort : Warps))
        {
            warps += SwallowAll(fight);
            fight.Bench.Run(World.Random.Range(0.01f, 1.6f));
            CutWay(fight);
            // Another one's machine fails.
            fight.Bench.Remove(fight.Bench.Clients[0]);
            // He keeps his place until the server notices.
            fight.Bench.RunUntil(() => fight.Bench.Server.Session.Connections.Count < Bench.MostClients, 15);
            var next = fight.Join(LateRoundTrip, FramesOfVisitors);
            fight.Bench.RunUntil(() => Bench.IsPlaying(next.World), 15);
            next.Play(Practised);
            fight.Bench.Run(LongestWarp);
            fight.Bench.RunUntil(() => fight.Bench.Clients.All(static client => DescribeLoss(client) is null), SecondsToReturn - LongestWarp);
            Log.Info($"{warps} warps, {lost.Count} lost");
            lost.AddRange(fight.Bench.Clients.Select(DescribeLoss).OfType<string>());
        }
        Figure("lost_on_the_way", lost.Count, $"players, after {warps} warps cut short");
        Check("lost_on_the_way", lost.Count == 0, string.Join("; ", lost.Take(6)));
        Check("warps_without_faults", fight.Faults == 0, $"{fight.Faults}");
    }

    private static int SwallowAll(GiantFight fight)
    {
        using var turn = fight.Server.Enter();
        var keeper = HollowKeeper.Instance!;
        keeper.ground.isOpen = true;
        int taken = 0;
        foreach (var player in EntityManager.Instance!.players.ToArray())
            taken += keeper.TakeIn(player.Position - Vector3.UnitY, radius: 1, height: 2) ? 1 : 0;
        return taken;
    }

    // Some die on the way, and for all the hollow closes.
    private void CutWay(GiantFight fight)
    {
        using var turn = fight.Server.Enter();
        foreach (var player in EntityManager.Instance!.players.ToArray())
        {
            if (World.Random.Chance(0.4f))
                player.Kill(null, DamageTypes.Other);
        }
        HollowKeeper.Instance!.Close();
    }

    private static string? DescribeLoss(Machine client)
    {
        using var turn = client.World.Enter();
        if (EntityManager.Instance?.player is not { } player)
            return "has no player";
        if (client.World.FindAny<ScreenFadeObject>() is { currentAlpha: > 0 })
            return "sees nothing";
        return player is { isAlive: true, IsHeld: false, immuneToFallThreshold: false } && player.Position.Y > HollowGround.Deep
            ? null
            : $"{player.Position} {(player.isAlive ? "alive" : "dead")}{(player.IsHeld ? ", held" : "")}{(player.immuneToFallThreshold ? ", never falls" : "")}";
    }
}
