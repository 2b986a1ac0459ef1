/*
 * Keeps one Speaker and one VoicePlayer for each networked player whose platform ID is known.
 * OnFrame adds newcomers, ends those who have left the registry, passes on changed mutes, steps
 * each Speaker and then handles the player's own microphone through Speak. Arriving packets go
 * through Hear to the matching Speaker. Mutes live in PersistentData and are also told to the
 * server, which then holds back those voices.
 */
namespace Vorax.Multiplayer;

/// <summary>
/// On a client: sends what the player says while he wants to be heard, and has the others speak from where they fly. Whom he has
/// muted is neither heard nor sent to him.
/// </summary>
public sealed partial class Talk : Component
{
    /// <summary>From here on nobody is heard.</summary>
    public const float Earshot = 300;

    private readonly List<Speaker> speakers = [];

    private static VoiceChat? Chat => VoiceChatController.Instance?.voiceComms;

    private static List<ulong> Muted => PersistentData.data.mutedPlayers;

    protected override void OnStart()
    {
        World.Network?.Handle<SpeechMessage>((_, message) => Hear(message));
        GameSettingsManager.OnHearsPlayersChanged += TellWhetherAnybody;
    }

    protected override void OnDestroy()
    {
        World.Microphone?.IsOpen = false;
        packer?.Dispose();
        GameSettingsManager.OnHearsPlayersChanged -= TellWhetherAnybody;
        World.Network?.StopHandling<SpeechMessage>();
    }

    protected override void OnFrame()
    {
        if (Chat is not { } chat || EntityManager.Instance is not { } registry)
            return;
        foreach (var player in registry.networkedPlayers)
        {
            // An ID still at 0 is passed over and looked at again next frame, since mutes are kept
            // by it.
            if (player.networkedPlayerData.platformUserID.Value != 0 && Find(player) is null)
                Join(chat, player);
        }
        // Backwards, because RemoveAt moves up only the entries already visited.
        for (int i = speakers.Count - 1; i >= 0; i--)
        {
            var speaker = speakers[i];
            if (!registry.networkedPlayers.Contains(speaker.player))
            {
                speaker.End();
                chat.Players.Remove(speaker.voice);
                speakers.RemoveAt(i);
                continue;
            }
            if (speaker.IsNewlyMuted(out bool isMuted))
                Remember(speaker.identity, isMuted);
            speaker.Step();
        }
        // After the joins, since Speak returns early until the local voice is in chat.Players.
        Speak(chat);
    }

    private void Join(VoiceChat chat, NetworkedPlayer player)
    {
        // The lowest free number: with 1 and 3 taken, the newcomer gets 2, so numbers are reused.
        int seat = 1;
        while (speakers.Exists(speaker => speaker.seat == seat))
            seat++;
        bool isMuted = !player.IsOwned && Muted.Contains(player.networkedPlayerData.platformUserID);
        var voice = new VoicePlayer(player.Identity!.NetId, player.IsOwned) { IsMuted = isMuted };
        speakers.Add(new Speaker(player, voice, seat, Object));
        chat.Players.Add(voice);
        // Whoever has a record is where the server listens.
        if (player.IsOwned)
            TellAllWishes();
    }

    private void TellAllWishes()
    {
        TellWhetherAnybody(GameSettingsManager.hearsPlayers);
        foreach (ulong player in Muted)
            Tell(player, isMuted: true);
    }

    private void Remember(ulong identity, bool isMuted)
    {
        // Removed first, so that no identity stands twice and a renewed mute moves to the end.
        // Beyond MostMuted the entry at the front, the longest unrenewed, drops out.
        Muted.Remove(identity);
        if (isMuted)
            Muted.Add(identity);
        if (Muted.Count > TalkRelay.MostMuted)
            Muted.RemoveAt(0);
        PersistentData.Save();
        Tell(identity, isMuted);
    }

    /// <summary>
    /// Identity 0 mutes all voices at the relay without touching the single mutes there.
    /// </summary>
    private void TellWhetherAnybody(bool hearsPlayers) => Tell(HearingMessage.Everybody, isMuted: !hearsPlayers);

    private void Tell(ulong player, bool isMuted) => World.Network?.ServerConnection?.Send(new HearingMessage(player, isMuted));

    // What was on its way when somebody was muted still comes.
    private void Hear(in SpeechMessage message)
    {
        if (!GameSettingsManager.hearsPlayers)
            return;
        foreach (var speaker in speakers)
        {
            // The server has put the speaking player's NetId into the message; clients send 0.
            if (speaker.voice.Speaker == message.speaker && speaker.voice is { IsMuted: false, IsLocal: false })
                speaker.Hear(message);
        }
    }

    private Speaker? Find(NetworkedPlayer player)
    {
        foreach (var speaker in speakers)
        {
            if (speaker.player == player)
                return speaker;
        }
        return null;
    }
}
