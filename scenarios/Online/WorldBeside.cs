using Vorax.Content;
using Vorax.Content.Online;
using Vorax.Engine;
using Vorax.Multiplayer;

namespace Vorax.Scenarios;

/// <summary>Another machine in the same process: a server or somebody who plays, at its own frame rate.</summary>
internal sealed class WorldBeside
{
    private const double Allowed = 1e-6;

    private readonly float frameRate;
    private readonly double startedAt;

    /// <param name="now">The time of whoever steps it.</param>
    public WorldBeside(MemoryNetwork network, int seed, float frameRate, double now)
    {
        this.frameRate = frameRate;
        startedAt = now;
        World = new World(seed) { Storage = new MemoryStorage() };
        World.Actions.Source = Keys;
        World.Clock.PhysicsRate = 80;
        using var turn = World.Enter();
        GameContent.Register(World);
        World.Shared<Lobby.LinkChoice>().Make = () => network.Link($"10.0.0.{seed % 250}", worldBegan: now);
    }

    public World World { get; }

    public ScriptedActions Keys { get; } = new();

    public HeadlessNetworkManager Session => (HeadlessNetworkManager)World.Network!;

    /// <summary>By how much the shared time is ahead of the time of whoever steps these worlds.</summary>
    public double Offset => Session.Time - (startedAt + World.Clock.UnscaledTime);

    public void StepUntil(double now)
    {
        while (startedAt + World.Clock.UnscaledTime + 1 / frameRate <= now + Allowed)
            World.Frame(1 / frameRate);
    }
}
