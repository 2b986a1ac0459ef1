using Vorax.Content;
using Vorax.Content.Boot;
using Vorax.Content.Enemies;
using Vorax.Content.Online;
using Vorax.Scenarios;

namespace Vorax.Tests;

public sealed class PlayerVisitTests : IDisposable
{
    private readonly MemoryNetwork network = new() { Delay = 0.02f };
    private readonly World server = new() { Storage = new MemoryStorage() };
    private readonly HeadlessNetworkManager session;
    private readonly ScriptedActions keys = new();
    private readonly Visitor visitor;

    public PlayerVisitTests()
    {
        using (server.Enter())
        {
            GameContent.Register(server);
            BareHub.Register(server);
            server.Shared<Lobby.LinkChoice>().Make = () => network.Link();
            session = Lobby.AddServer(LevelManager.Instance.plateauScene);
        }
        Run(0.5f);
        visitor = new Visitor(() => network.Link("10.0.0.2"), ServerAddress.ThisMachine, static _ => new Vector3(0, 20, 0));
        visitor.World.Actions.source = keys;
        Run(2);
    }

    private NetworkedPlayer Player => session.Objects.Select(static identity => identity.Get<NetworkedPlayer>()).First(static player => player is not null)!;

    private NetworkedPlayerData.Activity.State Activity => Player.networkedPlayerData.activity.Value.state;

