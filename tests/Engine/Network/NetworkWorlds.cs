/*
 * Builds several worlds in one process, each with its own network manager, and joins them by a
 * memory network with a chosen delay, jitter and loss. Add prepares a manager, AddServer and
 * AddClient also start it, and nothing is stepped until Run gives each world its frames in the
 * order of adding. Dispose ends the worlds and then checks that each had just the faults that
 * Expect foretold.
 */
namespace Vorax.Tests;

/// <summary>A server and its clients, stepped in turns.</summary>
public sealed class NetworkWorlds : IDisposable
{
    public const int Port = 7777;
    private const float FrameSeconds = 1 / 80f;

    private readonly List<World> worlds = [];
    private readonly Dictionary<NetworkManager, MemoryLink> links = [];
    private readonly Dictionary<World, int> expectedFaults = [];

    public NetworkWorlds(float delay = 0.05f, float jitter = 0, float loss = 0) =>
        Network = new MemoryNetwork { Delay = delay, Jitter = jitter, Loss = loss };

    public MemoryNetwork Network { get; }

    public IReadOnlyList<World> All => worlds;

    public T Add<T>(string address = "127.0.0.1", Action<GameObject>? prepare = null) where T : NetworkManager, new()
    {
        var world = new World();
        worlds.Add(world);
        using var turn = world.Enter();
        var carrier = new GameObject("Network");
        prepare?.Invoke(carrier);
        var manager = carrier.Add<T>();
        manager.Port = Port;
        // The link is noted when the manager asks for it, so LinkOf throws for a manager that has
        // not yet done so.
        manager.NewLink = () => links[manager] = Network.Link(address);
        carrier.Enter();
        return manager;
    }

    public T AddServer<T>(Action<GameObject>? prepare = null) where T : NetworkManager, new()
    {
        var manager = Add<T>(prepare: prepare);
        using var turn = manager.World.Enter();
        manager.StartServer();
        return manager;
    }

    public T AddClient<T>(string address = "127.0.0.1", Action<GameObject>? prepare = null) where T : NetworkManager, new()
    {
        var manager = Add<T>(address, prepare);
        using var turn = manager.World.Enter();
        manager.StartClient();
        return manager;
    }

    public MemoryLink LinkOf(NetworkManager manager) => links[manager];

    public void Run(double seconds)
    {
        // A part of a frame counts as a whole one: 0.5 seconds make 40 frames, and 1 / 80.0 makes
        // exactly one.
        for (int i = 0; i < seconds / FrameSeconds; i++)
        {
            foreach (var world in worlds)
                world.Frame(FrameSeconds);
        }
    }

    public void Remove(World world)
    {
        // Once out of the list, the world is neither stepped by Run nor checked by Dispose.
        worlds.Remove(world);
        world.EndWithoutFaults();
    }

    /// <summary>Says that a component will throw there.</summary>
    public void Expect(NetworkManager where, int faults) => expectedFaults[where.World] = faults;

    public void Dispose()
    {
        worlds.ForEach(static world => world.Dispose());
        Assert.All(worlds, world => Assert.Equal(expectedFaults.GetValueOrDefault(world), world.Faults));
    }
}
