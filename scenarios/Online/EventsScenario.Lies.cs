namespace Vorax.Scenarios;

// Who wants to spoil it for others, and who does everything at the wrong moment.
public sealed partial class EventsScenario
{
    /// <summary>As long as a shard lies about.</summary>
    private const double SecondsToClear = 16;

    private void Lie()
    {
        int tries = IsShort ? 300 : 10_000;
        var bench = Open(3, static i => 0.05f * i);
        // What fights on by itself is not left behind.
        using (bench.Server.World.Enter())
        {
            foreach (var hub in GameEventManager.Instance!.spawnHubs)
            {
                hub.restSeconds = double.PositiveInfinity;
                hub.EndSpawning();
            }
        }
        bench.Run(SecondsToClear);
        var leftovers = new Leftovers(bench.Server.World);
        Begin<DeathmatchGameEvent>(bench);
        var match = Find<DeathmatchGameEvent>(bench.Server.World);
        var liar = bench.Clients[2];
        using (liar.World.Enter())
            Find<DeathmatchGameEvent>(liar.World).Quit();
        bench.Run(0.5);
        string before = ResultOf();
        int counted = 0;
        for (int i = 0; i < tries && match.state == GameEventState.Started; i++)
        {
            using (liar.World.Enter())
            {
                var told = GameEventManager.Instance!.gameEvents[i % GameEventManager.Instance.gameEvents.Count];
                if (i % 3 == 0)
                    told.Accept();
                else
                    told.Quit();
            }
            bench.StepUntil(bench.Now + 1 / 80.0);
            if (match.state == GameEventState.Started && ResultOf() != before)
                counted++;
        }
        Figure("lies", counted, $"of {tries} counted");
        Check("lies", counted == 0, $"{counted}");
        match.timeoutTime = 1;
        bench.RunUntil(() => match.state == GameEventState.Inactive, 20);
        bench.Run(SecondsToClear);
        left.AddRange(leftovers.Find());
        Close(bench);

        string ResultOf()
        {
            using var turn = bench.Server.World.Enter();
            return string.Join("; ", match.participants.Select(static one => $"{one.netIdentity.Id} {one.score} {one.isFinished}"));
        }
    }

    // Joining, dying, quitting, opening the menu and vanishing in any order: 20 seconds later all must work again. Each seed has orders
    // of its own, so several processes can share them; each tells how far it is.
    private void TryAllOrders()
    {
        const int Stubborn = 4;
        int orders = IsShort ? 8 : 10_000;
        const int Steps = 6;
        const double SecondsToRecover = 20;
        const double SecondsToComeBack = 8;
        const float ShareOfVanishing = 0.02f;
        const float SlowFrames = 24;
        var chance = new Rng(World.Random.Range(0, int.MaxValue));
        int locked = 0;
        // None of this needs a fight, nor fluent pictures.
        var bench = Open(IsShort ? Stubborn : Bench.MostClients, static i => LongestRoundTrip * i / Bench.MostClients, SlowFrames);
        SetLength(bench, ShortEvent);
        using (bench.Server.World.Enter())
            GiantsBeacon.isOff = true;
        // Whoever vanishes here keeps his scene, unlike a player, and with it a menu that waits for the end of a fade.
        bench.RunUntil(() => bench.Clients.All(static client => !client.Session.isFading), SecondsToRecover);
        for (int tried = 0; tried < orders; tried += bench.Clients.Count)
        {
            var gone = new List<Machine>();
            for (int step = 0; step < Steps; step++)
            {
                foreach (var client in bench.Clients.Except(gone).ToList())
                {
                    if (chance.Chance(ShareOfVanishing))
                        gone.Add(Vanish(client));
                    else
                        Act(bench, client, chance.Range(0, 6), chance);
                }
                bench.Run(chance.Range(0.05f, 4));
            }
            gone.ForEach(bench.Join);
            bench.RunUntil(() => gone.TrueForAll(static client => Bench.IsPlaying(client.World)), SecondsToRecover);
            foreach (var client in bench.Clients)
                Rest(client);
            bench.Run(SecondsToRecover);
            // Somebody may just have fallen again, and come back.
            var still = bench.Clients.ToHashSet();
            bench.RunUntil(() => still.RemoveWhere(client => IsFree(bench, client)) >= 0 && still.Count == 0, SecondsToComeBack);
            locked += still.Count;
            foreach (var client in still)
                Log.Info($"Locked: {Describe(bench, client)}");
            Log.Info($"Orders: {tried + bench.Clients.Count} tried, {locked} locked");
        }
        Figure("locked", locked, $"players 20 s after one of {orders} orders");
        Check("nobody_is_locked", locked == 0, $"{locked}");
        Close(bench);
    }

    private static Machine Vanish(Machine client)
    {
        using var turn = client.World.Enter();
        client.Session.StopClient();
        client.Session.Object.Destroy();
        return client;
    }

    private static void Act(Bench bench, Machine client, int what, Rng chance)
    {
        using var turn = client.World.Enter();
        if (EntityManager.Instance is not { player: { } rig, localMultiplayerAvatar: { } avatar } || GameEventManager.Instance is not { } events)
            return;
        var made = events.gameEvents[chance.Range(0, events.gameEvents.Count)];
        switch (what)
        {
            case 0:
                made.Offer();
                break;
            case 1:
                events.inviting?.Accept();
                break;
            case 2:
                events.localEvent?.Quit();
                break;
            case 3:
                rig.pauseMenuController?.SetTimePause(chance.Chance(0.5f));
                break;
            case 4:
                avatar.AskToRespawn();
                break;
            default:
                using (bench.Server.World.Enter())
                    bench.Server.World.Network!.Find(avatar.Identity!.NetId)?.Get<RemotePlayer>()?.Kill(null, DamageTypes.System);
                break;
        }
    }

    private static void Rest(Machine client)
    {
        // Whoever touches nothing for a quarter of an hour would be sent home.
        client.Keys.Turn(1, 0);
        using var turn = client.World.Enter();
        if (EntityManager.Instance?.player?.pauseMenuController is { isPaused: true } menu)
            menu.SetTimePause(false);
    }

    private static RemotePlayer BodyOf(Bench bench) =>
        bench.Server.World.Network!.Find(EntityManager.Instance!.localMultiplayerAvatar!.Identity!.NetId)!.Get<RemotePlayer>()!;

    private static string Describe(Bench bench, Machine client)
    {
        using var turn = client.World.Enter();
        var rig = EntityManager.Instance!.player!;
        var body = BodyOf(bench);
        return $"hook {rig.grapplingEnabled}, zip {rig.zipEnabled}, gun {rig.shootingEnabled}, held {rig.IsHeld}, menu {rig.pauseMenuController?.pauseEnabled}, "
            + $"aside {rig.isAside} and {body.isAside}, unhurt {body.invulnerable}, down {body.isDown}";
    }

    private static bool IsFree(Bench bench, Machine client)
    {
        using var turn = client.World.Enter();
        var rig = EntityManager.Instance!.player!;
        var body = BodyOf(bench);
        // Whoever is in the middle of something is no case.
        return GameEventManager.Instance!.localEvent is not null
            || (rig is { grapplingEnabled: true, zipEnabled: true, shootingEnabled: true, IsHeld: false, isAside: false, pauseMenuController.pauseEnabled: true }
                && body is { isAside: false, isDown: false } && (!body.invulnerable || !rig.isStarted));
    }
}
