namespace Vorax.Engine;

/// <summary>How the local player appears to those who hear him.</summary>
public sealed class VoiceChat
{
    public string LocalPlayerName { get; set; } = "";

    /// <summary>Off: the player is heard by nobody.</summary>
    public bool Broadcasts { get; set; } = true;

    /// <summary>Whoever speaks with a higher priority is heard over the others.</summary>
    public int LocalPriority { get; set; }
}
