namespace Vorax.Campaign;

/// <summary>
/// Plays the levels of the benchmark by itself, always the same way, writes down how long frames took, and ends the program.
/// </summary>
public sealed partial class BenchmarkManager : Singleton<BenchmarkManager>
{
    private const float OrbitRadius = 90;
    private const float OrbitHeight = 220;
    private const float ZipDistance = 50;
    private const float HandAside = 0.5f;

    /// <summary>Real seconds after which a level that has not come up will not come any more.</summary>
    private const float LongestLoad = 60;

    private static readonly Vector3 Target = new(0, 150, 0);

    public bool runBenchmarkOnStartup;
    public LevelListData benchmarkLevels = new();

    private Routine? eliminateWaveRoutine;

    public bool running { get; private set; }

    /// <summary>What was measured so far.</summary>
    public BenchmarkReport report { get; private set; } = new();

    public bool IsRunning() => running;

    protected override void Initialize()
    {
        if (runBenchmarkOnStartup)
            RunBenchmark();
    }

    public void RunBenchmark()
    {
        if (running)
            return;
        running = true;
        if (benchmarkLevels.levelList.Count == 0)
            World.Fail("The benchmark has no levels to play.");
        else
            StartRoutine(Run());
    }

    private IEnumerator<Wait> Run()
    {
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        report = new BenchmarkReport();
        foreach (var level in benchmarkLevels.levelList)
        {
            yield return Wait.Run(Load(level));
            if (World.IsQuitting)
                yield break;
            yield return Wait.Run(Play(level));
            // Whoever closes the window half way keeps what was measured.
            report.Save(World);
        }
        running = false;
        World.Quit();
    }

    private IEnumerator<Wait> Load(LevelData level)
    {
        var before = GameManager.Instance;
        LevelManager.Instance.LoadLevel(level);
        for (double end = Clock.UnscaledTime + LongestLoad; !IsReady(before); )
        {
            if (Clock.UnscaledTime > end)
            {
                World.Fail($"The benchmark's level {level.levelName} did not come up.");
                yield break;
            }
            yield return Wait.Frame;
        }
    }

    // The player outlives scenes: his state alone could still be that of the last level.
    private static bool IsReady(GameManager? before) =>
        GameManager.Instance is { player.state: GrapplePlayer.PlayerState.Play } match
        && match != before
        && SceneLoader.Instance is not { loadingScene: true };

    private IEnumerator<Wait> Play(LevelData level)
    {
        var match = GameManager.Instance!;
        var player = match.player!;
        var spawner = SpawnManager.Instance!;
        spawner.OnWaveStart += SpawnManager_OnWaveStart;
        match.trackPlayerScore = false;
        player.invulnerable = true;
        yield return Wait.Seconds(5);
        Mark("START_LEVEL_" + level.levelDisplayName);
        yield return Wait.Seconds(3);
        player.handLeft.activeGrappleGun?.FireZip(player.Position + player.Object.Forward * ZipDistance, null, blink: false, silent: false);
        yield return Wait.Seconds(1);
        player.rigidbody!.Kinematic = true;
        TakeView(player);
        var times = report.Begin(level);
        while (match.state != GameManager.GameState.Complete)
        {
            Circle(player);
            yield return Wait.Frame;
            times.Add();
        }
        eliminateWaveRoutine?.Stop();
        Mark("END_LEVEL_" + level.levelDisplayName);
        times.Sum();
        Log.Info(times.ToString());
        spawner.OnWaveStart -= SpawnManager_OnWaveStart;
    }

    /// <summary>From now on nobody's mouse turns the head, and both guns point where it looks.</summary>
    private void TakeView(GrapplePlayer player)
    {
        if (player.Get<DeskHands>() is { } desk)
            desk.Enabled = false;
        var headset = World.Headset;
        float down = MathF.Atan2(OrbitHeight - Target.Y, OrbitRadius) * Maths.RadiansToDegrees;
        var look = Maths.Euler(down, 0, 0);
        var ahead = Vector3.Transform(Vector3.UnitZ, look);
        headset.Head = new Pose(Vector3.Zero, look);
        headset.Left.Pose = new Pose(ahead - Vector3.UnitX * HandAside, look);
        headset.Right.Pose = new Pose(ahead + Vector3.UnitX * HandAside, look);
    }

    private void Circle(GrapplePlayer player)
    {
        var (sin, cos) = Math.SinCos(Clock.Time);
        player.Position = new Vector3((float)sin * OrbitRadius, OrbitHeight, (float)cos * OrbitRadius);
        player.LookInDirection(Target - player.Position);
    }

    private void Mark(string moment) => Log.Info($"{moment} frame {Clock.FrameNumber} at {Clock.UnscaledTime:0.000} s");
}