    public void Dispose()
    {
        visitor.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Whoever_does_nothing_for_a_quarter_of_an_hour_makes_room()
    {
        Run(12);
        Assert.Equal(NetworkedPlayerData.Activity.State.Idle, Activity);
        keys.Hold(PlayerAction.Pull, 1);
        Run(2);
        Assert.Equal(NetworkedPlayerData.Activity.State.Active, Activity);
        Run(1000, step: 0.1f);
        Assert.Equal(NetworkedPlayerData.Activity.State.Active, Activity);
        keys.Release(PlayerAction.Pull);
        Run(900, step: 0.1f);
        Assert.Single(session.Connections);
        Run(30, step: 0.1f);
        Assert.Empty(session.Connections);
        using (visitor.World.Enter())
            Assert.Equal("online_idle", VisitEnd.Take());
    }

    [Fact]
    public void Whoever_follows_a_link_out_of_the_hub_comes_into_a_world_of_his_own()
    {
        bool isOwn = false;
        visitor.World.Scenes.Register("Level", () => visitor.World.Create("Enemy").Add<Birth>().Born = () => isOwn = visitor.World.IsDecidedHere);
        using (visitor.World.Enter())
            visitor.World.Scenes.Load("Level");
        Run(1);
        Assert.True(isOwn);
        Assert.Empty(session.Connections);
    }

    private sealed class Birth : Component
    {
        public Action Born = null!;

        protected override void OnCreate() => Born();
    }

    [Fact]
    public void Experience_is_what_the_server_has_awarded()
    {
        Assert.Equal(new PlayerLevel(0, 1), Player.networkedPlayerData.playerLevel);
        using (server.Enter())
        {
            for (int i = 0; i < 6; i++)
                Player.controller!.xp.AddXP(400);
        }
        Run(1);
        Assert.Equal(new PlayerLevel(400, 2), Player.networkedPlayerData.playerLevel);
        // Also if his program is killed now.
        using (var next = new World { Storage = visitor.World.Storage })
        using (next.Enter())
            Assert.Equal(new PlayerLevel(400, 2), PersistentData.data.playerLevel);
        using (visitor.World.Enter())
        {
            Assert.Equal(5UL, PersistentData.data.credits);
            PersistentData.data.playerLevel = new PlayerLevel(0, 30);
        }
        using (server.Enter())
            Player.controller!.xp.AddXP(1);
        Run(1);
        Assert.Equal(new PlayerLevel(400, 2), Player.networkedPlayerData.playerLevel);
    }

    [Fact]
    public void Whoever_asks_in_a_pause_starts_anew()
    {
        var body = session.Objects.Select(static identity => identity.Get<RemotePlayer>()).First(static body => body is not null)!;
        PauseMenuController pause;
        using (visitor.World.Enter())
        {
            LastingSystems.Ensure();
            var rig = visitor.World.FindAny<GrapplePlayer>()!;
            EntityManager.Instance!.RegisterPlayer(rig);
            rig.state = GrapplePlayer.PlayerState.Play;
            pause = rig.pauseMenuController!;
        }
        Run(0.1f);
        using (visitor.World.Enter())
            pause.Pause();
        Run(0.5f);
        Assert.True(pause.isPaused && pause.retryButton!.isEnabled);
        using (visitor.World.Enter())
            pause.retryButton.onPressed.Raise();
        Run(0.5f);
        Assert.Equal((true, false), (body.killed, pause.isPaused));
        Run(RemotePlayer.SecondsDown);
        Assert.True(body.isAlive);
    }

    [Fact]
    public void A_wall_hurts_whoever_runs_into_it_once_each_time()
    {
        const float Harm = 2;
        const float SecondsBetweenBlows = 2;
        var body = session.Objects.Select(static identity => identity.Get<RemotePlayer>()).First(static body => body is not null)!;
        float whole = body.health + body.shield;
        PlayerEntity? by = null;
        body.OnDamageReported += (damaging, _, _, _) => by = damaging;
        GrappleEnemy bearer;
        GameObject wall;
        using (server.Enter())
        {
            bearer = new GameObject("Bearer").Add<GrappleEnemy>();
            wall = new GameObject("Wall", bearer.Object) { LocalPosition = body.Position + new Vector3(20, 0, 0) };
            wall.Add<BoxCollider>().Size = new Vector3(1, 4, 4);
            wall.Add<ReboundSurface>().reboundDamage = Harm;
            bearer.Object.Enter();
        }
        Run(0.2f);
        Assert.Equal(whole, body.health + body.shield);
        foreach (float lost in (float[])[Harm, 2 * Harm])
        {
            using (server.Enter())
                wall.Position = body.Position + new Vector3(1, 0, 0);
            Run(0.5f);
            Assert.Equal((whole - lost, bearer), (body.health + body.shield, by));
            using (server.Enter())
                wall.Position = body.Position + new Vector3(20, 0, 0);
            Run(SecondsBetweenBlows);
        }
    }

    [Theory]
    [InlineData(150, true)]
    [InlineData(0, false)]
    public void A_dash_at_who_is_near_counts_if_it_was_one(float speed, bool isKilled)
    {
        const float Way = 2;
        GrappleEnemy prey;
        using (server.Enter())
            prey = SimplePool.Spawn(TrainingTargetTemplate.Template, new Vector3(0, 20, Way), Quaternion.Identity).Get<GrappleEnemy>()!;
        Run(2);
        double start = session.Time;
        visitor.Path = time => new Vector3(0, 20, Math.Clamp((float)(time - start) * speed, 0, 10));
        Run(0.02f);
        using (visitor.World.Enter())
        {
            var struck = visitor.Session.Objects.Select(static thing => thing.Get<NetworkedEnemyData>()).First(static found => found is not null)!;
            struck.TriggerMelee(Vector3.UnitZ, Ramming.HitSpeed(150), blinked: true);
        }
        Run(0.5f);
        Assert.Equal(isKilled, !prey.isAlive);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(6, false)]
    public void A_fall_is_the_deed_of_who_has_just_hurt_him(float secondsSinceWound, bool isCredited)
    {
        // Whoever does nothing at all stands aside, and nothing hurts him.
        keys.Hold(PlayerAction.Pull);
        Run(0.5f);
        var body = session.Objects.Select(static identity => identity.Get<RemotePlayer>()).First(static body => body is not null)!;
        GrappleEnemy enemy;
        var victors = new List<PlayerEntity?>();
        using (server.Enter())
        {
            enemy = SimplePool.Spawn(MatchWorld.Enemy).Get<GrappleEnemy>()!;
            EntityManager.Instance!.OnKillReported += (by, _, _, _) => victors.Add(by);
            body.Damage(enemy, DamageTypes.Projectile, 1);
        }
        Run(secondsSinceWound);
        using (server.Enter())
        {
            body.Damage(null, DamageTypes.Electricity, 1);
            body.Kill(null, DamageTypes.Other);
        }
        Assert.Equal([isCredited ? enemy : null], victors);
    }

    [Fact]
    public void Others_are_heard_to_burst_and_ones_own_end_sounds_different()
    {
        session.allowsDebugCommands = true;
        Give(PlayerAvatar.DebugCommand.AddBot);
        int bursts = 0;
        visitor.World.Sound.Posted += (name, _) => bursts += name == "Enemy_Play_Small_Enemy_Destroy" ? 1 : 0;
        using (server.Enter())
        {
            foreach (var body in EntityManager.Instance!.players.ToArray())
            {
                body.Kill(null, DamageTypes.Other);
                Assert.True(body.killed);
            }
        }
        Run(0.5f);
        Assert.Equal((2, 1), (CountPlayers(), bursts));
    }

    [Fact]
    public void Whoever_takes_health_hears_it_however_near_it_was()
    {
        // Whoever does nothing at all stands aside.
        keys.Hold(PlayerAction.Pull);
        Run(0.5f);
        int heard = 0;
        visitor.World.Sound.Posted += (name, _) => heard += name == "Player_UI_Play_Collect" ? 1 : 0;
        using (visitor.World.Enter())
        {
            LastingSystems.Ensure();
            EntityManager.Instance!.RegisterPlayer(visitor.World.FindAny<GrapplePlayer>()!);
        }
        for (int distance = 2; distance < 30; distance += 9)
        {
            using (server.Enter())
                SimplePool.Spawn(Content.Match.Pickups.Health, new Vector3(0, 20, distance), Quaternion.Identity);
            Run(2);
        }
        Assert.Equal(4, heard);
    }

    [Fact]
    public void Whoever_comes_while_somebody_is_down_hears_no_end_that_was_before_his_time()
    {
        using (server.Enter())
            Player.body!.Kill(null, DamageTypes.Other);
        Run(0.2f);
        using var late = new Visitor(() => network.Link("10.0.0.3"), ServerAddress.ThisMachine, static _ => new Vector3(0, 20, 0));
        int bursts = 0;
        late.World.Sound.Posted += (name, _) => bursts += name == "Enemy_Play_Small_Enemy_Destroy" ? 1 : 0;
        RunBoth(2);
        var seen = late.World.Network!.Find(Player.avatar!.Identity!.NetId)!.Get<RemotePlayer>()!;
        Assert.Equal((true, 0), (seen.isDown, bursts));
        RunBoth(2.5f);
        Assert.Equal((false, 0), (seen.isDown, bursts));

        void RunBoth(float seconds)
        {
            for (int i = 0; i < seconds * 80; i++)
            {
                Run(1 / 80f);
                late.World.Frame(1 / 80f);
            }
        }
    }

    [Fact]
    public void A_server_obeys_developers_only_when_it_was_started_so()
    {
        // Whoever does nothing at all stands aside, and nothing hurts him.
        keys.Hold(PlayerAction.Pull);
        Give(PlayerAvatar.DebugCommand.AddBot);
        Give(PlayerAvatar.DebugCommand.SwitchNoClip);
        Assert.Equal((1, false), (CountPlayers(), Player.networkedPlayerData.noClipActive.Value));

        session.allowsDebugCommands = true;
        Give(PlayerAvatar.DebugCommand.AddBot);
        Assert.Equal(2, CountPlayers());
        Give(PlayerAvatar.DebugCommand.DestroyAllBots);
        Assert.Equal(1, CountPlayers());
        var body = session.Objects.Select(static identity => identity.Get<RemotePlayer>()).First(static body => body is not null)!;
        float whole = body.health + body.shield;
        Give(PlayerAvatar.DebugCommand.HurtAll);
        Assert.True(body.health + body.shield < whole);
        Give(PlayerAvatar.DebugCommand.GiveXP);
        Assert.NotEqual(0UL, Player.networkedPlayerData.playerLevel.Value.xp);
        Give(PlayerAvatar.DebugCommand.SwitchNoClip);
        Assert.True(Player.networkedPlayerData.noClipActive && body.invulnerable);
    }

    [Theory]
    [InlineData(false, 1 / 80f)]
    [InlineData(true, 1 / 80f)]
    [InlineData(false, 1 / 30f)]
    public void Whoever_comes_back_is_seen_there_at_once_and_not_where_he_fell(bool isWordLate, float frame)
    {
        var back = new Vector3(50, 20, 0);
        // Whoever does nothing at all stands aside, and nothing hurts him.
        keys.Hold(PlayerAction.Pull);
        var body = session.Objects.Select(static identity => identity.Get<RemotePlayer>()).First(static body => body is not null)!;
        using var witness = new Visitor(() => network.Link("10.0.0.3"), ServerAddress.ThisMachine, static _ => new Vector3(0, 20, 30));
        RunAll(2);
        var seen = witness.Session.Find(body.identity!.NetId)!.Get<RemotePlayer>()!;
        // He falls in full flight, and goes on falling until he is back.
        double start = server.Network!.Time;
        visitor.Path = time => new Vector3(0, 20, 100 * (float)Math.Max(0, time - start));
        RunAll(1);
        using (server.Enter())
            body.Kill(null, DamageTypes.System);
        RunAll(RemotePlayer.SecondsDown - 0.5f);
        Assert.True(seen.isDown);
        if (isWordLate)
            visitor.Path = _ => back;
        while (body.isDown)
            RunAll(0.01f);
        visitor.Path = _ => back;
        int frames = 0;
        for (; seen.isDown; frames++)
            RunAll(0.01f);
        Assert.Equal(back, seen.Position);
        Assert.InRange(frames, 0, 24);

        void RunAll(float seconds)
        {
            for (float time = 0; time < seconds; time += frame)
            {
                Run(frame, frame);
                witness.World.Frame(frame);
            }
        }
    }

    private int CountPlayers() => session.Objects.Count(static identity => identity.Get<NetworkedPlayer>() is not null);

    private void Give(PlayerAvatar.DebugCommand command)
    {
        using (visitor.World.Enter())
            EntityManager.Instance!.localMultiplayerAvatar!.Command(command);
        Run(0.5f);
    }

    private void Run(float seconds, float step = 1 / 80f)
    {
        for (float time = 0; time < seconds; time += step)
        {
            server.Frame(step);
            visitor?.World.Frame(step);
        }
    }
}
