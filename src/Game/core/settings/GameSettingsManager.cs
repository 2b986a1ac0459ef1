using System.Runtime.CompilerServices;

namespace Vorax;

/// <summary>
/// The player's settings. A change takes effect at once and tells whoever listens; it reaches the disk with the next save
/// of <see cref="PersistentData"/>. A new setting is a field of <see cref="GameSettings"/> and a property of the same name here.
/// </summary>
public static partial class GameSettingsManager
{
    private static readonly string[] KeptAtReset = [nameof(language), nameof(motionVignetteColor), nameof(serverAddress)];

    /// <summary>Which levels and unlocks this run of the program offers. Never saved.</summary>
    public enum GameModes
    {
        Standard = 0,
        Demo = 1,

        /// <summary>Everything counts as unlocked.</summary>
        Debug = 2,
    }

    public static event Action<GameModes>? OnGameModeChanged { add => Hear(nameof(gameMode), value); remove => Forget(nameof(gameMode), value); }

    public static GameModes gameMode
    {
        get => Told.Mode;
        set => Set(ref Told.Mode, value);
    }

    /// <summary>The one that keeps quiet unless the language really changes.</summary>
    public static event Action<LocalizationManager.Language>? OnLanguageChanged { add => Hear(nameof(language), value); remove => Forget(nameof(language), value); }

    public static LocalizationManager.Language language
    {
        get => Stored.language;
        set
        {
            if (value != language)
                Set(ref Stored.language, value);
        }
    }

    public static string lastSelectedLevel { get => Stored.lastSelectedLevel; set => Set(ref Stored.lastSelectedLevel, value); }

    public static ServerAddress serverAddress
    {
        get => ServerAddress.Parse(Stored.serverAddress) ?? ServerAddress.ThisMachine;
        set => Stored.serverAddress = value.ToString();
    }

    private static GameSettings Stored => PersistentData.data.gameSettings;

    private static Listeners Told => World.Current.Shared<Listeners>();

    /// <summary>Brings sound, gamepads, display and clock into line with what was stored.</summary>
    public static void ApplyAll()
    {
        ApplyVolumes();
        ApplyControls();
        ApplyGraphics();
    }

    /// <summary>Back to the defaults, except for the language and the colour of the vignette.</summary>
    public static void ResetToDefault()
    {
        var fresh = new GameSettings();
        foreach (var setting in typeof(GameSettingsManager).GetProperties())
        {
            if (!KeptAtReset.Contains(setting.Name) && typeof(GameSettings).GetField(setting.Name) is { } stored)
                setting.SetValue(null, stored.GetValue(fresh));
        }
        screenSize = (fresh.screenWidth, fresh.screenHeight);
    }

    private static void Set<T>(ref T stored, T value, [CallerMemberName] string setting = "")
    {
        stored = value;
        Tell(setting, value);
    }

    private static void Tell<T>(string setting, T value) => (Told[setting] as Action<T>)?.Invoke(value);

    private static void Hear(string setting, Delegate? listener) => Told[setting] = Delegate.Combine(Told[setting], listener);

    private static void Forget(string setting, Delegate? listener) => Told[setting] = Delegate.Remove(Told[setting], listener);

    /// <summary>Who listens to which setting.</summary>
    private sealed class Listeners
    {
        private readonly Dictionary<string, Delegate?> bySetting = [];

        public GameModes Mode;

        public Delegate? this[string setting]
        {
            get => bySetting.GetValueOrDefault(setting);
            set => bySetting[setting] = value;
        }
    }
}
