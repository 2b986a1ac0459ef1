using Vorax.Content;
using Vorax.Content.Bosses;

namespace Vorax.Scenarios;

/// <summary>
/// A good shot who cannot die plays the levels that end without a boss. Waves must follow each other, and whoever shoots must not hang
/// in the air and watch.
/// </summary>
public sealed class WavesScenario : Scenario
{
    /// <summary>Seconds of a match that are watched: twice round where enemies keep coming.</summary>
    private const float LongestMatch = 300;
    private const float ShortMatch = 60;

    private const float LongestWave = 90;
    private const float LongestIdleness = 15;

    /// <summary>Now and then somebody chases the last enemies for half a minute. Where a wave takes too long once, the middle of as many matches counts.</summary>
    private const int MatchesInDoubt = 3;

    private readonly Dictionary<EnemyAI, (int Life, float Health, double Since)> shooters = [];
    private MatchGuest guest = null!;
    private readonly List<(float Seconds, string What)> longestWaves = [];
    private (float Seconds, string What) wave;
    private (float Seconds, string What) idle;

    public override string Name => "waves";

    public override string About => "how long waves last, and how long shooters go without a shot";

    public override float Seconds => 100_000;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        // The flying works are a boss, whatever their level is called.
        List<LevelData> all = [.. UsualLevels.Where(static level => BossCatalogue.All.All(boss => boss.Level != level))];
        var levels = Only is null ? SomeOf(all) : [.. all.Where(level => level.levelName.Contains(Only, StringComparison.Ordinal))];
        foreach (var level in levels)
        {
            longestWaves.Clear();
            do
            {
                yield return Wait.Run(guest.Enter(level));
                yield return Wait.Run(Watch(level.levelName));
            }
            while (longestWaves.Count < MatchesInDoubt && longestWaves.Any(static wave => wave.Seconds > LongestWave));
            wave = Longer(wave, longestWaves.OrderBy(static wave => wave.Seconds).ElementAt(longestWaves.Count / 2));
        }
        Figure("longest_wave", wave.Seconds, $"s, {wave.What}");
        Figure("idle_shooters", idle.Seconds, $"s, {idle.What}");
        Check("longest_wave", wave.Seconds <= LongestWave, $"{wave.Seconds:0} s, {wave.What}");
        Check("idle_shooters", idle.Seconds <= LongestIdleness, $"{idle.Seconds:0} s, {idle.What}");
    }

    private IEnumerator<Wait> Watch(string level)
    {
        yield return Wait.Run(guest.GetReady());
        // Whoever falls comes back, and goes on.
        LevelSettings.mods.respawnOnDeath = true;
        var play = PractisedPlayer.Master(guest.Rig, Player);
        var clock = World.Clock;
        int number = 0;
        int told = 0;
        double begun = clock.Time;
        (float Seconds, string What) longest = default;
        SpawnManager.Instance!.OnWaveStart += Count;
        for (double end = clock.Time + (IsShort ? ShortMatch : LongestMatch); guest.Match.state != GameManager.GameState.Complete && clock.Time < end;)
        {
            guest.Rig.invulnerable = true;
            play.Play();
            yield return Wait.Frame;
            if (guest.Match.isActive)
                WatchShooters(level);
            if (clock.Time - begun > LongestWave && told < number)
            {
                told = number;
                Log.Info($"{level}: wave {number} waits for {string.Join(", ", EntityManager.Instance!.enemies.Where(static enemy => enemy.isAlive).Select(static enemy => $"{enemy.Object.Name} {enemy.health:0} at {enemy.Position}"))}");
            }
        }
        Count(number + 1, 0);
        longestWaves.Add(longest);
        Log.Info($"{level}: longest wave {longest.Seconds:0} s, {longest.What}; so far {idle.Seconds:0} s without a shot, {idle.What}");
        Player.ReleaseAll();
        LevelSettings.mods.Reset();
        shooters.Clear();
        if (guest.Match.state != GameManager.GameState.Complete)
            guest.Match.EndGame(GameManager.GameCompleteCondition.Incomplete);
        yield return Wait.Run(guest.WaitForReview());

        void Count(int next, int _)
        {
            if (number > 0)
                longest = Longer(longest, ((float)(clock.Time - begun), $"wave {number} of {level}"));
            (number, begun) = (next, clock.Time);
        }
    }

    private void WatchShooters(string level)
    {
        double now = World.Clock.Time;
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            // Those who serve their friends wait until one needs them, and a brain's guards circle about it until somebody comes near.
            if (enemy is not EnemyAI { rangedAttackController: { } attack } shooter || enemy is ShieldEnemy or VoraxGrunt)
                continue;
            int life = SimplePool.UseOf(enemy.Object);
            // Each hit makes a beam begin again: whoever keeps it from burning has no reason to wonder.
            float health = enemy is LaserEnemy ? enemy.health : 0;
            bool shoots = enemy switch
            {
                LaserEnemy laser => laser.laserEnemyState != LaserEnemyStates.Aim,
                // Whoever raises the dead has his beam in use.
                ZombieGrunt { zombieGruntState: ZombieGrunt.ZombieGruntStates.ReviveOther } => true,
                // Squads shoot together, and whoever lags behind his leader has to catch up first.
                SquadGrunt { leader: EnemyAI { rangedAttackController.isFiring: true } } => true,
                _ => attack.isFiring,
            };
            if (!enemy.isAlive || shoots || !shooters.TryGetValue(shooter, out var known) || (known.Life, known.Health) != (life, health))
                shooters[shooter] = (life, health, now);
            else
                idle = Longer(idle, ((float)(now - known.Since), $"{enemy.Object.Name} in {level}"));
        }
    }

    private static (float Seconds, string What) Longer((float Seconds, string What) one, (float Seconds, string What) other) =>
        other.Seconds > one.Seconds ? other : one;
}
