namespace Vorax.Engine;

/// <summary>Who can be heard, and how the local player appears to those who hear him.</summary>
public sealed class VoiceChat
{
    public string LocalPlayerName { get; set; } = "";

    /// <summary>Off: the player is heard by nobody.</summary>
    public bool Broadcasts { get; set; } = true;

    /// <summary>Whoever speaks with a higher priority is heard over the others.</summary>
    public int LocalPriority { get; set; }

    /// <summary>Everybody with a voice, the local player among them. Empty where nothing hears or speaks.</summary>
    public List<VoicePlayer> Players { get; } = [];

    /// <summary>Somebody speaks who is heard here, or whom others hear from here.</summary>
    public bool IsAnybodyHeard
    {
        get
        {
            foreach (var player in Players)
            {
                if (player is { IsSpeaking: true, IsMuted: false })
                    return true;
            }
            return false;
        }
    }

    public VoicePlayer? Find(uint speaker)
    {
        foreach (var player in Players)
        {
            if (player.Speaker == speaker)
                return player;
        }
        return null;
    }
}
