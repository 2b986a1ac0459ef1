/*
 * Shows the smallest networked object at work, a door that any client may push. Push sends the
 * wanted width to the server, where OnPush limits it, sets the synced value and calls everybody
 * back to count a creak. The test steps the worlds between joining, spawning and pushing, since
 * each of these needs frames to reach the other side.
 */
namespace Vorax.Tests;

/// <summary>The example of docs/network.md.</summary>
public sealed class NetworkGuideTests
{
    private static readonly Template DoorTemplate = new("Door", static door =>
    {
        door.Add<NetworkIdentity>();
        door.Add<Door>();
    });

    [Fact]
    public void Somebody_pushes_a_door_and_all_see_it()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Session>();
        var clients = new[] { worlds.AddClient<Session>(), worlds.AddClient<Session>() };
        worlds.Run(0.5);
        using (server.World.Enter())
            server.Spawn(DoorTemplate.Create());
        worlds.Run(0.5);
        // 0.25 lies within the limits of OnPush and is exact as a float, so the clients can be
        // compared with it without a tolerance.
        clients[0].Objects[0].Get<Door>()!.Push(0.25f);
        worlds.Run(0.5);
        Assert.All(clients, static client => Assert.Equal((0.25f, 1), (client.Objects[0].Get<Door>()!.Shown, client.Objects[0].Get<Door>()!.Creaks)));
    }

    private sealed class Session : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(DoorTemplate);
        }
    }

    private sealed class Door : NetworkComponent
    {
        private static readonly Call<Door, float> CmdPush = new("CmdPush", From.Anybody, static (door, width) => door.OnPush(width));
        private static readonly Call<Door> RpcCreak = new("RpcCreak", To.All, static door => door.Creaks++);

        private readonly Synced<float> width;

        public Door() => width = Sync<float>((_, now) => Shown = now);

        public float Shown { get; private set; }

        public int Creaks { get; private set; }

        public void Push(float width) => CmdPush.Send(this, width);

        // On the server. Whatever a client sends may be nonsense.
        private void OnPush(float wanted)
        {
            // A wish of 1.5 becomes 1 and one of -2 becomes 0; only the limited width is synced.
            width.Set(Math.Clamp(wanted, 0, 1));
            RpcCreak.Send(this);
        }
    }
}
