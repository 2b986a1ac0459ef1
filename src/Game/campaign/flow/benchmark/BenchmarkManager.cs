using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Plays the levels of the benchmark by itself, always the same way, and ends the program afterwards.</summary>
public sealed class BenchmarkManager : Singleton<BenchmarkManager>
{
    private const float OrbitRadius = 90;
    private const float OrbitHeight = 220;
    private const float FirstKill = 10;
    private const int KillsInARow = 10;

    private static readonly Vector3 Target = new(0, 150, 0);

    public LevelListData benchmarkLevels = new();

    private Routine? eliminateWaveRoutine;

    public bool running { get; private set; }

    protected override void Initialize() { }

    public void RunBenchmark()
    {
        if (running)
            return;
        running = true;
        StartRoutine(Run());
    }

    private IEnumerator<Wait> Run()
    {
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        foreach (var level in benchmarkLevels.levelList)
            yield return Wait.Run(Play(level));
        running = false;
        World.Quit();
    }

    private IEnumerator<Wait> Play(LevelData level)
    {
        LevelManager.Instance.LoadLevel(level);
        yield return Wait.Until(static () => EntityManager.Instance?.player is { state: GrapplePlayer.PlayerState.Play });
        var match = GameManager.Instance!;
        var player = match.player!;
        match.trackPlayerScore = false;
        player.invulnerable = true;
        SpawnManager.Instance!.OnWaveStart += SpawnManager_OnWaveStart;
        yield return Wait.Seconds(5);
        Mark("START_LEVEL_" + level.levelDisplayName);
        yield return Wait.Seconds(3);
        player.StartOnHook();
        yield return Wait.Seconds(1);
        player.rigidbody!.Kinematic = true;
        while (match.state != GameManager.GameState.Complete)
        {
            var (sin, cos) = Math.SinCos(Clock.Time);
            player.Position = new Vector3((float)sin * OrbitRadius, OrbitHeight, (float)cos * OrbitRadius);
            player.LookInDirection(Target - player.Position);
            yield return Wait.Frame;
        }
        eliminateWaveRoutine?.Stop();
        Mark("END_LEVEL_" + level.levelDisplayName);
    }

    private void SpawnManager_OnWaveStart(int wave, int waveIndex)
    {
        Mark("SPAWN_WAVE_" + wave);
        eliminateWaveRoutine?.Stop();
        eliminateWaveRoutine = StartRoutine(EliminateWave());
    }

    private IEnumerator<Wait> EliminateWave()
    {
        yield return Wait.Seconds(FirstKill);
        while (true)
        {
            for (int i = 0; i < KillsInARow; i++)
            {
                if (EntityManager.Instance?.enemies.LastOrDefault(static enemy => enemy.isAlive) is not { } enemy)
                    continue;
                enemy.Kill(EntityManager.Instance.player, DamageTypes.Projectile, earnPoints: true);
                yield return Wait.Seconds(0.1f);
            }
            yield return Wait.Seconds(3);
        }
    }

    private void Mark(string moment) => Log.Info($"{moment} frame {Clock.FrameNumber} at {Clock.UnscaledTime:0.000} s");
}
