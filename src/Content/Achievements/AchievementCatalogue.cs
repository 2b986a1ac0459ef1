using System.Globalization;

namespace Vorax.Content.Achievements;

/// <summary>All that a player is remembered for.</summary>
public static class AchievementCatalogue
{
    private static readonly int[] Stars = [15, 45, 75];
    private static readonly int[] Shards = [100, 1000, 10_000];

    /// <summary>By the names of their classes: each counts from the day on which its enemy is there.</summary>
    private static readonly (string Enemy, int Count)[] Kills =
    [
        ("VoraxUnit", 1000), ("Grunt", 500), ("ZombieGrunt", 100), ("ProximityGrenade", 100), ("GoldenVoraxUnit", 100),
        ("MissileLauncherEnemy", 100), ("SquadGrunt", 100), ("SnakeEnemy", 100), ("LaserEnemy", 100), ("StingerEnemy", 100),
        ("ShieldEnemy", 100), ("RamEnemy", 100), ("Mechanic", 100), ("PointEaterEnemy", 100),
    ];

    /// <summary>New ones for each world: they remember what was reached.</summary>
    public static IEnumerable<AchievementBase> Make()
    {
        yield return new TutorialCompletion { title = static () => Say("achievement_tutorial") };
        foreach (var zone in LevelManager.Instance.zones)
        {
            if (zone.levelList.LastOrDefault() is not { } last)
                continue;
            foreach (var difficulty in Enum.GetValues<LevelSettings.Difficulty>())
                yield return new LevelCompletion(last.levelName, difficulty)
                {
                    title = () => $"{Say(zone.zoneDisplayName)}: {Say(LocalizationManager.GetDifficultySettingsId(difficulty))}",
                };
            yield return new ObjectivesComplete(zone.zoneDisplayName, () => [.. zone.levelList.SelectMany(static level => level.objectives)])
            {
                title = () => $"{Say(zone.zoneDisplayName)}: {Say("achievement_all_stars")}",
            };
        }
        foreach (int count in Stars)
            yield return new ObjectiveCount(count) { title = Counted("achievement_stars", count) };
        foreach (int count in Shards)
            yield return new ShardsCollection(count) { title = Counted("achievement_shards", count) };
        foreach (var (enemy, count) in Kills)
            yield return new EnemiesKilled(enemy, count) { title = Counted($"achievement_enemy_{enemy.ToLowerInvariant()}", count) };
    }

    private static Func<string> Counted(string textId, int count) =>
        () => $"{Say(textId)} × {count.ToString(CultureInfo.InvariantCulture)}";

    private static string Say(string textId) => new LocalizableString(textId).GetValue();
}
