using Vorax.Content;
using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>A server as anybody may run it, which plays along until its guest is in, and then says what no server of the game would.</summary>
internal sealed class HostileServer : IDisposable
{
    private const float FrameRate = 80;
    private const double LongestWayIn = 10;

    private readonly MemoryNetwork network = new() { Delay = 0.02f };
    private readonly World world = new() { Storage = new MemoryStorage() };
    private readonly HeadlessNetworkManager session;
    private readonly MemoryStorage ofGuest = new();

    public HostileServer()
    {
        using var turn = world.Enter();
        GameContent.Register(world);
        BareHub.Register(world);
        world.Shared<Lobby.LinkChoice>().Make = () => network.Link();
        session = Lobby.AddServer(LevelManager.Instance.plateauScene);
        Guest = Invite();
        AwaitGuest();
    }

    public Visitor Guest { get; private set; }

    /// <summary>What has come out of one of the guest's frames: it would have ended his program.</summary>
    public Exception? Crash { get; private set; }

    /// <summary>Milliseconds of processor time that one of the guest's frames has taken at most.</summary>
    public double LongestFrame { get; private set; }

    private Connection? Line => session.Connections.Count > 0 ? session.Connections[0] : null;

    /// <summary>The guest ends his game, starts it again and comes back.</summary>
    public void RestartGuest()
    {
        using (Guest.World.Enter())
            Guest.Session.StopClient();
        Guest.Dispose();
        Guest = Invite();
        AwaitGuest();
    }

    public void Run(double seconds)
    {
        for (double spent = 0; spent < seconds && Crash is null; spent += 1 / FrameRate)
        {
            world.Frame(1 / FrameRate);
            double began = ThreadTime.Milliseconds;
            try
            {
                Guest.World.Frame(1 / FrameRate);
            }
            catch (Exception fault)
            {
                Crash = fault;
            }
            LongestFrame = Math.Max(LongestFrame, ThreadTime.Milliseconds - began);
        }
    }

    /// <summary>From now on frames count anew.</summary>
    public void Forget() => LongestFrame = 0;

    public GameObject Spawn(Template template)
    {
        using var turn = world.Enter();
        return SimplePool.Spawn(template);
    }

    public void Say(ReadOnlySpan<byte> message) => Line?.Append(message);

    /// <summary>Gives the guest experience, as often as it likes.</summary>
    public void Award(ulong xp, int times)
    {
        using var turn = world.Enter();
        // Somebody may just have left.
        var own = session.Objects.Select(static identity => identity.Get<NetworkedXPController>()).LastOrDefault(static found => found is not null);
        for (int i = 0; i < times; i++)
            own?.AddXP(xp);
    }

    /// <summary>One after the other, as a message that is too long for a packet.</summary>
    public void SayInPieces(int pieces)
    {
        byte[] piece = new byte[Outbox.LongestMessage];
        piece[0] = (byte)MessageKind.Piece;
        for (int i = 0; i < pieces; i++)
            Say(piece);
    }

    public void SayScene(string name)
    {
        var scene = session.Side!.Begin(MessageKind.Scene);
        scene.Write((byte)7);
        scene.Write(true);
        scene.Write(name);
        Say(scene.Written);
    }

    private Visitor Invite() =>
        new(() => network.Link("10.0.0.1"), ServerAddress.ThisMachine, static time => new Vector3(0, 20, (float)time), storage: ofGuest);

    private void AwaitGuest()
    {
        for (double spent = 0; spent < LongestWayIn && !Guest.IsPlaying; spent += 1 / FrameRate)
            Run(1 / FrameRate);
    }

    public void Dispose()
    {
        Guest.Dispose();
        world.Dispose();
    }
}
