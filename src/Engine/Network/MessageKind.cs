namespace Vorax.Engine;

/// <summary>The first byte of each message.</summary>
internal enum MessageKind : byte
{
    /// <summary>Client: the hash of all declarations.</summary>
    Hello,

    /// <summary>Server: the client is in.</summary>
    Accepted,

    /// <summary>Either: a type that the game declared, and its value.</summary>
    Custom,

    /// <summary>Client: its time.</summary>
    Ping,

    /// <summary>Server: the client's time as it came, and its own.</summary>
    Pong,

    /// <summary>Server: the scene to be in.</summary>
    Scene,

    /// <summary>Client: it is in that scene.</summary>
    Ready,
}
