using System.Diagnostics;
using System.Globalization;
using System.Text;
using Vorax.Content.Endless;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>
/// Levels without an end: the same seed must mean the same waves everywhere, and people who have practised fly until they
/// fall. Given a folder it only writes down the waves of some seeds there.
/// </summary>
public sealed class EndlessScenario : Scenario
{
    private const string ScenarioName = "endless";
    private const string WavesFile = "waves.txt";
    private const int Seeds = 8;
    private const int People = 4;

    /// <summary>Matches that each of them has played before.</summary>
    private const int Practice = 8;
    private const float ShortestRun = 6 * 60;
    private const float LongestRun = 15 * 60;

    /// <summary>For a short look: nobody falls in the first minutes.</summary>
    private const float FirstMinutes = 2 * 60;

    /// <summary>Seconds that nobody may spend without an enemy or a shard. Who is still arriving ends no wait.</summary>
    private const float LongestWait = 12;

    /// <summary>With less health they remember their bombs.</summary>
    private const float HealthForBomb = 0.35f;

    /// <summary>At the beginning and at the end of a level.</summary>
    private const int ComparedWaves = 6;

    private readonly List<TriedMatch> runs = [];
    private readonly List<List<(string Waves, int Enemies)>> minutesOfRuns = [];
    private MatchGuest guest = null!;
    private int bombs;

    public override string Name => ScenarioName;

    public override string About => "levels from a seed, and how long people last in them who have practised";

