/*
 * Plain stored values with nothing to apply: each setter goes through Set, which writes the field
 * and then calls whoever subscribed under the same property name, even when the value is the one
 * already held.
 */
namespace Vorax;

// What the player sees of himself and of the game's advice.
public static partial class GameSettingsManager
{
    public static event Action<bool>? OnHUDActiveChanged { add => Hear(nameof(hudActive), value); remove => Forget(nameof(hudActive), value); }

    public static bool hudActive { get => Stored.hudActive; set => Set(ref Stored.hudActive, value); }

    public static event Action<int>? OnSkinToneChanged { add => Hear(nameof(skinTone), value); remove => Forget(nameof(skinTone), value); }

    public static int skinTone { get => Stored.skinTone; set => Set(ref Stored.skinTone, value); }

    /// <summary>
    /// The key is the property's name, not the event's: Set gets fullBodyAvatarActive from its
    /// caller, and a listener kept under another key would not be called.
    /// </summary>
    public static event Action<bool>? OnFullBodyAvatarChanged { add => Hear(nameof(fullBodyAvatarActive), value); remove => Forget(nameof(fullBodyAvatarActive), value); }

    public static bool fullBodyAvatarActive { get => Stored.fullBodyAvatarActive; set => Set(ref Stored.fullBodyAvatarActive, value); }

    public static event Action<bool>? OnShowDifficultyAdjustmentsUIChanged { add => Hear(nameof(showDifficultyAdjustmentsUI), value); remove => Forget(nameof(showDifficultyAdjustmentsUI), value); }

    public static bool showDifficultyAdjustmentsUI { get => Stored.showDifficultyAdjustmentsUI; set => Set(ref Stored.showDifficultyAdjustmentsUI, value); }
}
