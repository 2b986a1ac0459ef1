namespace Vorax;

// Volumes and subtitles.
public static partial class GameSettingsManager
{
    private const float FullVolume = 100;

    public static event Action<float>? OnMusicVolumeChanged
    {
        add => Told.MusicVolume += value;
        remove => Told.MusicVolume -= value;
    }

    public static event Action<float>? OnSFXVolumeChanged
    {
        add => Told.SFXVolume += value;
        remove => Told.SFXVolume -= value;
    }

    public static event Action<float>? OnDialogueVolumeChanged
    {
        add => Told.DialogueVolume += value;
        remove => Told.DialogueVolume -= value;
    }

    public static event Action<bool>? OnStorySubtitlesChanged
    {
        add => Told.StorySubtitles += value;
        remove => Told.StorySubtitles -= value;
    }

    public static event Action<bool>? OnGameplaySubtitlesChanged
    {
        add => Told.GameplaySubtitles += value;
        remove => Told.GameplaySubtitles -= value;
    }

    public static float musicVolume
    {
        get => Stored.musicVolume;
        set
        {
            Stored.musicVolume = Math.Clamp(value, 0, FullVolume);
            ApplyVolumes();
            Tell(Told.MusicVolume, musicVolume);
        }
    }

    public static float sfxVolume
    {
        get => Stored.sfxVolume;
        set
        {
            Stored.sfxVolume = Math.Clamp(value, 0, FullVolume);
            ApplyVolumes();
            Tell(Told.SFXVolume, sfxVolume);
        }
    }

    public static float dialogueVolume
    {
        get => Stored.dialogueVolume;
        set
        {
            Stored.dialogueVolume = Math.Clamp(value, 0, FullVolume);
            ApplyVolumes();
            Tell(Told.DialogueVolume, dialogueVolume);
        }
    }

    public static bool storySubtitles
    {
        get => Stored.storySubtitles;
        set => Tell(Told.StorySubtitles, Stored.storySubtitles = value);
    }

    public static bool gameplaySubtitles
    {
        get => Stored.gameplaySubtitles;
        set => Tell(Told.GameplaySubtitles, Stored.gameplaySubtitles = value);
    }

    private static void ApplyVolumes()
    {
        var sound = World.Current.Sound;
        sound.SetParameter("Music_Volume", musicVolume);
        sound.SetParameter("SFX_Volume", sfxVolume);
        sound.SetParameter("Dialogue_Volume", dialogueVolume);
    }

    private sealed partial class Listeners
    {
        public Action<float>? MusicVolume;
        public Action<float>? SFXVolume;
        public Action<float>? DialogueVolume;
        public Action<bool>? StorySubtitles;
        public Action<bool>? GameplaySubtitles;
    }
}
