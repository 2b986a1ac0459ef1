/*
 * Tests two UDP links that talk over real sockets through a relay, which can lose or forge
 * datagrams or lead the client to another server. The constructor connects the client by way of
 * the relay and returns once both ears know their peer. Run then drives everything: it advances
 * the clock, lets the relay pass on what has come and polls the links, until a condition holds.
 */
using Vorax.Scenarios;

namespace Vorax.Tests;

public sealed class UdpLinkTests : IDisposable
{
    /// <summary>Longer than an end waits for another that says nothing.</summary>
    private const int MostSteps = 6000;

    private readonly DatagramRelay relay = new();
    private readonly UdpLink server = new();
    private readonly UdpLink client = new();
    private readonly UdpLink successor = new();
    private readonly Ear serverEar = new();
    private readonly Ear clientEar = new();
    /// <summary>
    /// The links' clock, moved by Run alone at 2 ms a step. MostSteps therefore spans 12 seconds of
    /// it.
    /// </summary>
    private double now;

    public UdpLinkTests()
    {
        server.Listen(0);
        successor.Listen(0);
        // Port 0 lets the system choose, so the ports can be read only after Listen.
        relay.ServerPort = server.Port;
        client.Connect("127.0.0.1", relay.Port);
        Run(() => serverEar.Peer is not null && clientEar.Peer is not null);
    }

    [Fact]
    public void What_nobody_confirms_is_known_to_wait()
    {
        relay.LosesClient = true;
        server.Send(serverEar.Peer!.Value, [1, 2, 3], isReliable: true);
        double sent = now;
        Run(() => now > sent + 0.3);
        // The client's confirmation does not get through, so the wait must match the time since
        // sending to within half a step.
        Assert.Equal(now - sent, server.SecondsUnconfirmed(serverEar.Peer.Value), 0.001);
        relay.LosesClient = false;
        Run(() => server.SecondsUnconfirmed(serverEar.Peer.Value) == 0);
    }

    [Fact]
    public void A_server_that_has_forgotten_a_line_has_been_there()
    {
        // The successor listens but knows nothing of this line. The client must still end with
        // TimedOut and no other reason.
        relay.ServerPort = successor.Port;
        Run(() => clientEar.Reason is not null);
        Assert.Equal(DisconnectReason.TimedOut, clientEar.Reason);
    }

    [Fact]
    public void Whatever_others_say_in_the_name_of_an_end_changes_nothing()
    {
        // A fixed seed, so each run sends the same noise.
        var chance = new Random(5);
        for (int kind = 0; kind < 256; kind++)
        {
            // A question that is newer than the line, and then everything else that the library may know.
            byte[] newer = [.. relay.Question];
            newer[12]++;
            relay.Forge(newer);
            relay.Forge([(byte)kind, 1]);
            byte[] noise = new byte[chance.Next(3, 200)];
            chance.NextBytes(noise);
            noise[0] = (byte)kind;
            relay.Forge(noise);
        }
        double sent = now;
        Run(() => now > sent + 0.3);
        server.Send(serverEar.Peer!.Value, [1, 2, 3], isReliable: true);
        client.Send(clientEar.Peer!.Value, [4, 5, 6], isReliable: true);
        Run(() => serverEar.Heard.Count > 0 && clientEar.Heard.Count > 0);
        // Each side must have heard exactly the one packet that the other sent, and nothing of the
        // 768 forged ones.
        Assert.Equal([[4, 5, 6]], serverEar.Heard);
        Assert.Equal([[1, 2, 3]], clientEar.Heard);
        Assert.Equal((null, null), (serverEar.Reason, clientEar.Reason));
    }

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
        successor.Dispose();
        relay.Dispose();
    }

    private void Run(Func<bool> until)
    {
        for (int i = 0; i < MostSteps && !until(); i++)
        {
            now += 0.002;
            relay.Pass();
            server.Poll(now, serverEar);
            successor.Poll(now, serverEar);
            client.Poll(now, clientEar);
            Thread.Sleep(2);
        }
        // Fails the test when the steps ran out before the condition held.
        Assert.True(until());
    }

    private sealed class Ear : ILinkListener
    {
        /// <summary>
        /// Empty until connected, so that a peer numbered 0 can be told from none.
        /// </summary>
        public int? Peer;
        public DisconnectReason? Reason;

        public void OnConnected(int peer, string address) => Peer = peer;

        public List<byte[]> Heard { get; } = [];

        /// <summary>
        /// Keeps a copy, as the segment is only a view into the link's array.
        /// </summary>
        public void OnPacket(int peer, ArraySegment<byte> packet) => Heard.Add([.. packet]);

        public void OnDisconnected(int peer, DisconnectReason reason) => Reason = reason;
    }
}
