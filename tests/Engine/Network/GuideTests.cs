/*
 * Takes a door and a bull through a server and its clients within one process. Each test steps the
 * worlds until the clients have joined, makes an object on the server, steps again so that it
 * reaches them, and then reads what the clients show. Session registers the same two templates on
 * both sides. The door sends a client's wish to the server and gets the result back as a synced
 * value and a call, while the bull draws its look from its current activity.
 */
using Vorax.Enemies.Ranged;

namespace Vorax.Tests.Network;

/// <summary>The examples of docs/network.md.</summary>
public sealed class GuideTests
{
    private static readonly Template DoorTemplate = new("Door", static door =>
    {
        door.Add<NetworkIdentity>();
        door.Add<Door>();
    });

    private static readonly Template BullTemplate = new("Bull", static bull => bull.Add<Bull>());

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
        // The push starts at one client and asks for 200, which OnPush limits to 90 on the server,
        // so both clients must show 90 and have creaked once.
        clients[0].Objects[0].Get<Door>()!.Push(200);
        worlds.Run(0.5);
        Assert.All(clients, static client => Assert.Equal((90, 1), (client.Objects[0].Get<Door>()!.Shown, client.Objects[0].Get<Door>()!.Creaks)));
    }

    [Fact]
    public void A_bull_charges_and_all_see_it_red()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Session>();
        var client = worlds.AddClient<Session>();
        worlds.Run(0.5);
        // The bull comes out of the pool without a call of server.Spawn, and still has to turn up
        // among the client's objects.
        using (server.World.Enter())
            SimplePool.Spawn(BullTemplate)!.Get<Bull>()!.Charge();
        worlds.Run(0.5);
        Assert.True(client.Objects[0].Get<Bull>()!.IsRed);
    }

    private sealed class Session : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(DoorTemplate);
            // BullTemplate holds only the Bull itself, so the parts that the network needs are
            // added here, at registration.
            Templates.Add(BullTemplate, static bull =>
            {
                bull.Add<SharedActivity>();
                bull.Add<NetworkedEnemyData>();
                bull.Add<NetworkIdentity>();
                bull.Add<NetworkPose>();
            });
        }

        protected override GameObject MakeObject(Template template, Vector3 position, Quaternion rotation) =>
            Templates.IsShared(template) ? SimplePool.Spawn(template, position, rotation) : base.MakeObject(template, position, rotation);
    }

    private sealed class Door : NetworkComponent
    {
        private static readonly Call<Door, float> CmdPush = new("CmdPush", From.Anybody, static (door, angle) => door.OnPush(angle));
        private static readonly Call<Door> RpcCreak = new("RpcCreak", To.All, static door => door.Creaks++);

        private readonly Synced<float> angle;

        /// <summary>
        /// Shown changes only through this hook, so a push shows nothing until the server's value
        /// has come in.
        /// </summary>
        public Door() => angle = Sync<float>((_, now) => Shown = now);

        public float Shown { get; private set; }

        public int Creaks { get; private set; }

        public void Push(float angle) => CmdPush.Send(this, angle);

        // On the server. Whatever a client sends may be nonsense.
        private void OnPush(float wanted)
        {
            angle.Set(Math.Clamp(wanted, 0, 90));
            RpcCreak.Send(this);
        }
    }

    private sealed class Bull : EnemyAI
    {
        private const byte Charges = 1;

        public bool IsRed { get; private set; }

        public void Charge() => ChangeAIState(new Aim(this), Charges, target);

        protected override void Show(Activity last, float age)
        {
            base.Show(last, age);
            // Read from the activity and not set in Charge, because Charge runs on the server
            // alone and the client must turn red too.
            IsRed = activity.What == Charges;
        }
    }
}
