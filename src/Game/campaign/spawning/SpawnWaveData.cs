namespace Vorax.Campaign;

/// <summary>One wave of a level: what it spawns, how long it lasts and what comes after it.</summary>
public sealed class SpawnWaveData
{
    /// <summary>When the wave is over.</summary>
    public enum WaveStyle
    {
        /// <summary>After its time, or earlier when all are gone.</summary>
        Timed = 0,

        /// <summary>When every entity is gone; what else it spawned is then removed.</summary>
        WaitUntilEntitiesClear = 1,
        WaitUntilAllClear = 2,
    }

    public enum Formation
    {
        None = 0,
        Column = 1,
        Sphere = 2,
        Grid = 3,
        Circle = 4,
        Cluster = 5,
    }

    /// <summary>Where in the arena's spawn box a group stands.</summary>
    public enum Position
    {
        Random = 0,
        Corner1 = 1,
        Corner2 = 2,
        Corner3 = 3,
        Corner4 = 4,
        CornerRandom = 5,
        OnBounds = 6,
        OnBoundsFlat = 7,
        Center = 8,
        Left = 9,
        Right = 10,
        Front = 11,
        Back = 12,
        Top = 13,
        Bottom = 14,
        RandomReduced = 15,
        RandomReducedFarFromPlayer = 16,
    }

    public enum Direction
    {
        Forward = 0,
        Backward = 1,
        Right = 2,
        Left = 3,
        Up = 4,
        Down = 5,
    }

    public List<SpawnDefinition> spawnDefinitions { get; init; } = [];

    public float delayBeforeWave { get; init; } = 3;

    public WaveStyle waveStyle { get; set; } = WaveStyle.Timed;

    public float waveDuration { get; set; } = 10;

    /// <summary>Further runs after the first. Below 0 it spawns nothing, and only what follows it happens.</summary>
    public int waveLoops { get; init; }

    public bool endGameOnWaveCleared { get; init; }

    /// <summary>Index of the wave that follows; below 0 the next one.</summary>
    public int goToWaveOnWaveCleared { get; set; } = -1;

    public bool disableHealthDrops { get; set; }

    /// <summary>One group of equal things.</summary>
    public sealed class SpawnDefinition
    {
        /// <summary>Without one it spawns nothing.</summary>
        public Template? entityPrefab { get; init; }

        /// <summary>Below 1 counts as 1.</summary>
        public int spawnCountOverride { get; init; } = 1;

        public Position position { get; init; }

        public Vector3 positionOffset { get; init; }

        /// <summary>Degrees about x, y and z for each of them, relative to the formation or to the world.</summary>
        public Vector3 rotationOffset { get; init; }

        public bool globalRotation { get; init; }

        /// <summary>Wins over both.</summary>
        public bool lookAtPlayer { get; init; }

        public Formation formation { get; init; }

        /// <summary>Spacing or radius.</summary>
        public float formationScale { get; init; } = 1;

        public Vector3 formationRotation { get; init; }

        public float delayBeforeEntity { get; init; }

        /// <summary>Leaves with the wave and does not keep it going.</summary>
        public bool destroyAtEndOfWave { get; init; }

        public bool endGameOnEntitiesCleared { get; init; }

        /// <summary>On an easier one it never comes.</summary>
        public LevelSettings.Difficulty leastDifficulty { get; set; }

        /// <summary>On a harder one something else comes instead.</summary>
        public LevelSettings.Difficulty mostDifficulty { get; set; } = LevelSettings.Difficulty.Hard;

        public bool isDue => LevelSettings.difficulty >= leastDifficulty && LevelSettings.difficulty <= mostDifficulty;
    }
}
