namespace Vorax.Tests;

/// <summary>The managers of a match in an empty world.</summary>
internal sealed class MatchWorld : IDisposable
{
    private const float FrameRate = 50;

    public static readonly Template Enemy = new("Enemy", static made => made.Add<GrappleEnemy>());

    public static readonly Template Crate = new("Crate", static _ => { });

    public MatchWorld(LevelData? level = null)
    {
        World = new World();
        LevelSettings.activeLevelData = level;
        var managers = new GameObject("Managers");
        managers.Add<TimeManager>();
        Registry = managers.Add<EntityManager>();
        Spawner = managers.Add<SpawnManager>();
        Score = managers.Add<ScoreManager>();
        Match = managers.Add<GameManager>();
        managers.Enter();
        Run(0.1f);
    }

    public World World { get; }

    public EntityManager Registry { get; }

    public SpawnManager Spawner { get; }

    public ScoreManager Score { get; }

    public GameManager Match { get; }

    public void Run(float seconds)
    {
        for (int i = 0; i < Math.Round(seconds * FrameRate); i++)
            World.Frame(1 / FrameRate);
    }

    public void KillAll()
    {
        Registry.KillAllEnemies(earnPoints: false);
        Run(1 / FrameRate);
    }

    public void Dispose() => World.EndWithoutFaults();
}
