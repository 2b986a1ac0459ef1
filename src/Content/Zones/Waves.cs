using Vorax.Content.Match;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>The words that levels are written in: waves, and what comes in them.</summary>
internal static class Waves
{
    public static SpawnWaveData Clear(float delay, params SpawnDefinition[] entries) => new()
    {
        delayBeforeWave = delay,
        waveStyle = WaveStyle.WaitUntilEntitiesClear,
        spawnDefinitions = [.. entries],
    };

    /// <summary>The level is won when all of it is gone.</summary>
    public static SpawnWaveData Last(float delay, params SpawnDefinition[] entries) => new()
    {
        delayBeforeWave = delay,
        waveStyle = WaveStyle.WaitUntilEntitiesClear,
        endGameOnWaveCleared = true,
        spawnDefinitions = [.. entries],
    };

    /// <summary>Waits until every token is fetched, too.</summary>
    /// <param name="isLast">The level is won then.</param>
    public static SpawnWaveData Collect(float delay, bool isLast, params SpawnDefinition[] entries) => new()
    {
        delayBeforeWave = delay,
        waveStyle = WaveStyle.WaitUntilAllClear,
        endGameOnWaveCleared = isLast,
        spawnDefinitions = [.. entries],
    };

    public static SpawnWaveData Timed(float delay, float duration, params SpawnDefinition[] entries) => new()
    {
        delayBeforeWave = delay,
        waveDuration = duration,
        spawnDefinitions = [.. entries],
    };

    /// <summary>Only for those who want it hard.</summary>
    public static SpawnDefinition OnHard(SpawnDefinition entry) => From(LevelSettings.Difficulty.Hard, entry);

    /// <summary>Everybody but those who play on Easy.</summary>
    public static SpawnDefinition FromNormal(SpawnDefinition entry) => From(LevelSettings.Difficulty.Normal, entry);

    public static SpawnDefinition OnNormal(SpawnDefinition entry)
    {
        entry.mostDifficulty = LevelSettings.Difficulty.Normal;
        return FromNormal(entry);
    }

    private static SpawnDefinition From(LevelSettings.Difficulty least, SpawnDefinition entry)
    {
        entry.leastDifficulty = least;
        return entry;
    }

    /// <summary>About the middle of the arena; turned, it begins elsewhere.</summary>
    public static SpawnDefinition Stream(Template kind, float turn = 0, float delay = 0, Vector3 beside = default) => new()
    {
        entityPrefab = kind,
        position = Position.Center,
        positionOffset = beside,
        rotationOffset = new Vector3(0, turn, 0),
        delayBeforeEntity = delay,
    };

    /// <summary>Tells a hazard of the arena what to do, and is gone.</summary>
    public static SpawnDefinition Command(Template trigger, float delay = 0) => new()
    {
        entityPrefab = trigger,
        position = Position.Center,
        delayBeforeEntity = delay,
    };

    /// <summary>One of several groups of tokens, another one at each try.</summary>
    public static SpawnDefinition OneOf(string name, params SpawnDefinition[] groups) => Command(new Template(name, root =>
        root.Add<CollectionLevelSpawner>().collectionWaves.AddRange(groups.Select(static group => new SpawnWaveData { spawnDefinitions = [group] }))));

    /// <summary>On a hook point, as long as the wave lasts.</summary>
    /// <param name="beside">Metres from the middle of the fight to where the nearest free one is taken.</param>
    public static SpawnDefinition Weapon(Template pickup, Vector3 beside = default) => new()
    {
        entityPrefab = pickup,
        position = Position.Center,
        positionOffset = beside,
        destroyAtEndOfWave = true,
    };

    /// <summary>Health for whoever dares to fetch it.</summary>
    /// <param name="beside">Metres from the middle of the fight; none: somewhere among the enemies.</param>
    public static SpawnDefinition Health(Vector3? beside = null) => Floating(Pickups.Health, beside);

    /// <summary>A moment of slow motion, only where the player has earned it already.</summary>
    public static SpawnDefinition SlowMotion() => Floating(Pickups.SlowMotion, null);

    private static SpawnDefinition Floating(Template pickup, Vector3? beside) => new()
    {
        entityPrefab = pickup,
        position = beside is null ? Position.RandomReduced : Position.Center,
        positionOffset = beside ?? default,
    };

    // Offsets count along the world's axes, from the side of the fight that the entry names.

    public static SpawnDefinition Group(Template kind, int count, Position position, float delay = 0, Vector3 beside = default) =>
        Formed(Formation.Cluster, 14, kind, count, position, delay, beside);

    /// <summary>Gone when the wave is over, dead or alive: whoever rises again and again would fill the arena in the end.</summary>
    public static SpawnDefinition Visitors(Template kind, int count, Position position, float delay = 0, Vector3 beside = default) =>
        Formed(Formation.Cluster, 14, kind, count, position, delay, beside, leavesWithWave: true);

    /// <param name="turn">Degrees about the upright axis.</param>
    public static SpawnDefinition Circle(
        Template kind, int count, Position position, float radius, float delay = 0, Vector3 beside = default, float turn = 0) =>
        Formed(Formation.Circle, radius, kind, count, position, delay, beside, new Vector3(0, turn, 0));

    /// <summary>A ring that lies in the air: all of it at one height.</summary>
    public static SpawnDefinition Ring(Template kind, int count, float radius, float delay = 0, Vector3 beside = default) =>
        Formed(Formation.Circle, radius, kind, count, Position.Center, delay, beside, new Vector3(90, 0, 0));

    /// <summary>Wide apart in the whole height of the arena: things that one flies between.</summary>
    public static SpawnDefinition Field(Template kind, int count, float radius, float delay = 0) =>
        Formed(Formation.Sphere, radius, kind, count, Position.Center, delay);

    /// <param name="turn">Degrees about the upright axis.</param>
    public static SpawnDefinition Column(Template kind, int count, Position position, float delay = 0, Vector3 beside = default, float turn = 0) =>
        Formed(Formation.Column, 18, kind, count, position, delay, beside, new Vector3(0, turn, 0));

    private static SpawnDefinition Formed(
        Formation formation, float scale, Template kind, int count, Position position, float delay, Vector3 beside = default, Vector3 turn = default,
        bool leavesWithWave = false) => new()
        {
            entityPrefab = kind,
            spawnCountOverride = count,
            position = position,
            positionOffset = beside,
            formation = formation,
            formationScale = scale,
            formationRotation = turn,
            lookAtPlayer = true,
            delayBeforeEntity = delay,
            destroyAtEndOfWave = leavesWithWave,
        };
}
