using Vorax.Content.Sounds.Voices;
using Vorax.Content.Texts;

namespace Vorax.Content.Sounds;

/// <summary>What the game's lasting object carries for words and sound.</summary>
public static class SoundManagers
{
    /// <summary>The air around the player.</summary>
    public static void AddToPlayer(GameObject rig)
    {
        var wind = rig.Add<SoundEvent>();
        wind.eventName = "Player_Play_Wind";
        wind.triggerOnEnable = true;
        wind.stopOnDisable = true;
        rig.Get<GrapplePlayer>()!.OnSceneBegun += () =>
        {
            // On the way into a scene everything falls silent.
            wind.StopSound();
            wind.TriggerSound();
        };
        rig.Add<PlayerHeightParameter>().playerTransform = rig;
    }

    /// <summary>To be called before the object enters the world.</summary>
    public static void AddTo(GameObject lasting)
    {
        lasting.Add<LocalizationManager>().file = TextTable.Load();
        var audio = lasting.Add<AudioManager>();
        audio.globalSoundBanks = [SoundBanks.Player, SoundBanks.Interface, SoundBanks.Enemies, SoundBanks.Voice];
        audio.levelIntroAnnihilationAudioDataList = VoiceLines.IntroAnnihilation;
        audio.levelIntroCollectionAudioDataList = VoiceLines.IntroCollection;
        audio.levelIntroSurvivalAudioDataList = VoiceLines.IntroSurvival;
        audio.levelIntroTimedAudioDataList = VoiceLines.IntroTimed;
        audio.audioDataTimedTwoMinutesRemain = VoiceLines.TwoMinutes;
        audio.audioDataTimedOneMinuteRemains = VoiceLines.OneMinute;
        audio.audioDataTimedThirtySecondsRemain = VoiceLines.ThirtySeconds;
    }
}
