namespace Vorax;

/// <summary>What is played next or now. Survives a change of scenes, not the end of the program.</summary>
public static class LevelSettings
{
    /// <summary>Layers that count as solid surroundings.</summary>
    public static readonly int environmentLayerMask =
        Layers.Mask(Layers.Default, Layers.Obstacle, Layers.HookPoint, Layers.Environment);

    public enum Difficulty
    {
        Easy = 0,
        Normal = 1,
        Hard = 2,
    }

    public static event Action<Difficulty>? OnDifficultyChanged
    {
        add => Now.DifficultyChanged += value;
        remove => Now.DifficultyChanged -= value;
    }

    public static Difficulty difficulty
    {
        get => Now.Difficulty;
        set
        {
            Now.Difficulty = value;
            Now.DifficultyChanged?.Invoke(value);
        }
    }

    /// <summary>The value that a difficulty stands for.</summary>
    public static T Choose<T>(this Difficulty difficulty, T easy, T normal, T hard) => difficulty switch
    {
        Difficulty.Easy => easy,
        Difficulty.Hard => hard,
        _ => normal,
    };

    public static Mods mods => Now.Mods;

    /// <summary>The tutorial was started from the menu and leads back there.</summary>
    public static bool returnToMenuFromTutorial
    {
        get => Now.ReturnsToMenu;
        set => Now.ReturnsToMenu = value;
    }

    /// <summary>Another try goes without introductions.</summary>
    public static bool levelLoadedAsRetry
    {
        get => Now.IsRetry;
        set => Now.IsRetry = value;
    }

    /// <summary>The menu opens with the challenges.</summary>
    public static bool loadChallengeModeFromDeeplink
    {
        get => Now.OpensChallenges;
        set => Now.OpensChallenges = value;
    }

    private static State Now => World.Current.Shared<State>();

    /// <summary>Changes to the rules of a run, which then counts for no leaderboard.</summary>
    public sealed class Mods
    {
        public bool noEnemies;
        public bool infiniteSlowmo;
        public bool respawnOnDeath;
        public bool unlimitedRapidFire;
        public bool lowGravity;

        public bool modsActive => noEnemies || infiniteSlowmo || respawnOnDeath || unlimitedRapidFire || lowGravity;

        public void Reset() => CopyFrom(new Mods());

        public void CopyFrom(Mods other)
        {
            noEnemies = other.noEnemies;
            infiniteSlowmo = other.infiniteSlowmo;
            respawnOnDeath = other.respawnOnDeath;
            unlimitedRapidFire = other.unlimitedRapidFire;
            lowGravity = other.lowGravity;
        }
    }

    private sealed class State
    {
        public readonly Mods Mods = new();
        public Difficulty Difficulty = Difficulty.Normal;
        public Action<Difficulty>? DifficultyChanged;
        public bool ReturnsToMenu;
        public bool IsRetry;
        public bool OpensChallenges;
    }
}
