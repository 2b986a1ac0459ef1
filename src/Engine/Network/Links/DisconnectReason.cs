namespace Vorax.Engine;

/// <summary>Why a connection ended. The other end hears it too.</summary>
public enum DisconnectReason : byte
{
    /// <summary>The other end went by itself.</summary>
    Left,

    /// <summary>Nobody answers at that address.</summary>
    Unreachable,

    /// <summary>Nothing was heard for too long.</summary>
    TimedOut,

    /// <summary>No place is free, or too many from that address wait already.</summary>
    Full,

    /// <summary>Both ends were built from different versions of the game.</summary>
    WrongVersion,

    /// <summary>Authentication refused it.</summary>
    Refused,

    /// <summary>The server ends.</summary>
    ServerStopped,

    /// <summary>The game sent the player away.</summary>
    Dismissed,

    /// <summary>A message was no message, or held a value that cannot be.</summary>
    BrokenMessage,

    /// <summary>More came than anybody who plays sends.</summary>
    TooMuch,

    /// <summary>Handling a message failed.</summary>
    Fault,
}
