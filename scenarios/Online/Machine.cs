using Vorax.Content.Online;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Another machine in the same process, at its own frame rate: a server or somebody who plays.</summary>
internal sealed class Machine
{
    private const double Allowed = 1e-6;

    private readonly double startedAt;

    /// <param name="now">The time of whoever steps it.</param>
    /// <param name="line">Makes its end of a line; none: it stays alone.</param>
    /// <param name="age">Seconds for which its world has run by then.</param>
    public Machine(int seed, float frameRate, double now, Func<ILink>? line = null, double age = 0)
    {
        FrameRate = frameRate;
        startedAt = now - age;
        World = new World(seed) { Storage = new MemoryStorage() };
        World.Clock.Age(age);
        World.Actions.source = Keys;
        World.Clock.PhysicsRate = 80;
        using var turn = World.Enter();
        GameContent.Register(World);
        if (line is not null)
            World.Shared<Lobby.LinkChoice>().Make = line;
    }

    public World World { get; }

    public float FrameRate { get; }

    public ScriptedActions Keys { get; } = new();

    public Expense Expense { get; } = new();

    public HeadlessNetworkManager Session => (HeadlessNetworkManager)World.Network!;

    /// <summary>By how much the shared time is ahead of the time of whoever steps these worlds.</summary>
    public double Offset => Session.Time - (startedAt + World.Clock.UnscaledTime);

    /// <summary>Gives it hands: what they do in each frame, from the first one in which their player has a rig.</summary>
    public void Play(Func<GrapplePlayer, ScriptedActions, Action> hands) => Play(World, Keys, hands);

    public static void Play(World world, ScriptedActions keys, Func<GrapplePlayer, ScriptedActions, Action> hands) =>
        world.Create("Player").Add<Hands>().Make = rig => hands(rig, keys);

    public void StepUntil(double now)
    {
        while (startedAt + World.Clock.UnscaledTime + 1 / FrameRate <= now + Allowed)
        {
            Expense.Begin();
            World.Frame(1 / FrameRate);
            Expense.End();
        }
    }

    private sealed class Hands : Component
    {
        private Action? play;

        public Func<GrapplePlayer, Action> Make { get; set; } = null!;

        protected override void OnFrame()
        {
            if (EntityManager.Instance is { player: { } rig })
                (play ??= Make(rig))();
        }
    }
}
