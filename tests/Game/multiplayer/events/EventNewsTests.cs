using Vorax.Content;
using Vorax.Content.Boot;
using Vorax.Content.Online;
using Vorax.Scenarios;

namespace Vorax.Tests;

/// <summary>What somebody hears and reads of the events in which he takes part.</summary>
public sealed class EventNewsTests : IDisposable
{
    private const float SecondsToStart = 4.5f;

    private static readonly Template FightTemplate = new("Fight", static made =>
    {
        made.Add<NetworkIdentity>();
        made.Add<Fight>();
    });

    private readonly MemoryNetwork network = new() { Delay = 0.02f };
    private readonly World server = new() { Storage = new MemoryStorage() };
    private readonly HeadlessNetworkManager session;
    private readonly Visitor visitor;
    private readonly GrapplePlayer rig;
    private readonly GameEventManager shown;
    private int ends;

    public EventNewsTests()
    {
        using (server.Enter())
        {
            GameContent.Register(server);
            BareHub.Register(server);
            server.Shared<Lobby.LinkChoice>().Make = () => network.Link();
            session = Lobby.AddServer(LevelManager.Instance.plateauScene);
            session.Templates.Add(FightTemplate);
        }
        Run(0.5f);
        visitor = new Visitor(() => network.Link("10.0.0.2"), ServerAddress.ThisMachine, static _ => Vector3.Zero);
        visitor.Session.Templates.Add(FightTemplate);
        Run(2);
        using (server.Enter())
            server.Create("Events").Add<GameEventManager>();
        using (visitor.World.Enter())
        {
            LastingSystems.Ensure();
            rig = visitor.World.FindAny<GrapplePlayer>()!;
            EntityManager.Instance!.RegisterPlayer(rig);
            shown = visitor.World.Create("Events").Add<GameEventManager>();
        }
        visitor.World.Sound.Posted += (name, _) => ends += name == "Player_UI_Play_Tutorial_Complete_Section" ? 1 : 0;
    }

    public void Dispose()
    {
        visitor.Dispose();
        server.Dispose();
    }

    [Fact]
    public void The_end_of_his_last_event_does_not_sound_like_that_of_the_present_one()
    {
        var last = Start();
        using (server.Enter())
            last.participants[0] = last.participants[0] with { finishTime = 1 };
        var present = Start();
        End(last);
        Assert.Equal((0, null), (ends, shown.statusLine));
        End(present);
        Assert.Equal(1, ends);
        Assert.NotNull(shown.statusLine);
    }

    [Fact]
    public void Only_who_can_fly_is_called_back_into_the_fight()
    {
        Start().timeoutTime = int.MaxValue;
        rig.Position = new Vector3(0, 0, 2 * Fight.Reach);
        Run(0.1f);
        Assert.NotNull(shown.statusLine);
        using (visitor.World.Enter())
            rig.Hold(GrapplePlayer.HeldBy.Death, isHeld: true);
        Run(0.1f);
        Assert.Null(shown.statusLine);
    }

    private Fight Start()
    {
        Fight fight;
        using (server.Enter())
        {
            fight = FightTemplate.Create().Get<Fight>()!;
            session.Spawn(fight.Object);
            fight.Activate(session.Objects.Select(static identity => identity.Get<NetworkedPlayer>()).First(static player => player is not null)!);
        }
        Run(SecondsToStart);
        Assert.Equal(GameEventState.Started, shown.localEvent?.state);
        return fight;
    }

    private void End(Fight fight)
    {
        using (server.Enter())
            fight.End();
        Run(0.5f);
    }

    private void Run(float seconds)
    {
        const float Step = 1 / 80f;
        for (float time = 0; time < seconds; time += Step)
        {
            server.Frame(Step);
            visitor?.World.Frame(Step);
        }
    }

    private sealed class Fight : FightGameEvent
    {
        public const float Reach = 1000;

        public override GameEventType GetEventType() => GameEventType.Deathmatch;

        public override double GetInviteTime() => 0;

        public void End() => EndEvent();

        protected override bool Reaches(Vector3 place) => place.Length() < Reach;
    }
}
