namespace Vorax.Campaign;

/// <summary>One level as its authors describe it.</summary>
public sealed class LevelData
{
    public enum LevelEnvironments
    {
        OilRig = 0,
        City = 1,
        Volcano = 2,
        Desert = 3,
        Electro = 4,
        IceMountain = 5,
        Void = 6,
        Tutorial = 7,
    }

    public enum LevelEnvironmentStyles
    {
        Arena = 0,
        Open = 1,
    }

    /// <summary>What the level's progress is stored under. No name may be a part of another one.</summary>
    public string levelName = "";

    /// <summary>The title: the id of a text, or the title itself.</summary>
    public string levelDisplayName = "";
    public LevelEnvironments levelEnvironment;
    public LevelEnvironmentStyles levelEnvironmentStyle;
    public int levelVersion;
    public List<SpawnWaveData> spawnWaves = [];
    public SpawnWaveData.SpawnDefinition? bossSpawnDefinition;
    public GameManager.GameMode gameMode = GameManager.GameMode.Annihilation;

    /// <summary>Seconds that a timed level lasts.</summary>
    public float gameDuration = 150;
    public bool stuntsEnabled = true;
    public string objectiveDescription = "";
    public AudioManager.MusicEvents music;

    /// <summary>Spoken before the player moves; without one a line that suits the mode is.</summary>
    public AudioData? introTip;
    public bool showLevelStartPopup = true;
    public bool showWaveNotifications = true;
    public bool enableHUDOnStart = true;

    /// <summary>Where the player's feet stand when he begins. None: where everybody begins in this environment.</summary>
    public Vector3? start;

    /// <summary>Degrees clockwise from the z axis in which he looks there.</summary>
    public float startTurn;

    /// <summary>The box in which enemies appear and fly. None: that of the environment.</summary>
    public Bounds? spawnBounds;

    /// <summary>Middle of the wall that shows the score. None: behind the fight, high over it.</summary>
    public Vector3? scoreWall;

    /// <summary>What the level adds to its environment.</summary>
    public Template? arenaPrefab;

    /// <summary>Progress and score of this level are kept.</summary>
    public bool trackPlayerScore;
    public bool pointsFromEnemies = true;
    public bool pointsFromStunts = true;

    /// <summary>Killed enemies drop shards.</summary>
    public bool shards = true;

    /// <summary>For each time that all waves were played through.</summary>
    public int levelLoopPoints;

    /// <summary>For each second that the player survives, where that is the aim.</summary>
    public int pointsPerSecond = 100;
    public float bossPoints = 100_000_000;
    public float bossPointMaxTime = 600;

    /// <summary>Share of the boss's points that is left, over the share of its time that has passed.</summary>
    public Curve bossPointsCurve = Curve.Linear(0, 1, 1, 0);
    public int bronzeRankThreshold = 1_000_000;
    public int silverRankThreshold = 2_000_000;
    public int goldRankThreshold = 5_000_000;

    /// <summary>The place in this list is the place of the objective's star.</summary>
    public List<ObjectiveData> objectives = [];

    /// <summary>Stars that the player needs before the level opens.</summary>
    public int starRequirement;

    /// <summary>For a level beside the campaign: it opens once this one was passed. None: it is always open.</summary>
    public LevelData? opensAfter;

    /// <summary>What a boss is worth that dies after so many seconds.</summary>
    public int GetBossPoints(float gameTime) => (int)MathF.Floor(bossPointsCurve.Evaluate(gameTime / bossPointMaxTime) * bossPoints);
}
