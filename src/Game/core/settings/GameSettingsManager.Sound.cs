/*
 * Keeps the volumes and the choices for talk and subtitles. The three volumes go through
 * SetVolume, which limits the number, stores it, sends it to the sound system and then tells
 * listeners; the other settings only pass through Set. ApplyAll calls ApplyVolumes as well, which
 * sends the stored volumes without telling anyone.
 */
using System.Runtime.CompilerServices;

namespace Vorax;

// Volumes, talk and subtitles.
public static partial class GameSettingsManager
{
    /// <summary>
    /// Volumes run from 0 to this and reach the sound parameters on the same scale, without
    /// conversion.
    /// </summary>
    private const float FullVolume = 100;

    public static event Action<float>? OnMusicVolumeChanged { add => Hear(nameof(musicVolume), value); remove => Forget(nameof(musicVolume), value); }

    public static float musicVolume { get => Stored.musicVolume; set => SetVolume(ref Stored.musicVolume, value); }

    public static event Action<float>? OnSFXVolumeChanged { add => Hear(nameof(sfxVolume), value); remove => Forget(nameof(sfxVolume), value); }

    public static float sfxVolume { get => Stored.sfxVolume; set => SetVolume(ref Stored.sfxVolume, value); }

    public static event Action<float>? OnDialogueVolumeChanged { add => Hear(nameof(dialogueVolume), value); remove => Forget(nameof(dialogueVolume), value); }

    public static float dialogueVolume { get => Stored.dialogueVolume; set => SetVolume(ref Stored.dialogueVolume, value); }

    public static GameSettings.TalkModes talkMode { get => Stored.talkMode; set => Set(ref Stored.talkMode, value); }

    public static event Action<bool>? OnHearsPlayersChanged { add => Hear(nameof(hearsPlayers), value); remove => Forget(nameof(hearsPlayers), value); }

    public static bool hearsPlayers { get => Stored.hearsPlayers; set => Set(ref Stored.hearsPlayers, value); }

    public static event Action<bool>? OnStorySubtitlesChanged { add => Hear(nameof(storySubtitles), value); remove => Forget(nameof(storySubtitles), value); }

    public static bool storySubtitles { get => Stored.storySubtitles; set => Set(ref Stored.storySubtitles, value); }

    public static event Action<bool>? OnGameplaySubtitlesChanged { add => Hear(nameof(gameplaySubtitles), value); remove => Forget(nameof(gameplaySubtitles), value); }

    public static bool gameplaySubtitles { get => Stored.gameplaySubtitles; set => Set(ref Stored.gameplaySubtitles, value); }

    /// <summary>
    /// The setting's name comes from the calling property, so it matches the key its event uses.
    /// Asked for 130, musicVolume stores 100 and its listeners hear 100; -5 becomes 0.
    /// </summary>
    private static void SetVolume(ref float stored, float value, [CallerMemberName] string setting = "")
    {
        stored = Math.Clamp(value, 0, FullVolume);
        // Reads the volumes back through their properties, so it has to follow the store.
        ApplyVolumes();
        Tell(setting, stored);
    }

    private static void ApplyVolumes()
    {
        var sound = World.Current.Sound;
        sound.SetParameter("Music_Volume", musicVolume);
        sound.SetParameter("SFX_Volume", sfxVolume);
        sound.SetParameter("Dialogue_Volume", dialogueVolume);
    }
}
