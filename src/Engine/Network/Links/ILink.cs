namespace Vorax.Engine;

/// <summary>Carries packets between worlds. One listens, others connect to it; each end knows the other by a number.</summary>
public interface ILink : IDisposable
{
    /// <summary>The longest packet that travels.</summary>
    public const int LongestPacket = 1000;

    /// <summary>Waits for others. Throws a <see cref="StartFailure"/> when the port cannot be had.</summary>
    void Listen(int port);

    void Connect(string address, int port);

    /// <summary>Tells what has happened since the last time.</summary>
    /// <param name="now">The present moment of the world that asks.</param>
    void Poll(double now, ILinkListener listener);

    /// <summary>Reliable packets arrive all and in order, others soon or never.</summary>
    void Send(int peer, ReadOnlySpan<byte> packet, bool isReliable);

    /// <summary>How long the oldest reliable packet has waited for the other end's word that it has come; 0: none waits.</summary>
    double SecondsUnconfirmed(int peer);

    /// <summary>Ends the connection and tells the other end why, if it can still be reached.</summary>
    void Disconnect(int peer, DisconnectReason reason);
}

public interface ILinkListener
{
    /// <param name="address">Where the other end is, without its port.</param>
    void OnConnected(int peer, string address);

    /// <summary>The bytes are only lent.</summary>
    void OnPacket(int peer, ArraySegment<byte> packet);

    /// <summary>Not called for connections that were ended from here.</summary>
    void OnDisconnected(int peer, DisconnectReason reason);
}
