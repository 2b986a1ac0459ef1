namespace Vorax.Engine;

/// <summary>Somebody who can be heard, as this machine hears him.</summary>
/// <param name="speaker">The network's number of the player's record: a name or an id anybody could wear.</param>
/// <param name="isLocal">He sits at this machine.</param>
public sealed class VoicePlayer(uint speaker, bool isLocal)
{
    public uint Speaker { get; } = speaker;

    public bool IsLocal { get; } = isLocal;

    public bool IsSpeaking { get; set; }

    /// <summary>Nobody hears this machine's player; of others, only this machine does not.</summary>
    public bool IsMuted { get; set; }
}
