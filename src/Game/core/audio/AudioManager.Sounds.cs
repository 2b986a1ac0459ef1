namespace Vorax;

// Music, tips and voice lines.
public sealed partial class AudioManager
{
    private static readonly string[] TipStopEvents =
    [
        "Boss_Tip_Stop_Basilisk",
        "Boss_Tip_Stop_Hive_Mind",
        "Boss_Tip_Stop_Hive_Mind_2",
        "Boss_Tip_Stop_Hive_Mind_3",
        "Boss_Tip_Stop_Live_Wire",
        "Boss_Tip_Stop_Scattershot",
        "Boss_Tip_Stop_Scorcher_King",
        "Stop_Tip_VO_Annihilation_Random",
        "Stop_Tip_VO_Collection_Random",
        "Stop_Tip_VO_Survival_Random",
        "Stop_Tip_VO_Timed_Random",
        .. Numbered("Stop_Tip_VO_Weapons_", 6),
        .. Numbered("Stop_Tip_VO_New_Enemy_", 12),
        .. Numbered("Stop_Tip_VO_In_Game_Tip_", 3),
        "Stop_Tip_VO_Kill_Streak",
    ];

    /// <summary>Silences every spoken tip.</summary>
    public void StopTips()
    {
        foreach (string stop in TipStopEvents)
            World.Sound.Post(stop, Object);
    }

    /// <summary>A piece takes a moment to be composed: ask while a scene loads, and it begins with the scene.</summary>
    public void PrepareMusic(MusicEvents musicEvent) => World.Sound.Prepare(musicEvent.ToString());

    public uint PlayMusic(MusicEvents musicEvent) => World.Sound.Post(musicEvent.ToString(), Object);

    public void SetMusicPaused(bool paused) => World.Sound.Post(paused ? "Music_Pause_All" : "Music_Resume_All", Object);

    /// <summary>Holds everybody in the middle of a word, or lets them speak on.</summary>
    public void SetVoicesPaused(bool paused) => World.Sound.Post(paused ? "Voice_Pause_All" : "Voice_Resume_All", Object);

    public void SetMusicMuted(bool muted) => World.Sound.Post(muted ? "Music_Volume_Off" : "Music_Volume_On", Object);

    /// <summary>Says a line at an object, or everywhere, and lets the trigger show its subtitles. The announcer does not chat meanwhile.</summary>
    public uint PlayAudio(AudioData audioData, GameObject? target = null, SubtitlesTriggerSoundEvent? subtitlesTrigger = null)
    {
        uint id = Say(audioData.soundEventName, target.Exists() ? target : Object);
        if (audioData.playWithSubtitles && subtitlesTrigger.Exists())
            subtitlesTrigger.Follow(id, audioData.subtitlesData);
        return id;
    }

    public uint PlayAudio(string eventName, GameObject? target = null) =>
        World.Sound.Post(eventName, target.Exists() ? target : Object);

    private static IEnumerable<string> Numbered(string prefix, int count) =>
        Enumerable.Range(1, count).Select(number => prefix + number);
}
