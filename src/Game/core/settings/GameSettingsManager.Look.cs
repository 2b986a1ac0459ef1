namespace Vorax;

// What the player sees of himself and of the game's advice.
public static partial class GameSettingsManager
{
    public static event Action<bool>? OnHUDActiveChanged
    {
        add => Told.HUDActive += value;
        remove => Told.HUDActive -= value;
    }

    public static event Action<int>? OnSkinToneChanged
    {
        add => Told.SkinTone += value;
        remove => Told.SkinTone -= value;
    }

    public static event Action<bool>? OnFullBodyAvatarChanged
    {
        add => Told.FullBodyAvatar += value;
        remove => Told.FullBodyAvatar -= value;
    }

    public static event Action<bool>? OnShowDifficultyAdjustmentsUIChanged
    {
        add => Told.ShowDifficultyAdjustmentsUI += value;
        remove => Told.ShowDifficultyAdjustmentsUI -= value;
    }

    public static bool hudActive
    {
        get => Stored.hudActive;
        set => Tell(Told.HUDActive, Stored.hudActive = value);
    }

    public static int skinTone
    {
        get => Stored.skinTone;
        set => Tell(Told.SkinTone, Stored.skinTone = value);
    }

    public static bool fullBodyAvatarActive
    {
        get => Stored.fullBodyAvatarActive;
        set => Tell(Told.FullBodyAvatar, Stored.fullBodyAvatarActive = value);
    }

    public static bool showDifficultyAdjustmentsUI
    {
        get => Stored.showDifficultyAdjustmentsUI;
        set => Tell(Told.ShowDifficultyAdjustmentsUI, Stored.showDifficultyAdjustmentsUI = value);
    }

    private sealed partial class Listeners
    {
        public Action<bool>? HUDActive;
        public Action<int>? SkinTone;
        public Action<bool>? FullBodyAvatar;
        public Action<bool>? ShowDifficultyAdjustmentsUI;
    }
}
