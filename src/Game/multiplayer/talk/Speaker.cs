namespace Vorax.Multiplayer;

/// <summary>A player's voice on this machine. It goes with his body.</summary>
internal sealed class Speaker
{
    /// <summary>Seconds without a word after which he has stopped.</summary>
    private const double LongestPause = 0.25;

    /// <summary>So near he is as loud as beside one.</summary>
    private const float Near = 25;

    /// <summary>Whoever is quieter here would not be understood anyway.</summary>
    private const float Audible = 0.03f;

    private static readonly SoundGroup Players = new("Players' voices") { Volumes = ["Master_Volume", "Dialogue_Volume"] };

    private readonly GameObject mouth;
    private readonly SoundCue cue;
    private SpeechStream? speech;
    private uint playingId;
    private bool wasMuted;
    private double heardAt = double.NegativeInfinity;

    /// <param name="seat">No other one here has the same number, and there are few: the loudspeakers remember each.</param>
    public Speaker(NetworkedPlayer player, VoicePlayer voice, int seat, GameObject parent)
    {
        (this.player, this.voice, this.seat) = (player, voice, seat);
        wasMuted = voice.IsMuted;
        mouth = new GameObject("Mouth", parent);
        cue = new SoundCue($"Player's voice {seat}", Players)
        {
            Stream = () => speech!, Loops = true, Near = Near, Far = Talk.Earshot, Importance = 2,
        };
    }

    public NetworkedPlayer player { get; }

    public VoicePlayer voice { get; }

    public int seat { get; }

    public ulong identity => player.networkedPlayerData.platformUserID;

    private static SoundEngine Sound => World.Current.Sound;

    private static double Now => World.Current.Clock.UnscaledTime;

    /// <summary>Somebody else's switch has been moved since this was last asked.</summary>
    public bool IsNewlyMuted(out bool isMuted)
    {
        isMuted = voice.IsMuted;
        bool hasChanged = isMuted != wasMuted && !voice.IsLocal;
        wasMuted = isMuted;
        return hasChanged;
    }

    public void Hear(in SpeechMessage message)
    {
        speech ??= new SpeechStream();
        speech.Add(message.number, message.speech);
        heardAt = Now;
    }

    public void Step()
    {
        if (voice.IsLocal)
            return;
        if (player.avatar is { } body)
            mouth.Position = body.Position;
        bool isHeard = !voice.IsMuted && Now - heardAt < LongestPause;
        if (!isHeard)
            Sound.Stop(playingId);
        else if (!Sound.IsPlaying(playingId))
            playingId = Sound.Play(cue, mouth);
        voice.IsSpeaking = isHeard && Sound.LoudnessOf(playingId) > Audible;
    }

    public void End()
    {
        Sound.Stop(playingId);
        mouth.Destroy();
    }
}
