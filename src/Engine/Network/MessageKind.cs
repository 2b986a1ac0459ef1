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

    /// <summary>Server: an object with all its values.</summary>
    Spawn,

    /// <summary>Server: an object has gone.</summary>
    Despawn,

    /// <summary>Server: who steers an object.</summary>
    Owner,

    /// <summary>Server: changed values of a component.</summary>
    State,

    /// <summary>Either: a component's call and its arguments.</summary>
    Call,

    /// <summary>Server: objects that it moves. Client: objects that it steers.</summary>
    Poses,

    /// <summary>Server: objects that clients steer, each with its own time.</summary>
    OwnersPoses,

    /// <summary>Server: a part of a message that is too long for one packet.</summary>
    Piece,

    /// <summary>Server: an object that clients know is switched off or on.</summary>
    Shown,
}