    public override float Seconds => People * (LongestRun + 60);

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        string waves = Describe();
        if (Folder is not null)
        {
            File.WriteAllText(Path.Combine(Folder, WavesFile), waves);
            yield break;
        }
        if (Measures)
            CheckSeeds(waves);
        for (int who = 0; who < (Measures && !IsShort ? People : 1); who++)
            yield return Wait.Run(Play(who));
        if (Measures)
            Tell();
    }

    private void CheckSeeds(string waves)
    {
        ulong before = World.Random.State;
        Check("same_waves_twice", Describe() == waves, "a seed gave other waves at the second time");
        Check("other_chance_untouched", World.Random.State == before, "the game's own draws have changed");
        var (first, last) = CountEnemies();
        Check("gets_harder", first * 2 < last, $"{first:0} enemies in the first waves, {last:0} in the last");
        Check("same_waves_elsewhere", DescribeElsewhere() == waves, "another process has other waves for the same seeds");
    }

    private static string Describe()
    {
        var text = new StringBuilder();
        var blocks = EndlessCatalogue.Build();
        for (int seed = 0; seed < Seeds; seed++)
        {
            var level = blocks.GenerateLevelData(seed);
            text.AppendLine(CultureInfo.InvariantCulture, $"{level.levelName} {level.levelEnvironment} {level.spawnWaves[^1].goToWaveOnWaveCleared}");
            foreach (var wave in level.spawnWaves)
                text.AppendLine(CultureInfo.InvariantCulture, $"{wave.waveStyle} {wave.waveDuration:R} {Describe(wave)}");
        }
        return text.ToString();
    }

    private static (double First, double Last) CountEnemies()
    {
        var blocks = EndlessCatalogue.Build();
        var levels = Enumerable.Range(0, Seeds).Select(seed => blocks.GenerateLevelData(seed)).ToList();
        return (levels.Average(static level => level.spawnWaves.Take(ComparedWaves).Sum(EnemiesIn)),
            levels.Average(static level => level.spawnWaves.TakeLast(ComparedWaves).Sum(EnemiesIn)));
    }

    private static int EnemiesIn(SpawnWaveData wave) => wave.spawnDefinitions.Where(ShootsBack).Sum(static spawn => spawn.spawnCountOverride);

    private static string Describe(SpawnWaveData wave) => string.Join(", ", wave.spawnDefinitions.Select(
        static spawn => $"{spawn.spawnCountOverride} {spawn.entityPrefab?.Name} {spawn.formation} {spawn.position}"));

    private static string DescribeElsewhere()
    {
        string folder = Directory.CreateTempSubdirectory("vorax").FullName;
        try
        {
            string own = Environment.ProcessPath!;
            string[] host = Path.GetFileNameWithoutExtension(own) == "dotnet" ? [typeof(EndlessScenario).Assembly.Location] : [];
            using var other = Process.Start(new ProcessStartInfo(own, [.. host, "run", ScenarioName, folder, "--seed", "7"]) { RedirectStandardOutput = true })!;
            other.StandardOutput.ReadToEnd();
            other.WaitForExit();
            return File.ReadAllText(Path.Combine(folder, WavesFile));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private IEnumerator<Wait> Play(int who)
    {
        var run = new TriedMatch { Number = Practice + 1, Longest = IsShort || !Measures ? FirstMinutes : LongestRun + 60 };
        runs.Add(run);
        yield return Wait.Run(guest.Enter(EndlessCatalogue.Build().GenerateLevelData(World.Random.Range(0, 1000))));
        var minutes = new List<(string Waves, int Enemies)>();
        minutesOfRuns.Add(minutes);
        SpawnManager.Instance!.OnWaveStart += (_, index) => Note(minutes, (int)(run.Alive / 60), SpawnManager.Instance!.spawnWaves[index]);
        var rig = guest.Rig;
        rig.OnDamageReported += ThrowBomb;
        yield return Wait.Run(run.Play(guest, Player, who, Practice, Mark));
        rig.OnDamageReported -= ThrowBomb;
        yield return Wait.Run(guest.WaitForReview());
    }

    private void ThrowBomb(PlayerEntity? by, PlayerEntity player, DamageTypes kind, float damage)
    {
        if (player.normalizedHealth >= HealthForBomb || BombAbility.Instance is not { bombCount: > 0, isClearing: false })
            return;
        bombs++;
        Player.Tap(PlayerAction.Bomb);
    }

    private static void Note(List<(string Waves, int Enemies)> minutes, int minute, SpawnWaveData wave)
    {
        while (minutes.Count <= minute)
            minutes.Add(("", 0));
        var (waves, enemies) = minutes[minute];
        minutes[minute] = ($"{waves}{Describe(wave)}; ", enemies + EnemiesIn(wave));
    }

    private static bool ShootsBack(SpawnWaveData.SpawnDefinition spawn) =>
        spawn.entityPrefab?.Specimen.Get<GrappleEnemy>() is { type: not PlayerEntity.PlayerEntityType.Unknown };

    private void Tell()
    {
        var lasted = runs.ConvertAll(static run => run.Alive);
        lasted.Sort();
        Figure("lasts_shortest", lasted[0], "s");
        Figure("lasts_middle", lasted[lasted.Count / 2], "s");
        Figure("lasts_longest", lasted[^1], "s");
        Figure("kills", runs.Sum(static run => run.Kills) * 60 / runs.Sum(static run => run.Alive), "a minute");
        Figure("bombs", bombs / (double)runs.Count, "thrown in each run");
        float wait = runs.Max(static run => run.LongestIdleness);
        Figure("wait", wait, "s without an enemy or a shard");
        Check("wait", wait <= LongestWait, $"{wait:0.0} s");
        var minutes = minutesOfRuns.MaxBy(static run => run.Count)!;
        for (int i = 0; i < minutes.Count; i++)
        {
            Figure($"minute_{i + 1}", minutes[i].Enemies, "enemies that shoot back");
            Log.Info($"minute {i + 1}: {minutes[i].Waves}");
        }
        bool isNew = minutes.Zip(minutes.Skip(1)).All(static pair => pair.First.Waves != pair.Second.Waves || pair.First.Waves == "");
        Check("minutes_differ", isNew, "a minute brought the same as the one before");
        float middle = lasted[lasted.Count / 2];
        if (IsShort)
            Check("lasts_long_enough", middle >= FirstMinutes, $"fell after {middle:0} s");
        else
            Check("lasts_long_enough", middle is > ShortestRun and < LongestRun, $"{middle / 60:0.0} minutes for somebody who has practised");
    }
}
