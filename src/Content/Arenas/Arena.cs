namespace Vorax.Content.Arenas;

/// <summary>A place to fly through, and all that a match or a menu must know of it. Its middle is the world's origin.</summary>
public sealed record Arena
{
    /// <summary>Also names the scene that shows it: <see cref="LevelManager"/> knows it by this name.</summary>
    public required string Name { get; init; }

    /// <summary>Builds land, air and hook points a slice at a time and tells how far it is, 0 to 1.</summary>
    public required Func<IEnumerable<float>> Build { get; init; }

    /// <summary>The same as a boss needs it: without what stands in its middle, or with rooms of his own. None: it suits him as it is.</summary>
    public Func<IEnumerable<float>>? BuildOpen { get; init; }

    /// <summary>Where the player begins.</summary>
    public required Vector3 Start { get; init; }

    /// <summary>Degrees clockwise from the z axis in which he looks then.</summary>
    public float StartTurn { get; init; }

    /// <summary>Middle of the wall that shows the score. None: behind the fight, high over it.</summary>
    public Vector3? ScoreWall { get; init; }

    /// <summary>Where many begin who come one by one; none: in rows behind the start.</summary>
    public IReadOnlyList<Vector3> StartPlaces { get; init; } = [];

    /// <summary>For a place that many share: its grounds, the middle one first. None: all of it is one.</summary>
    public Func<IEnumerable<HubGround>>? BuildGrounds { get; init; }

    /// <summary>The foot of the shop's stand, and where it faces. None: the shop is in the menu alone.</summary>
    public Pose? Shop { get; init; }

    /// <summary>Adds what players do there together.</summary>
    public Action<GameObject>? BuildEvents { get; init; }

    /// <summary>Where a player comes back who fell and may go on.</summary>
    public required IReadOnlyList<Vector3> Respawns { get; init; }

    /// <summary>Where enemies appear and fly about.</summary>
    public required Bounds SpawnBounds { get; init; }

    /// <summary>The inner side of the outer walls and of the roof.</summary>
    public required Bounds Walls { get; init; }

    /// <summary>Whoever falls this far is lost.</summary>
    public required float FallHeight { get; init; }

    public required FallingThreshold.FallSoundEvents FallSound { get; init; }

    /// <summary>Adds to the match what is seen of a deadly fall: one of <see cref="Falls"/>.</summary>
    public Func<GameObject, FallingSequenceControllerBase> Fall { get; init; } = Falls.IntoGround;

    /// <summary>Off where no match is presented, counted and reviewed.</summary>
    public bool HasBoards { get; init; } = true;

    /// <summary>Where a menu has the best view.</summary>
    public required Vantage Vantage { get; init; }

    /// <summary>What else is worth a look: whoever changes the place sees it in these pictures.</summary>
    public required IReadOnlyList<(string Name, Vantage Vantage)> Views { get; init; }

    /// <summary>Room for a boss: about the world's middle, and higher than what stands around it.</summary>
    private static readonly Bounds OpenBounds = new(new Vector3(0, 150, 0), new Vector3(280, 120, 280));

    /// <summary>Metres between enemies and a player who comes back.</summary>
    private const float RoomToReturn = 30;

    /// <summary>The form in which a level wants the place, with the start and the fight that are its own.</summary>
    public Arena For(LevelData? level)
    {
        if (level is null)
            return this;
        bool isOpen = level.levelEnvironmentStyle == LevelData.LevelEnvironmentStyles.Open;
        return this with
        {
            Build = isOpen ? BuildOpen ?? Build : Build,
            Start = level.start ?? Start,
            StartTurn = level.start is null ? StartTurn : level.startTurn,
            SpawnBounds = level.spawnBounds ?? (isOpen ? OpenBounds : SpawnBounds),
            ScoreWall = level.scoreWall ?? ScoreWall,
            Respawns = level.spawnBounds is { } fight ? [.. Respawns.Where(place => Distance(fight, place) >= RoomToReturn)] : Respawns,
        };
    }

    private static float Distance(Bounds box, Vector3 place) => Vector3.Distance(Vector3.Clamp(place, box.Min, box.Max), place);
}
