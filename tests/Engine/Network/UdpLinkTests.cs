namespace Vorax.Tests;

public sealed class UdpLinkTests : IDisposable
{
    private readonly Relay relay = new();
    private readonly UdpLink server = new();
    private readonly UdpLink client = new();
    private readonly UdpLink successor = new();
    private readonly Ear serverEar = new();
    private readonly Ear clientEar = new();
    private double now;

    public UdpLinkTests()
    {
        server.Listen(0);
        successor.Listen(0);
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
        Assert.Equal(now - sent, server.SecondsUnconfirmed(serverEar.Peer.Value), 0.001);
        relay.LosesClient = false;
        Run(() => server.SecondsUnconfirmed(serverEar.Peer.Value) == 0);
    }

    [Fact]
    public void A_server_that_has_forgotten_a_line_has_been_there()
    {
        relay.ServerPort = successor.Port;
        Run(() => clientEar.Reason is not null);
        Assert.Equal(DisconnectReason.TimedOut, clientEar.Reason);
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
        for (int i = 0; i < 3000 && !until(); i++)
        {
            now += 0.002;
            relay.Pass();
            server.Poll(now, serverEar);
            successor.Poll(now, serverEar);
            client.Poll(now, clientEar);
            Thread.Sleep(2);
        }
        Assert.True(until());
    }

    private sealed class Ear : ILinkListener
    {
        public int? Peer;
        public DisconnectReason? Reason;

        public void OnConnected(int peer, string address) => Peer = peer;

        public void OnPacket(int peer, ArraySegment<byte> packet) { }

        public void OnDisconnected(int peer, DisconnectReason reason) => Reason = reason;
    }
}
